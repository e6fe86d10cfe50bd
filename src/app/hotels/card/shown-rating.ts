/** "8.0" of 10, but "10". */
export const shownRating = (rating: number) => (rating === 10 ? '10' : rating.toFixed(1));
