/** Makes each format once: that takes far longer than to use it, and a list of hotels uses hundreds. */
export function keepFormats<Wishes extends unknown[], Format>(
  make: (...wishes: Wishes) => Format,
): (...wishes: Wishes) => Format {
  const formats = new Map<string, Format>();
  return (...wishes) => {
    const key = JSON.stringify(wishes);
    const format = formats.get(key) ?? make(...wishes);
    formats.set(key, format);
    return format;
  };
}
