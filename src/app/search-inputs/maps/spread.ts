/** A rectangle on the page, in pixels. */
export type Frame = Record<'x' | 'y' | 'width' | 'height', number>;

/** Less than what anybody sees. */
const ROUNDING = 0.1;

/**
 * Where frames go that may not cover each other, nor what is there already: each as near to its place as those before
 * it allow, and within the room. Those that stand elsewhere stay there.
 */
export function spread(frames: Frame[], room: Frame, taken: Frame[] = []): Frame[] {
  const placed = [...taken];
  return frames.map((frame) => {
    if (!standsIn(room, frame)) return frame;
    const spot = nearestSpot(frame, room, placed);
    placed.push(spot);
    return spot;
  });
}

/** It touches what keeps the frame from its place. Where there is no room at all, the frame stays on its place. */
function nearestSpot(frame: Frame, room: Frame, others: Frame[]): Frame {
  const starts = (axis: 'x' | 'y', size: 'width' | 'height') => {
    const last = room[axis] + room[size] - frame[size];
    const beside = others.flatMap((other) => [other[axis] - frame[size], other[axis] + other[size]]);
    return [frame[axis], ...beside, room[axis], last].filter((start) => start >= room[axis] && start <= last);
  };
  const rows = starts('y', 'height');
  let [nearest, least] = [frame, Infinity];
  for (const x of starts('x', 'width')) {
    for (const y of rows) {
      const distance = Math.hypot(x - frame.x, y - frame.y);
      if (distance >= least) continue;
      const spot = { ...frame, x, y };
      if (!others.some((other) => cover(other, spot))) [nearest, least] = [spot, distance];
    }
  }
  return nearest;
}

const cover = (a: Frame, b: Frame) =>
  Math.min(a.x + a.width, b.x + b.width) - Math.max(a.x, b.x) > ROUNDING &&
  Math.min(a.y + a.height, b.y + b.height) - Math.max(a.y, b.y) > ROUNDING;

/** A frame stands on the middle of its foot. */
function standsIn(room: Frame, { x, y, width, height }: Frame): boolean {
  const [across, down] = [x + width / 2 - room.x, y + height - room.y];
  return across >= 0 && across <= room.width && down >= 0 && down <= room.height;
}
