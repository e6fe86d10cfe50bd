/** What the browser did not store: it lasts until the window closes. */
const unstored = new Map<string, string>();

/** Local storage may be full, or forbidden: then a mere look at it throws. The app goes on all the same. */
export function readLocal(key: string): string | null {
  try {
    return unstored.get(key) ?? localStorage.getItem(key);
  } catch {
    return null;
  }
}

/** Tells whether the next start will find it. */
export function writeLocal(key: string, text: string): boolean {
  try {
    // Looking costs next to nothing, but writing a megabyte stops a slow phone for a second.
    if (localStorage.getItem(key) !== text) localStorage.setItem(key, text);
    unstored.delete(key);
    return true;
  } catch (error) {
    console.warn('Unable to save state to localStorage:', error);
    unstored.set(key, text);
    return false;
  }
}

export function removeLocal(key: string): void {
  unstored.delete(key);
  try {
    localStorage.removeItem(key);
  } catch {
    // It holds nothing.
  }
}
