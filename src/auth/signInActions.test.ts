import { beforeEach, expect, test, vi } from 'vitest';
import { navigationReducer } from '@/navigation/navigationReducer';
import { localStorageHelper } from '@/services/localStorage';
import { fakeServer, noNetwork, refused } from '@/services/testing/fakeServer';
import { recordingStore } from '@/services/testing/recordingStore';
import { signInActions } from './signInActions';
import { signInReducer } from './signInReducer';

const phone = '9876543210';
const iUser = { id: 'u1', phone, name: 'Asha Rao' };

beforeEach(() => {
  vi.spyOn(localStorageHelper, 'getItemFromStorage').mockResolvedValue(null);
  vi.spyOn(localStorageHelper, 'setStorageItems').mockResolvedValue();
});

const open = () => recordingStore({ nav: navigationReducer, signIn: signInReducer });

test.each([
  ['an unknown number', 'Unregistered user', refused({ error: { name: 'UnauthorizedError' } }, 401)],
  ['a wrong number', 'Please enter a correct mobile number!!', refused({ error: { name: 'ValidationError' } })],
  [
    'too many wrong tries',
    'Too many tries. Please try again in 5 minutes',
    refused({ error: { name: 'TooManyTriesError', message: 'Too many tries. Please try again in 5 minutes' } }),
  ],
  ['a reply without the user', 'Please enter a correct mobile number!!', {}],
  ['a server in trouble', 'Out of order', refused({ error: { name: 'Error', message: 'Out of order' } }, 500)],
  ['a refusal without an error', 'Please relogin to app', refused({}, 401)],
  ['no network', 'Network Error', noNetwork],
])('a failed OTP request (%s) shows "%s" and opens no other screen', async (_what, text, reply) => {
  fakeServer(() => reply);
  const [onSuccess, onFailure] = [vi.fn(), vi.fn()];
  const { dispatch, actions } = open();
  await dispatch(signInActions.signIn({ phone, shouldNavigateToVerifyScreen: true, onSuccess, onFailure }));
  expect(onFailure.mock.calls).toEqual([[text]]);
  expect(onSuccess).not.toHaveBeenCalled();
  expect(actions).toEqual([]);
});

test.each([
  ['a refusal', 'Wrong OTP entered. Please enter again!!', refused({ error: { message: 'Expired' } })],
  ['an error in the reply', 'Wrong OTP entered. Please enter again!!', { iUser, accessToken: { id: 't' }, error: {} }],
  ['a reply without a token', 'Wrong OTP entered. Please enter again!!', { iUser, accessToken: {} }],
  ['a busy server', 'Server not responding', refused({}, 503)],
  ['a server in trouble', 'Something went wrong', refused({ error: { message: 'x of null' } }, 500)],
  ['no network', 'Network Error', noNetwork],
])('a failed verification (%s) shows "%s" and stores nothing', async (_what, text, reply) => {
  fakeServer(() => reply);
  const onFailure = vi.fn();
  const { dispatch, getState } = open();
  await dispatch(signInActions.verifyOTP({ phone, otpToken: '123456', onFailure }));
  expect(onFailure.mock.calls).toEqual([[text]]);
  expect(getState().signIn).toMatchObject({ otpVerified: false, otpVerifyFailureError: text });
  expect(localStorageHelper.setStorageItems).not.toHaveBeenCalled();
});

test('a user whose sign-in cannot be stored on the device sees an error and stays on the screen', async () => {
  fakeServer(() => ({ iUser, accessToken: { id: 't' } }));
  vi.mocked(localStorageHelper.setStorageItems).mockRejectedValue(new Error('Disk full'));
  const onFailure = vi.fn();
  const { dispatch, getState } = open();
  const { nav } = getState();
  await dispatch(signInActions.verifyOTP({ phone, otpToken: '123456', onFailure }));
  expect(onFailure.mock.calls).toEqual([['Something went wrong']]);
  expect(getState().nav).toBe(nav);
});
