import { afterAll, expect, test } from 'vitest';

import { startBackend } from './testing';

const backend = startBackend();
afterAll(backend.stop);

test.each([
  ['400002', 'Maharashtra', 'Mumbai'],
  ['110006', 'Delhi', 'Delhi'],
  ['500037', 'Telangana', 'Hyderabad'],
])('the pincode %s lies in %s', async (pincode, state, city) => {
  const reply = await backend.server.inject({ url: `/maps/api/geocode/json?address=${pincode}&key=` });
  const [{ address_components: components }] = reply.json().results;
  expect(components.map(({ long_name: name }: { long_name: string }) => name)).toEqual([city, state, 'India']);
});

test('unknown pincodes, GSTINs and IFSC codes are not made up', async () => {
  const { company, user } = await backend.openCompany();
  const place = await backend.server.inject({ url: '/maps/api/geocode/json?address=999999&key=' });
  expect(place.json()).toEqual({ status: 'ZERO_RESULTS', results: [] });
  expect((await user('GET', '/configurations/gsint-details/27AAAAA0000A1Z5')).status).toBe(404);
  // A GSTIN with a correct check character may exist, so the reply names the state that it belongs to.
  expect((await user('GET', '/configurations/gsint-details/27AAAAA0000A1Z2')).body).toMatchObject({
    name: '',
    primaryAddress: { state: 'Maharashtra' },
  });
  // GSTINs of offices that deduct tax, and of UN bodies, have other formats.
  for (const gstin of ['07DELS12345A1DF', '0717UNO00157UNO']) {
    expect((await user('GET', `/configurations/gsint-details/${gstin}`)).body.primaryAddress).toEqual({
      state: 'Delhi',
    });
  }
  expect((await company('GET', '~/ifsc/ZZZZ0000001')).status).toBe(404);
  expect((await company('GET', '~/ifsc/hdfc0000123')).body.bank).toBe('HDFC Bank');
  // Companies registered on this backend are found by their GSTIN.
  expect((await user('GET', '/configurations/gsint-details/27AAPFU0939F1ZV')).body.name).toBe('Rao Textiles');
});
