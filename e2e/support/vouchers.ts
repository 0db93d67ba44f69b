import type { Page } from '@playwright/test';
import { getDisplayFormat } from '../../src/utils/dates';
import { getFinancialYear } from '../../src/utils/financialYear';
import type { Pavora } from './pavora';

export const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

/** The first day of the financial year, in the format of a date field. */
export const firstDay = () => getDisplayFormat(getFinancialYear().startDate, 'YYYY-MM-DD');

/** Finds text on the open screen, and not on those that it covers. */
export const shown = (page: Page, text: string) => page.getByText(text, { exact: true }).filter({ visible: true });

export const enter = async (pavora: Pavora, shop: { phone: string; password: string; company: { name: string } }) => {
  await pavora.signIn(shop.phone);
  await pavora.openCompany(shop.company.name, shop.password);
};

export const openVouchers = async (page: Page, type: RegExp) => {
  await page.getByRole('tab', { name: 'Vouchers' }).click();
  await page.getByRole('button', { name: type }).click();
};

export const addLine = async (page: Page, item: string, fields: Record<string, string> = {}) => {
  await page.getByRole('button', { name: /^(Add Items From Inventory|\+ add returns|\+ add line items)$/ }).click();
  await page.getByRole('button', { name: item }).first().click();
  for (const [field, value] of Object.entries(fields)) {
    await page.getByRole('textbox', { name: field, exact: true }).fill(value);
  }
  await press(page, 'ADD');
};

/** Composes a voucher with one line, without saving it. */
export const compose = async (page: Page, party: string, item: string, fields?: Record<string, string>) => {
  await press(page, '+ add Party Details');
  await page.getByRole('button', { name: party }).click();
  await press(page, '+ add line');
  await addLine(page, item, fields);
  await press(page, 'DONE');
};
