/** The dialogue with flights and their free seats. */
export const loadSeats = () =>
  import('./check-loads-flights-selection.component').then((m) => m.CheckLoadsFlightsSelectionComponent);
