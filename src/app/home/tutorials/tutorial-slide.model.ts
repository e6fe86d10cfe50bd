/** Texts are translation keys. */
export interface TutorialSlide {
  title: string;
  paragraph: string;
  /** A file of assets/images/pictures, without its ending. */
  image?: string;
  button: string;
  /** "Skip" is offered. */
  skip?: boolean;
  /** It closes the tutorial, instead of leading to the next slide. */
  skipClose?: boolean;
  /** What the host is asked to do when the button is pressed; without it the button leads to the next slide. */
  slideIdentifier?: 'geolocation' | 'notifications';
  /** The button also closes the tutorial. */
  lastSlider?: boolean;
  /** Chooses between light and dark. */
  bubblesComponent?: boolean;
}
