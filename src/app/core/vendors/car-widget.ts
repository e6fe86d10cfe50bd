import { Injectable } from '@angular/core';
import { filter, fromEvent, map } from 'rxjs';
import { environment } from '@app/core/settings/environment';
import { addScript } from './add-script';

interface WidgetEvent {
  detail?: { type?: string; data: object } | null;
}

/** A partner's search for cars. It is a script alone, and draws itself into the element `#mli-root`. */
@Injectable({ providedIn: 'root' })
export class CarWidget {
  private drawing?: Promise<void>;

  /** The cars that members have booked in it, each in the widget's own form. */
  readonly bookings$ = fromEvent<WidgetEvent>(window, 'MEILI_CONNECT_LISTENER').pipe(
    filter(({ detail }) => detail?.type === 'MEILI_EVENT_BOOKING_SUCCESS'),
    map(({ detail }) => detail!.data),
  );

  /** The script draws only once, so each page that opens needs it anew. One that is on its way finds the newest. */
  draw(): Promise<void> {
    return (this.drawing ??= this.run().finally(() => (this.drawing = undefined)));
  }

  private async run(): Promise<void> {
    const { url } = environment.carsProvider.meili.direct;
    if (!url) throw new Error('The car widget is switched off');
    await addScript(url);
  }
}
