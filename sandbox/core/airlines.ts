/**
 * Makes up the airlines of the sandbox: a written list with special traits, followed by a
 * generated tail. `sampleAirlines` lays both over common defaults, and each `Airlines` builds its
 * own list from them and looks up entries by code or display name. Ids count up from 101 by
 * position, so a row put into `known` shifts those behind it, while the entry for friends keeps
 * its fixed id.
 */
export interface Airline {
  id: number;
  code: string;
  name: string;
  display_name: string;
  partner: boolean;
  sign_in_available: boolean;
  sign_up_available: boolean;
  employee_number_required: boolean;
  email_domains: string[];
  blocked_domains: string[];
  currency: string;
}

/** Friends and family, whom airline staff invited, belong to this airline. */
export const FRIENDS = { code: '100', id: 1326 };

/** Names are made up; the codes are those that the app treats in a way of its own, and some more. */
const known: [code: string, name: string, special?: Partial<Airline>][] = [
  ['nv', 'Norvane Air', { email_domains: ['norvane.example'], blocked_domains: ['mail.norvane.example'] }],
  ['tl', 'Tallis Air', { employee_number_required: false, email_domains: ['tallis.example'] }],
  ['mr', 'Marisole Air', { partner: true, email_domains: ['marisole.example'] }],
  ['sy', 'Sylvane', { partner: true }],
  ['ha', 'Hartlow Air'],
  ['dl', 'Dellora'],
  ['ua', 'Ulmara Air', { email_domains: ['ulmara.example', 'crew.ulmara.example'] }],
  ['ok', 'Okrela Air'],
  ['okr', 'Okrela Air Retirees'],
  ['f9', 'Fennick Air'],
  ['f9r', 'Fennick Air Retirees'],
  ['nk', 'Nordkessel Air'],
  ['nkr', 'Nordkessel Air Retirees'],
  ['ar', 'Arvela', { email_domains: ['twinwing.example'] }],
  ['bw', 'Belwick Air', { email_domains: ['twinwing.example'] }],
  ['su', 'Sunderby Air', { currency: 'RUB' }],
  ['dp', 'Dunmarrow Air', { currency: 'RUB' }],
  ['y4', 'Yarrowby Air', { currency: 'MXN' }],
  ['39', 'Skerrow Air'],
  ['7h', 'Halden Reach Air'],
  ['g4', 'Gavrelle Air'],
  ['aa', 'Alderane Air'],
  ['45', 'Corvale Air', { sign_up_available: false }],
  ['28', 'Tarnwick Air', { sign_in_available: false }],
  ['5y', 'Fivemoor Cargo'],
  ['fx', 'Foxmarrow Cargo'],
  ['orv', 'ORVO TRAVEL', { display_name: 'ORVO TRAVEL', email_domains: ['orvo.example'] }],
  [
    FRIENDS.code,
    'Friends and Family',
    { id: FRIENDS.id, sign_in_available: false, sign_up_available: false, employee_number_required: false },
  ],
];

/** Enough further airlines that lists are as long as in real life. */
function* further(): Generator<[code: string, name: string]> {
  // 18 beginnings times 15 endings give 270 airlines, from "Alnabridge Air" on. With the 28 known
  // ones the ids by position end at 398, well below the fixed 1326.
  const starts = 'Aln Bren Cald Dorn Eld Fal Gren Hol Isk Jorv Kel Lorn Mirr Oln Perr Quen Ros Thorn'.split(
    ' ',
  );
  const ends =
    'abridge adale afjord agate amere aridge astead avale awick amoor abrook acliff afell aness astow';
  const letters = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ';
  let count = 0;
  for (const start of starts) {
    for (const end of ends.split(' ')) {
      const letter = letters[count % letters.length] as string;
      // Count 0 gives "a0a", 27 gives "b1b" and 260 gives "a10a". Letter and number together never
      // repeat, and with the same letter at both ends no code meets a known one such as "f9r".
      yield [`${letter}${Math.floor(count / letters.length)}${letter}`.toLowerCase(), `${start}${end} Air`];
      count++;
    }
  }
}

/**
 * `special` is spread last, so it can replace any default, even the id. Generated airlines have
 * none. Domain lists from `known` are not copied: all instances share them, whereas the empty ones
 * are new each time.
 */
const sampleAirlines = (): Airline[] =>
  [...known, ...further()].map(([code, name, special], index) => ({
    id: 101 + index,
    code,
    name,
    display_name: `${name} (${code.toUpperCase()})`,
    partner: false,
    sign_in_available: true,
    sign_up_available: true,
    employee_number_required: true,
    email_domains: [],
    blocked_domains: [],
    currency: 'USD',
    ...special,
  }));

export class Airlines {
  readonly all = sampleAirlines();

  /** By code or by display name. Retirees belong to the airline itself. */
  find(name: string): Airline | undefined {
    const wanted = name.trim().toLowerCase();
    // The first search finds the entry that was named, the second the airline it belongs to: "OKR"
    // matches "okr", which is cut to "ok". Without a match `code` is undefined, which no airline
    // has, so the result is undefined too. The bare name, as in "Norvane Air", finds nothing.
    const code = this.all
      .find((airline) => [airline.code, airline.display_name.toLowerCase()].includes(wanted))
      ?.code.replace(/^(ok|f9|nk)r$/, '$1');
    return this.all.find((airline) => airline.code === code);
  }
}
