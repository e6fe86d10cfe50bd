/** By id. */
export const amenities = new Map([
  [2, 'Restaurant'],
  [8, 'Gym'],
  [16, 'Parking'],
  [64, 'Air conditioning'],
  [128, 'Pool'],
  [1024, 'Spa'],
  [4096, 'Pets allowed'],
  [32768, 'Airport shuttle'],
  [8388608, 'Free WiFi'],
  [16777216, 'Free breakfast'],
]);
