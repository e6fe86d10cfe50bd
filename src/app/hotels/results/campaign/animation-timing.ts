/** Reads "3s 500ms ease-out": a length, then perhaps a delay and an easing. A number is a length in milliseconds. */
export function timingOf(duration: string | number): KeyframeAnimationOptions {
  const [, length, delay, easing = 'linear'] =
    /^([\d.]+m?s)(?: +([\d.]+m?s))?(?: +(.+))?$/.exec(
      typeof duration === 'number' ? `${duration}ms` : duration.trim(),
    ) ?? [];
  return { duration: milliseconds(length), delay: milliseconds(delay), easing, fill: 'both' };
}

const milliseconds = (time = '0ms') => parseFloat(time) * (time.endsWith('ms') ? 1 : 1000);
