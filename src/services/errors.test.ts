import { AxiosError } from 'axios';
import { beforeEach, expect, test, vi } from 'vitest';
import { ActionTypes } from './ActionTypes';
import { checkForErrors, genrateErrorMessage } from './errors';

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => undefined);
});

const unanswered = new AxiosError('Network Error', AxiosError.ERR_NETWORK, undefined, { status: 0, responseText: '' });
const unreadable = {
  get request() {
    throw new Error('gone');
  },
};

test.each([
  ['undefined', undefined, 'Something went wrong'],
  ['an empty text', '', 'Something went wrong'],
  ['no network', unanswered, 'Network Error'],
  ['a record with a message', { message: 'Invalid data' }, 'Invalid data'],
  ['the text AUTHORIZATION_REQUIRED', 'AUTHORIZATION_REQUIRED', 'Please relogin to app'],
  ['a request with status 401', { request: { status: 401 } }, 'Please relogin to app'],
  [
    'a request that kept its reply',
    { request: { status: 422, responseText: '{"data":{"error":{"message":"Invalid data"}}}' } },
    'Invalid data',
  ],
  ['a plain text', 'Please fill the data.', ''],
  ["an error of the app's own", new Error('Invalid data'), ''],
  ['a failure that cannot be read', unreadable, 'Something went wrong'],
])('each failure has its text for the user: %s', (_, failure, text) => {
  expect(checkForErrors(failure)).toBe(text);
});

test('the reply body stays out of the log', () => {
  checkForErrors({ response: { status: 422, data: { error: { message: 'GSTIN of Asha Traders is taken' } } } });
  expect(vi.mocked(console.log).mock.calls.flat().join(' ')).not.toContain('Asha');
});

test.each([
  [ActionTypes.voucher.SHARING_FAILURE, 'Share failed. Please try again later'],
  [ActionTypes.addPurchaseSalesVoucherSummary.MERGE_FAILURE, 'Voucher creation failed.'],
  [ActionTypes.voucher.CONVERT_TO_PDF, 'Unable to genrate preview.'],
  ['ANYTHING_ELSE', ''],
])('a failure of %s without a message for the user reads "%s"', (type, text) => {
  expect(genrateErrorMessage(new Error('x is undefined'), type)).toBe(text);
  expect(genrateErrorMessage(undefined, type)).toBe('');
});
