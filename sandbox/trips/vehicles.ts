/** What can be rented, by its picture. */
export const vehicles = {
  economy: {
    size: 'Economy',
    make_model: 'Sorrel Pip',
    passengers: 4,
    bags: 1,
    isManual: true,
    perDay: 28.5,
  },
  intermediate: { size: 'Intermediate', make_model: 'Ormond Lindis', passengers: 5, bags: 3, perDay: 42.1 },
  suv: { size: 'Medium SUV', make_model: 'Tamar Ridge', passengers: 5, bags: 4, perDay: 52.25 },
  minivan: { size: '7 seat minivan', make_model: 'Avonlea Seven', passengers: 7, bags: 5, perDay: 67 },
  convertible: { size: 'Convertible', make_model: 'Calder Breeze', passengers: 4, bags: 2, perDay: 78.4 },
};
