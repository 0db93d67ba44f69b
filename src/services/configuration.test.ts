import { configureStore } from '@reduxjs/toolkit';
import { beforeEach, expect, test, vi } from 'vitest';
import { configurationActions } from './configurationActions';
import * as api from './configurationApi';
import { configurationReducer } from './configurationReducer';
import { localStorageHelper } from './localStorage';
import type { AppDispatch } from './state';

vi.mock('./configurationApi', () => ({
  getItemsUnits: vi.fn(),
  getTaxes: vi.fn(),
  getPaymentMethods: vi.fn(),
  getVoucherTypes: vi.fn(),
  getIndustrytypes: vi.fn(),
}));

beforeEach(() => {
  vi.spyOn(localStorageHelper, 'getItemFromStorage').mockResolvedValue('company');
  vi.spyOn(console, 'log').mockImplementation(() => undefined);
});

const openStore = () => {
  const store = configureStore({ reducer: configurationReducer });
  return { dispatch: store.dispatch as AppDispatch, state: store.getState };
};

test('a failed load keeps the list that was there before', async () => {
  const { dispatch, state } = openStore();
  const taxes = [{ key: '18', value: '18 %' }];
  vi.mocked(api.getTaxes).mockResolvedValueOnce(taxes).mockRejectedValueOnce(new Error('Network Error'));
  await dispatch(configurationActions.getTax());
  await dispatch(configurationActions.getTax());
  expect(state().tax).toEqual(taxes);
});
