import { featureSelectors } from '@app/core/store/feature-selectors';
import { BeaconState } from './beacon.reducer';

// Only hotels are booked with it, so it is kept with theirs.
const { field } = featureSelectors<{ beacon: BeaconState }>('hotel');

export const selectBeaconSessionId = field('beacon', 'sessionId');
export const selectBeaconStarted = field('beacon', 'beaconStarted');
