export interface DestinationSlide<Item = unknown> {
  /** What the slide stands for. */
  item: Item;
  /** The address of its picture. */
  background: string;
  title: string;
  subtitle: string;
}
