import { JsonPipe } from '@angular/common';
import { Component, computed, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular';

/** A button for each thing that covers the page. Under them stands what the last one gave back. */
@Component({
  selector: 'orvo-openers',
  imports: [IonButton, JsonPipe],
  template: `
    <div class="row">
      @for (name of names(); track name) {
        <ion-button data-testid="opener" fill="outline" (click)="open(name)">{{ name }}</ion-button>
      }
    </div>
    <pre role="status">{{ answer() | json }}</pre>
  `,
  styles: `
    .row {
      display: flex;
      flex-wrap: wrap;
      gap: 12px;
    }

    pre {
      font-size: 0.875rem;
      white-space: pre-wrap;
      overflow-wrap: anywhere;
    }
  `,
})
export class OpenersComponent {
  readonly openers = input.required<Record<string, () => unknown>>();

  protected readonly names = computed(() => Object.keys(this.openers()));
  protected readonly answer = signal<unknown>(undefined);

  async open(name: string): Promise<void> {
    this.answer.set(undefined);
    this.answer.set((await this.openers()[name]()) ?? 'nothing came back');
  }
}
