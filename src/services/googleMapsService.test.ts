import { expect, test, vi } from 'vitest';
import { createPincodeLookUp, googleMapsService } from './googleMapsService';
import { fakeServer, noNetwork, refused } from './testing/fakeServer';

vi.mock('@/resources/environment', async (original) => ({
  ...(await original<typeof import('@/resources/environment')>()),
  GEOCODER_URL: 'https://maps',
  GOOGLE_MAPS_API_KEY: 'a key',
}));

const part = (type: string, long_name: string, short_name = long_name) => ({
  types: [type, 'political'],
  long_name,
  short_name,
});
const [city, district, state, india] = [
  part('locality', 'Pune City', 'Pune'),
  part('administrative_area_level_2', 'Pune Division', 'PN'),
  part('administrative_area_level_1', 'Maharashtra', 'MH'),
  part('country', 'India', 'IN'),
];
const location = { lat: 18.5, lng: 73.9 };
const found = (...address_components: object[]) => ({
  status: 'OK',
  results: [{ address_components, geometry: { location } }],
});

test.each([
  ['all parts', [city, district, state, india], { city: 'PN', state: 'Maharashtra', country: 'India' }],
  ['the locality is listed last', [district, city], { city: 'Pune' }],
])('a pincode becomes an address: %s', async (_case, components, address) => {
  const sent = fakeServer(() => found(...components));
  expect(await googleMapsService.fetchGeocodedData({ postalCode: '41100&1' })).toEqual({
    ...address,
    geoLoc: location,
  });
  expect(sent[0].url).toBe('https://maps/maps/api/geocode/json?address=41100%261&key=a%20key');
});

test.each([
  ['an unknown code', { status: 'ZERO_RESULTS', results: [] }, 'Incorrect Pincode'],
  ['a refusal', { status: 'OVER_QUERY_LIMIT', error_message: 'Too many requests' }, 'Too many requests'],
  ['no result', { status: 'OK', results: [] }, 'Invalid pincode'],
  ['no network', noNetwork, 'Network Error'],
  ['an empty reply', refused(null, 502), 'Something went wrong'],
])('%s has its own error text', async (_case, reply, text) => {
  fakeServer(() => reply);
  await expect(googleMapsService.fetchGeocodedData({ postalCode: '411001' })).rejects.toBe(text);
});

test('a form gets only the address of the last pincode, and no request is sent for an invalid one', async () => {
  const sent = fakeServer(({ url }) => found(part('locality', url.includes('411001') ? 'Pune' : 'Mumbai')));
  const lookUp = createPincodeLookUp();
  const [onSuccess, onFailure] = [vi.fn(), vi.fn()];
  await Promise.all(['411001', '400001'].map((pincode) => lookUp(pincode, { onSuccess, onFailure })));
  expect(onSuccess.mock.calls).toEqual([[{ city: 'Mumbai', geoLoc: location }]]);

  await lookUp('4110', { onSuccess, onFailure });
  await lookUp('41100a', { onSuccess, onFailure });
  expect(onFailure.mock.calls).toEqual([['should be of 6 characters'], ['must be numbers only']]);
  expect(sent).toHaveLength(2);
});
