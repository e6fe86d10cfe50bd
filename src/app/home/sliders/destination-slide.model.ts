export interface DestinationSlide<Item = unknown> {
  /** What the slide stands for. */
  item: Item;
  /** The address of its picture. */
  background: string;
  title: string;
  /** "2027-03-28"; nothing where nobody can read it. */
  checkin?: string;
  checkout?: string;
}
