/*
 * Sends its request when the dialogue opens and again when the network returns. The request's
 * state feeds the template, and a failure is turned into a readable description on the way.
 */
import { Component, computed, inject, input, OnInit, ViewEncapsulation } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable } from 'rxjs';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { onNetworkReturn } from '@app/core/pages/on-network-return';
import { MessageErrorHandler } from '@app/core/services/message-error.handler';
import { OwnRequest } from '@app/core/store/own-request';
import { Conditions } from './conditions.model';
import { PAGE_PARTS } from './page-parts';
import { SimpleTextSkeletonComponent } from './simple-text-skeleton.component';

/** Asks for terms, and shows them. Those that are there already have the `TextModalComponent`. */
@Component({
  imports: [DialogueHeaderComponent, PAGE_PARTS, SimpleTextSkeletonComponent, TranslatePipe],
  templateUrl: './terms-modal.component.html',
  styleUrl: './long-text.scss',
  encapsulation: ViewEncapsulation.None,
})
export class TermsModalComponent implements OnInit {
  private readonly messageErrorHandler = inject(MessageErrorHandler);

  /**
   * A function and not the observable itself, so that each attempt can make a request of its own.
   */
  readonly load = input.required<() => Observable<Conditions>>();
  /** How many blocks stand there until the terms come. */
  readonly repeat = input(1);

  /**
   * The input is read only when the request is sent; at this point it has no value yet.
   */
  protected readonly terms = new OwnRequest(() => this.load()());
  protected readonly failure = computed(() =>
    this.messageErrorHandler.shownDescriptionOf(this.terms.failure()),
  );

  constructor() {
    onNetworkReturn(() => this.terms.retry());
  }

  ngOnInit(): void {
    // Required inputs are set by now. Reading one in the constructor would throw.
    this.terms.send();
  }
}
