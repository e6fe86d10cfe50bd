/** Draws the numbers from 1 to `size` in a random order; none comes twice before nearly all have come. */
export class PicturePool {
  private randomNumbers: number[] = [];

  constructor(private readonly size: number) {}

  getRandomNumber(): number {
    // The last one is not drawn: everyone who has watched would know what comes.
    if (this.randomNumbers.length <= 1) {
      this.randomNumbers = Array.from({ length: this.size }, (_, index) => index + 1);
    }
    const drawn = Math.floor(Math.random() * this.randomNumbers.length);
    return this.randomNumbers.splice(drawn, 1)[0];
  }
}
