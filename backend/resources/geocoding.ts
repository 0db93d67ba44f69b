import places from '../reference/pincodes.json';
import type { Resource } from '../routes';

/** Answers Indian postal codes as the outside geocoder does. The places come from GeoNames (CC BY 4.0). */
export const geocoding: Resource = ({ outside }) => {
  outside.get('/maps/api/geocode/json', ({ query: { address = '' } }) => {
    const pincode = /^\d{6}$/.test(address) ? Number(address) : NaN;
    const place = places.find(({ ranges }) =>
      ranges.some(([first, last = first]) => first <= pincode && pincode <= last),
    );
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
