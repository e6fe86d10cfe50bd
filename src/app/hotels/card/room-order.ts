import { Room } from '@app/hotels/details/rooms/room.model';

interface Group {
  rooms: Room[];
  groups: Map<string, Group>;
}

const newGroup = (): Group => ({ rooms: [], groups: new Map() });

const inOrder = ({ rooms, groups }: Group): Room[] => [...rooms, ...[...groups.values()].flatMap(inOrder)];

/**
 * By index, but each room stands beside the first one of its group, and a group within the one around it. Rooms
 * without a group follow.
 */
export function sortRoomsByGroupIndex(rooms: Room[]): Room[] {
  const isGrouped = ({ group_index }: Room) => !!group_index?.values?.length;
  const grouped = rooms.filter(isGrouped).sort((a, b) => a.group_index!.index - b.group_index!.index);
  const others = rooms.filter((room) => !isGrouped(room));
  if (rooms.length < 3) return [...grouped, ...others];

  const top = newGroup();
  for (const room of grouped) {
    let group = top;
    for (const name of room.group_index!.values!) {
      const inner = group.groups.get(name) ?? newGroup();
      group.groups.set(name, inner);
      group = inner;
    }
    group.rooms.push(room);
  }
  return [...inOrder(top), ...others];
}
