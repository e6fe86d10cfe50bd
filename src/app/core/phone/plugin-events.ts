import { Plugin } from '@capacitor/core';
import { Observable } from 'rxjs';

/** What a phone plugin reports for as long as somebody listens. */
export const pluginEvents = <Event>(plugin: Plugin, name: string) =>
  new Observable<Event>((subscriber) => {
    const listener = plugin.addListener(name, (event: Event) => subscriber.next(event));
    return async () => (await listener).remove();
  });
