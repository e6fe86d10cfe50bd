import type { Annotation } from './annotation.ts';

/** The room that something takes on the screen, around its middle. */
export interface Frame {
  x: number;
  y: number;
  width: number;
  height: number;
  isRound: boolean;
}

interface Group {
  members: Annotation[];
  frame: Frame;
}

export function frameOf({ element, collisionMode }: Annotation): Frame {
  const { left, top, width, height } = element.getBoundingClientRect();
  return { x: left + width / 2, y: top + height / 2, width, height, isRound: collisionMode === 'circle' };
}

export function collide(a: Frame, b: Frame): boolean {
  const [across, down] = [Math.abs(a.x - b.x), Math.abs(a.y - b.y)];
  const [width, height] = [(a.width + b.width) / 2, (a.height + b.height) / 2];
  return a.isRound && b.isRound ? Math.hypot(across, down) < width : across < width && down < height;
}

function merge(a: Group, b: Group): Group {
  const members = [...a.members, ...b.members];
  const share = b.members.length / members.length;
  const between = (from: number, to: number) => from + (to - from) * share;
  return {
    members,
    frame: { ...a.frame, x: between(a.frame.x, b.frame.x), y: between(a.frame.y, b.frame.y) },
  };
}

/** Which annotations become one: those with the same identifier, until no group touches another. */
export function clustered(annotations: Annotation[]): Annotation[][] {
  const groups: Group[] = [];
  for (const annotation of annotations.filter(({ clusteringIdentifier }) => clusteringIdentifier)) {
    let group: Group = { members: [annotation], frame: frameOf(annotation) };
    const touches = ({ members, frame }: Group) =>
      members[0].clusteringIdentifier === annotation.clusteringIdentifier && collide(frame, group.frame);
    for (let near = groups.findIndex(touches); near >= 0; near = groups.findIndex(touches)) {
      group = merge(group, groups.splice(near, 1)[0]);
    }
    groups.push(group);
  }
  return groups.map(({ members }) => members).filter(({ length }) => length > 1);
}
