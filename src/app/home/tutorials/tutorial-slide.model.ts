/** Texts are translation keys. */
export interface TutorialSlide {
  title: string;
  paragraph: string;
  /** A file of assets/images/pictures, without its ending. */
  image?: string;
  /** The member chooses between light and dark here. */
  bubblesComponent?: boolean;
  button: string;
  /** What the button asks of the phone. The tutorial moves on when `TutorialActions` tell of the end. */
  action?: () => void;
  /** A second button closes the tutorial. */
  skip?: boolean;
}
