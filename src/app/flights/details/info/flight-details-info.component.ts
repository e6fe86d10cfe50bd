/*
 * Asks for the facts of one flight as soon as the dialogue opens, and shows them under its flight
 * number. ngOnInit() sends the request, whose answer is read through details, while an effect
 * turns a failure into an alert. The request belongs to this instance, so opening the dialogue
 * again asks again.
 */
import { Component, computed, effect, inject, input, OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { AlertHelper } from '@app/core/services/alert.helper';
import { MessageErrorHandler } from '@app/core/services/message-error.handler';
import { OwnRequest } from '@app/core/store/own-request';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { ToolKey } from '@app/flights/search/flight-search.model';
import { FlightResultsService } from '@app/flights/tools/flight-results.service';
import { FlightDetailsService } from './flight-details.service';
import { FlightDetailsSkeletonComponent } from './flight-details-skeleton.component';

/** One flight of a day. */
export interface FlightDetailsQuery {
  departure: string;
  arrival: string;
  /** "YYYY-MM-DD" */
  flightDate: string;
  /** "NV-1284" */
  flightNumber: string;
}

/** The dialogue with the facts of one flight: how far it goes, on what, and who flies it. */
@Component({
  selector: 'orvo-flight-details-info',
  imports: [DialogueHeaderComponent, FlightDetailsSkeletonComponent, PAGE_PARTS, TranslatePipe],
  templateUrl: './flight-details-info.component.html',
})
export class FlightDetailsInfoComponent implements OnInit {
  readonly params = input.required<FlightDetailsQuery>();
  readonly toolKey = input<ToolKey>('ticketing');

  private readonly flightResultsService = inject(FlightResultsService);
  private readonly flightDetailsService = inject(FlightDetailsService);
  /**
   * The inputs are read when the request is sent, and the service receives a copy of the params.
   */
  protected readonly request = new OwnRequest(() =>
    this.flightDetailsService.get(this.toolKey(), { ...this.params() }),
  );
  /**
   * Has to stand below request, because fields are set from top to bottom.
   */
  protected readonly details = this.request.answer;

  /** Cargo airlines go without their code. */
  protected readonly flightNumber = computed(() => {
    const { flightNumber } = this.params();
    // "NV-1284" becomes "NV" and "1284". The code decides which is shown: the number alone for a
    // cargo airline, otherwise the whole text.
    const [airlineCode, number] = flightNumber.split('-');
    return this.flightResultsService.validateUseCargoText(airlineCode) ? number : flightNumber;
  });

  constructor() {
    const alertHelper = inject(AlertHelper);
    const messageErrorHandler = inject(MessageErrorHandler);
    // Created in the constructor, where effect() finds the injection context it needs. Reading
    // failure() inside makes it run again when that changes; without a failure it does nothing.
    effect(() => {
      const failure = this.request.failure();
      if (failure) void alertHelper.tellFailure(messageErrorHandler.reasonOf(failure));
    });
  }

  ngOnInit(): void {
    // Not sent from the constructor, because the required params have no value there yet.
    this.request.send();
  }
}
