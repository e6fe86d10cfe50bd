/*
 * Posts a whole list of loads in one request and gives the predictions back as one list. The
 * version is part of the path, so it has to be the one for which `predictionRequest` built the
 * entries.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';
import { LoadPrediction, LoadPredictionRequest } from './load-prediction.model';

@Injectable({ providedIn: 'root' })
export class PredictionService {
  private readonly http = inject(HttpClient);

  /** Foresees each load, in the order in which it is asked. */
  getFlightLoadPredictions(list: LoadPredictionRequest[], version: string): Observable<LoadPrediction[]> {
    return this.http.post<LoadPrediction[]>(apiUrl`/api/${version}/predict`, list).pipe(needs([]));
  }
}
