/** Where the invitation to an account of the traveler's own stands. */
export enum InvitedTravelerStatus {
  PENDING = 'pending',
  DELETED = 'deleted',
  CONFIRMED = 'confirmed',
}

/** Where the traveler stands in the airline's programme. */
export enum TravelerStatus {
  PENDING_APPROVAL = 'Pending Approval',
  PENDING_REMOVAL = 'Pending Removal',
  ACTIVE = 'Active',
  INACTIVE = 'Inactive',
}

/** Whether a traveler may book for another one. Every other value means no. */
export enum BookableTravelerStatus {
  ENABLED = 'ENABLED',
}
