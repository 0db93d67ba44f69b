import { findPlace } from '../reference/places';
import type { Resource } from '../routes';

/** Imitates the external geocoder for Indian postal codes. */
export const geocoding: Resource = ({ external }) => {
  external.get('/maps/api/geocode/json', ({ query: { address = '' } }) => {
    const place = findPlace(address);
    if (!place) return { status: 'ZERO_RESULTS', results: [] };
    const component = (type: string, name: string) => ({
      types: [type, 'political'],
      long_name: name,
      short_name: name,
    });
    return {
      status: 'OK',
      results: [
        {
          address_components: [
            component('locality', place.city),
            component('administrative_area_level_1', place.state),
            { types: ['country', 'political'], long_name: 'India', short_name: 'IN' },
          ],
          geometry: { location: { lat: place.lat, lng: place.lng } },
        },
      ],
    };
  });
};
