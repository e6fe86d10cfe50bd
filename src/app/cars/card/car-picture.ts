import { pictureUrl } from '@app/core/http/picture-url';

/** Where a car has no picture, it is a road. */
export const carPicture = (address?: string) => pictureUrl(address) || 'assets/images/pictures/road-day.webp';
