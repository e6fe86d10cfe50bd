/*
 * Builds the travelers who fly on the benefits of the sample members. Each function takes the
 * employee, or for a couple both accounts, and returns fresh objects on every call, so changes to
 * one list do not reach another. Traveler ids are fixed and differ across all the families, and a
 * new entry must keep them so. An eligibleTravelerId points to somebody in the same list: 8001 may
 * book for 8003, and 8011 for 8012. Some birth dates are fixed, while others are worked out when
 * the function runs, to keep an age from drifting.
 */
import dayjs from 'dayjs';
import type { Member } from '../account/member.ts';
import { day } from '../core/days.ts';
import { newTraveler, type Traveler } from './traveler.ts';

/** One of every state. */
export const moreauFamily = (employeeId: number): Traveler[] => [
  newTraveler(8001, employeeId, {
    firstName: 'Lena',
    lastName: 'Moreau',
    relationshipId: '4',
    birthDate: '1992-06-11',
    gender: 'F',
    travelerStatus: 'Active',
    invitedTravelerStatus: 'confirmed',
    email_invitation: 'lena@friends.example',
    bookableEligibleTravelers: [{ eligibleTravelerId: 8003, status: 'ENABLED' }],
  }),
  newTraveler(8002, employeeId, {
    firstName: 'Mia',
    lastName: 'Moreau',
    relationshipId: '2',
    student: 'Full-Time',
    birthDate: '2006-04-30',
    gender: 'F',
    travelerStatus: 'Active',
    invitedTravelerStatus: 'pending',
    email_invitation: 'mia.moreau@friends.example',
  }),
  newTraveler(8003, employeeId, {
    firstName: 'Theo',
    lastName: 'Moreau',
    relationshipId: '2',
    student: 'Full-Time',
    birthDate: day(-10 * 365),
    gender: 'M',
    travelerStatus: 'Active',
  }),
  newTraveler(8004, employeeId, {
    firstName: 'Sofia',
    lastName: 'Moreau',
    relationshipId: '3',
    birthDate: '1961-01-19',
    gender: 'F',
  }),
  newTraveler(8005, employeeId, {
    firstName: 'Rui',
    lastName: 'Moreau',
    relationshipId: '1',
    birthDate: '1988-11-02',
    gender: 'M',
    travelerStatus: 'Active',
  }),
];

/** Every status, and every state of access. */
export const quintFamily = (employeeId: number): Traveler[] => [
  newTraveler(8011, employeeId, {
    firstName: 'Anne-Marie',
    lastName: 'Quint',
    relationshipId: '1',
    birthDate: '1984-12-05',
    gender: 'F',
    travelerStatus: 'Active',
    invitedTravelerStatus: 'confirmed',
    email_invitation: 'anne-marie.quint@post.example',
    bookableEligibleTravelers: [{ eligibleTravelerId: 8012, status: 'ENABLED' }],
  }),
  newTraveler(8012, employeeId, {
    firstName: 'Lucas',
    lastName: 'Quint',
    relationshipId: '2',
    student: 'Full-Time',
    birthDate: '2006-09-30',
    gender: 'M',
    travelerStatus: 'Active',
    invitedTravelerStatus: 'pending',
    email_invitation: 'lucas.quint@post.example',
  }),
  newTraveler(8013, employeeId, {
    firstName: 'Nora',
    lastName: 'Quint',
    relationshipId: '2',
    birthDate: '2015-02-11',
    gender: 'F',
  }),
  newTraveler(8014, employeeId, {
    firstName: 'Helena',
    lastName: 'Prado',
    relationshipId: '3',
    birthDate: '1955-07-23',
    gender: 'F',
    travelerStatus: 'Pending Removal',
  }),
  newTraveler(8015, employeeId, {
    firstName: 'Otto',
    lastName: 'Quint',
    relationshipId: '3',
    birthDate: '1953-01-08',
    gender: 'M',
    travelerStatus: 'Inactive',
  }),
  newTraveler(8016, employeeId, {
    firstName: 'Ida',
    lastName: 'Quint',
    relationshipId: '2',
    // Of age tomorrow.
    birthDate: dayjs().add(1, 'day').subtract(18, 'year').format('YYYY-MM-DD'),
    gender: 'F',
    travelerStatus: 'Active',
  }),
  newTraveler(8017, employeeId, {
    firstName: 'Jonas',
    lastName: 'Berg',
    relationshipId: '4',
    birthDate: '1985-05-19',
    gender: 'M',
    travelerStatus: 'Active',
    invitedTravelerStatus: 'deleted',
    email_invitation: 'jonas.berg@post.example',
  }),
];

/** Partly in the basic group of their airline. */
export const holmFamily = (employeeId: number): Traveler[] => [
  newTraveler(8041, employeeId, {
    firstName: 'Aksel',
    lastName: 'Holm',
    relationshipId: '1',
    birthDate: '1979-10-02',
    gender: 'M',
    travelerStatus: 'Active',
    isBasicGroup: true,
  }),
  newTraveler(8042, employeeId, {
    firstName: 'Tuva',
    lastName: 'Holm',
    relationshipId: '2',
    birthDate: day(-9 * 365),
    gender: 'F',
    travelerStatus: 'Active',
  }),
];

/**
 * An adult with a fixed birth date and a child whose date moves along with the calendar, so the
 * child does not grow up as the sandbox ages. The offset is -7 * 365, or -2555 days. Seven
 * calendar years hold one or two leap days more, so the child is still six, with the seventh
 * birthday a day or two ahead. Neither has an invitation, and neither is in the basic group.
 */
export const okaforFamily = (employeeId: number): Traveler[] => [
  newTraveler(8031, employeeId, {
    firstName: 'Ngozi',
    lastName: 'Okafor',
    relationshipId: '1',
    birthDate: '1988-10-17',
    gender: 'F',
    travelerStatus: 'Active',
  }),
  newTraveler(8032, employeeId, {
    firstName: 'Emeka',
    lastName: 'Okafor',
    relationshipId: '2',
    birthDate: day(-7 * 365),
    gender: 'M',
    travelerStatus: 'Active',
  }),
];

/**
 * Looked up from Member, so it follows any change to the account's shape. The couple below takes
 * the id from one account and the name from the other: the pair at index 0 gives traveler 8021
 * under the first account's id with the second one's name, and index 1 gives 8022 the other way
 * round. Swapping the two within a pair would make both travel on their own benefits.
 */
type Account = Member['record']['account'];

/** Both are retired, and each flies on the benefits of the other as well. */
export const saCouple = (one: Account, other: Account): Traveler[] =>
  [
    [one, other],
    [other, one],
  ].map(([employee, { firstName, lastName }], index) =>
    newTraveler(8021 + index, employee.id, {
      firstName,
      lastName,
      relationshipId: '1',
      birthDate: '1955-03-08',
      travelerStatus: 'Active',
    }),
  );
