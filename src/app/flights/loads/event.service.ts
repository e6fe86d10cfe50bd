import { EventEmitter, Injectable } from '@angular/core';

/** Emitters by name, for parts of the app that don't know one another. Who comes late has missed what was emitted. */
@Injectable({ providedIn: 'root' })
export class EventService {
  private readonly emitters = new Map<string, EventEmitter<unknown>>();

  get<Event>(name: string): EventEmitter<Event> {
    const emitter = this.emitters.get(name) ?? new EventEmitter<unknown>();
    this.emitters.set(name, emitter);
    return emitter as EventEmitter<Event>;
  }
}
