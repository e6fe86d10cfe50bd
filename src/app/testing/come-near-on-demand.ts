import { vi } from 'vitest';

/** For what waits until it is near the screen: the function that this gives brings the newest one there. */
export function comeNearOnDemand(): () => void {
  let comeNear = (): void => undefined;
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      observe = () => undefined;
      disconnect = () => undefined;
      constructor(tell: (entries: object[]) => void) {
        comeNear = () => tell([{ isIntersecting: true }]);
      }
    },
  );
  return () => comeNear();
}
