import type { Member } from '../account/member.ts';
import type { Members } from '../account/members.ts';
import { day } from '../core/days.ts';

/** A kind of passengers whom an employee may take along beside the eligible travelers. */
interface Section {
  relationshipId: number;
  description: string;
  /** "BP" are buddies: they take passes, and can be chosen again. */
  passengerType: string;
  /** How many on one flight. */
  count: number;
  /** Offered without a program, and under one with a confirmed discount. */
  show: boolean;
  confirmedDiscountShow: boolean;
}

interface Buddy {
  passenger_id: string;
  first_name: string;
  middle_name: string;
  last_name: string;
  relationshipId: number;
  nationality: string;
}

export interface Program {
  id: number;
  name: string;
  alias: string;
  total: number | 'unlimited';
  used: number;
  isConfirmedDiscount: boolean;
  /** Of the fare, 0.5 is half of it. Taxes and fees stay. */
  discount: number;
  /** They have added passes. */
  campaigns: { campaign: string; allotments: number; used: number; expirationDate: string }[];
}

/** What the employee has been given, and what campaigns have added. */
export const passesLeft = ({ total, used, campaigns }: Program): number =>
  (total === 'unlimited' ? Infinity : total - used) +
  campaigns.reduce((sum, { allotments, used }) => sum + allotments - used, 0);

/** What an employee may use beside the own seats and those of the family. Bookings use it up. */
export interface Benefits {
  sections: Section[];
  /** Passes for buddies that are left, each for a space-available seat. */
  buddyPasses: number;
  buddyHistory: Buddy[];
  programs: Program[];
  /** Of the retired, for themselves and their family. */
  retireePass?: 'valid' | 'deactivated';
  /** Path of the web site where the employee has to agree to something before listings are allowed. */
  listsAfter?: string;
}

const BUDDY = 10;
const COMPANION = 11;
const GUEST = 12;
const FRIEND = 13;

const section = (relationshipId: number, passengerType: string, description: string, count: number) => ({
  relationshipId,
  passengerType,
  description,
  count,
  show: true,
  confirmedDiscountShow: false,
});

const buddy = (id: number, first_name: string, last_name: string): Buddy => ({
  passenger_id: `B${id}`,
  first_name,
  middle_name: '',
  last_name,
  relationshipId: BUDDY,
  nationality: 'US',
});

const program = (id: number, name: string, known: Partial<Program>): Program => ({
  id,
  name: name.toUpperCase(),
  alias: name,
  total: 0,
  used: 0,
  isConfirmedDiscount: false,
  discount: 0,
  campaigns: [],
  ...known,
});

const none = (): Benefits => ({ sections: [], buddyPasses: 0, buddyHistory: [], programs: [] });

const ordinary = (): Benefits => ({
  sections: [
    section(BUDDY, 'BP', 'Buddy Passes', 4),
    { ...section(COMPANION, 'CO', 'Discount Companions', 2), show: false, confirmedDiscountShow: true },
  ],
  buddyPasses: 6,
  buddyHistory: [
    buddy(1, 'Tomasz', 'Wieliczko'),
    buddy(2, 'Adaeze', 'Okonkwo'),
    buddy(3, 'Marguerite', 'Delacroix'),
  ],
  programs: [
    program(1, 'Annual Passes', {
      total: 5,
      used: 1,
      discount: 0.5,
      campaigns: [{ campaign: 'Summer Campaign', allotments: 2, used: 0, expirationDate: day(240) }],
    }),
    program(2, 'Employee Sales', { total: 'unlimited', discount: 0.15 }),
    program(3, 'Confirmed Tickets', { total: 2, used: 2, discount: 1 }),
    program(4, 'Confirmed Discount K Fare Program', {
      total: 4,
      used: 1,
      isConfirmedDiscount: true,
      discount: 0.3,
    }),
  ],
});

const ofFriends = (): Benefits => ({
  ...none(),
  sections: [
    section(BUDDY, 'BP', 'Buddy Passes', 6),
    section(GUEST, 'BU', 'Guest Passes', 2),
    section(COMPANION, 'CO', 'Companions', 2),
    section(FRIEND, 'FT', 'Friends', 2),
  ],
  buddyPasses: 12,
  buddyHistory: [
    buddy(11, 'Ines', 'Falk'),
    buddy(12, 'Marek', 'Dudek'),
    buddy(13, 'Amara', 'Obi'),
    buddy(14, 'Luc', 'Fontaine'),
    buddy(15, 'Petra', 'Novak'),
    buddy(16, 'Hugo', 'Lind'),
  ],
});

export class AllBenefits {
  private readonly known: Map<Member, Benefits>;

  constructor(sample: Members['sample']) {
    this.known = new Map([
      [sample.ordinary, ordinary()],
      [sample.retired, { ...none(), retireePass: 'valid' }],
      [sample.retiredWithoutPass, { ...none(), retireePass: 'deactivated' }],
      [sample.takesFriends, ofFriends()],
      [sample.turnedAway, { ...none(), listsAfter: '/listing/agreement' }],
    ]);
  }

  of(member: Member): Benefits {
    const benefits = this.known.get(member) ?? none();
    this.known.set(member, benefits);
    return benefits;
  }
}
