/**
 * Hotels, rooms and itineraries have ids in two forms: "EAN:PKG:H42" names the supplier, the kind of rate and the
 * supplier's own id; "011H42" is the same in short.
 */
const suppliers: Record<string, string> = {
  EAN: '01',
  PLN: '02',
  BON: '03',
  EPS: '04',
  HBD: '06',
  GAR: '07',
  HDO: '08',
  SMY: '11',
  HTD: '12',
  PCN: '16',
  PPS: '17',
  RTL: '18',
  WBD: '19',
};
const rateTypes: Record<string, string> = { PKG: '1', RMP: '2', RET: '3', AGD: '5', BKG: '7' };

/** The kinds of rates that each supplier has. */
const known: Record<string, string> = {
  EAN: 'PKG RMP RET',
  PLN: 'PKG RMP RET AGD BKG',
  BON: 'PKG',
  EPS: 'PKG RMP RET',
  HBD: 'PKG',
  GAR: 'PKG GAR',
  HDO: 'PKG',
  SMY: 'PKG',
  HTD: 'PKG',
  PCN: 'PKG RMP RET AGD BKG',
  PPS: 'PKG',
  RTL: 'PKG',
  WBD: 'PKG',
};

/** "EAN:PKG:" by "011". */
const prefixes = new Map(
  Object.entries(known).flatMap(([supplier, types]) =>
    types.split(' ').map((type) => {
      const code = type === 'GAR' ? '3' : rateTypes[type];
      return [suppliers[supplier] + code, `${supplier}:${type}:`];
    }),
  ),
);
/** "011" by "EAN:PKG:". Ids of HTD only travel towards the long form. */
const codes = new Map(
  [...prefixes].filter(([, prefix]) => !prefix.startsWith('HTD')).map(([code, prefix]) => [prefix, code]),
);

const start = (id: string | undefined, length: number) => id?.slice(0, length) ?? '';
const codeOf = (id: string) => codes.get(start(id, 8).toUpperCase());
const isShort = (id: string) => codes.has(prefixes.get(start(id, 3)) ?? '');

/** All but `encodeVendorPropertyID` give an id back as it is where they do not know it, also where it is missing. */
export function blurPropertyId(id: string): string {
  const code = codeOf(id);
  return code ? code + id.slice(8) : id;
}

export function clearPropertyId(id: string): string {
  const prefix = prefixes.get(start(id, 3));
  return prefix ? prefix + id.slice(3) : id;
}

/** Part by part, so that new combinations get an id too. */
export function encodeVendorPropertyID(id: string): string {
  const [supplier, type] = [id.slice(0, 3), id.slice(4, 7)];
  return (suppliers[supplier] ?? supplier) + (rateTypes[type] ?? type) + id.slice(8);
}

/** The supplier's own id. */
export function stripPropertyId(id: string): string {
  if (codeOf(id)) return id.slice(8);
  return isShort(id) ? id.slice(3) : id;
}

/** "011123" becomes "EAN123". */
export const orvoPropertyId = (id: string): string =>
  isShort(id) ? clearPropertyId(id).slice(0, 3) + id.slice(3) : id;

/** The supplier's three letters. */
export function supplierName(id: string): string {
  const code = start(id, 2);
  return Object.keys(suppliers).find((supplier) => suppliers[supplier] === code) ?? code;
}
