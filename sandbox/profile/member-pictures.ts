/** The storage of profile pictures. The API names the place of each, and gives a key that opens it once. */
export class MemberPictures {
  private readonly stored = new Map<string, Buffer>();
  private readonly keys = new Map<string, string>();
  private lastKey = 0;

  open(name: string): string {
    const key = `key-${++this.lastKey}`;
    this.keys.set(key, name);
    return key;
  }

  /** Tells whether the key fits. */
  store(name: string, key: string, picture: Buffer): boolean {
    if (this.keys.get(key) !== name) return false;
    this.keys.delete(key);
    this.stored.set(name, picture);
    return true;
  }

  find(name: string): Buffer | undefined {
    return this.stored.get(name);
  }
}
