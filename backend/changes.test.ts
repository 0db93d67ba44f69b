import { afterAll, expect, test } from 'vitest';

import { startBackend } from './testing';
import { registration } from './testCompany';
import { openShop } from './vouchers/testing';

const backend = startBackend();
afterAll(backend.stop);

const openItem = async () => {
  const { company, item, branchId } = await openShop(backend);
  const { id: other } = (await company('POST', '~/i-branch', { ...registration('Pune').branchData, name: 'Pune' }))
    .body;
  const addLabel = async (name: string) =>
    (await company('POST', '~/item-tags', { name, bgColor: '#D81B72' })).body as { id: string };
  const change = (changes: object) => company('PUT', `~/items/${item.id}`, changes);
  const read = async () => (await company('GET', `~/items/${item.id}/details`)).body;
  return { branches: [branchId, other] as string[], addLabel, change, read };
};

const stockIn = (refBranchId: string, qty: number, unitPrice = 10) => ({ refBranchId, qty, unitPrice });

test('stock that two phones enter for two branches is kept for both', async () => {
  const { branches, change, read } = await openItem();
  const [one, other] = branches;
  const before = { unit: 'pcs', openingStock: [stockIn(one, 12)] };
  const stockNow = async () => {
    const { openingStock }: { openingStock: ReturnType<typeof stockIn>[] } = await read();
    return Object.fromEntries(openingStock.map(({ refBranchId, qty }) => [branches.indexOf(refBranchId), qty]));
  };
  await change(before);
  await change({ unit: 'pcs', openingStock: [stockIn(one, 24)], replaces: [before] });
  await change({ unit: 'pcs', openingStock: [stockIn(one, 12), stockIn(other, 36)], replaces: [before] });
  expect(await stockNow()).toEqual({ 0: 24, 1: 36 });

  // The stock entered on the other phone stays, now counted in dozens.
  await change({ unit: 'doz', openingStock: [stockIn(one, 1, 120)], replaces: [before] });
  expect(await stockNow()).toEqual({ 0: 2, 1: 3 });

  // Entering stock in pieces does not change the item's unit back from dozens.
  const seen = { unit: 'pcs', openingStock: [stockIn(one, 24)] };
  await change({ unit: 'pcs', openingStock: [stockIn(one, 36), stockIn(other, 36)], replaces: [seen] });
  expect([(await read()).unit, await stockNow()]).toEqual(['doz', { 0: 3, 1: 3 }]);

  // An earlier request has saved stock, but its reply was lost. Now the user clears that stock.
  const none = { unit: 'doz', openingStock: [] };
  const sent = { unit: 'doz', openingStock: [stockIn(one, 2, 120), stockIn(other, 5, 120)] };
  await change(none);
  await change({ ...sent, replaces: [none] });
  await change({ ...none, replaces: [none, sent] });
  expect(await stockNow()).toEqual({});
});

test('correcting the stock of one branch does not change the order of the branches', async () => {
  const { branches, change, read } = await openItem();
  const stock = (qty: number) => ({ unit: 'pcs', openingStock: [stockIn(branches[0], qty), stockIn(branches[1], 36)] });
  await change(stock(12));
  await change({ ...stock(24), replaces: [stock(12)] });
  expect((await read()).openingStock).toMatchObject(stock(24).openingStock);
});

test('labels that two phones add to an item are both kept, and a removed label stays removed', async () => {
  const { addLabel, change, read } = await openItem();
  const [old, festive, cotton] = [await addLabel('Old'), await addLabel('Festive'), await addLabel('Cotton')];
  await change({ tags: [old] });
  await change({ tags: [festive], replaces: [{ tags: [old] }] });
  const { body: answer } = await change({ tags: [old, cotton], replaces: [{ tags: [old] }] });
  const names = (item: { tags: { name: string }[] }) => item.tags.map(({ name }) => name);
  expect(names(answer)).toEqual(['Festive', 'Cotton']);
  expect(names(await read())).toEqual(['Festive', 'Cotton']);
  // Without `replaces`, the labels are saved as they are sent.
  expect(names((await change({ tags: [old] })).body)).toEqual(['Old']);
});

test('a price changed on another phone is shown to the user before it can be overwritten', async () => {
  const { change, read } = await openItem();
  const setPrice = async (unitSellRetailPrice: number, ...replaced: number[]) => {
    const replaces = replaced.map((price) => ({ unitSellRetailPrice: price }));
    return (await change({ unitSellRetailPrice, replaces })).body;
  };
  await setPrice(250, 0);
  expect((await setPrice(260, 0)).error).toMatchObject({
    message: expect.stringContaining('Retail price has been changed meanwhile: 250'),
    details: { stored: { unitSellRetailPrice: 250 } },
  });
  expect((await read()).unitSellRetailPrice).toBe(250);
  expect((await setPrice(260, 0, 250)).unitSellRetailPrice).toBe(260);
  // Sending the stored price again is no conflict.
  expect((await setPrice(260, 0)).unitSellRetailPrice).toBe(260);

  // All changed prices are named at once, so that the user has to press UPDATE only once more.
  const replaces = [{ unitSellRetailPrice: 250, unitSellWholeSalePrice: 1 }];
  const { error } = (await change({ unitSellRetailPrice: 300, unitSellWholeSalePrice: 200, replaces })).body;
  expect(error.message).toMatch(/^Wholesale price .+\nRetail price .+: 260\nPress UPDATE again/);
  replaces.push(error.details.stored);
  expect((await change({ unitSellRetailPrice: 300, unitSellWholeSalePrice: 200, replaces })).status).toBe(200);
});

test('stock changed on another phone is shown to the user before it can be overwritten', async () => {
  const { branches, change, read } = await openItem();
  const stock = (...counts: number[]) => ({
    unit: 'pcs',
    openingStock: counts.map((qty, index) => stockIn(branches[index], qty)),
  });
  // Forms leave out a stock of 0.
  await change(stock(0));
  await change({ ...stock(10), replaces: [stock()] });
  await change({ ...stock(16, 5), replaces: [stock(10)] });
  const replaces = [stock(10)];
  const { error } = (await change({ ...stock(11), replaces })).body;
  expect(error.message).toContain('has been changed meanwhile: 16 pcs at 10');
  replaces.push(error.details.stored);
  await change({ ...stock(11), replaces });
  expect((await read()).openingStock).toMatchObject(stock(11, 5).openingStock);

  // Changing the unit and back leaves a rounding error, which is no change by the user.
  await change({ ...stock(9.99999999999, 6), replaces: [stock(10, 5)] });
  expect((await read()).openingStock).toMatchObject(stock(11, 6).openingStock);
});

test('a note corrected on another phone is shown to the user before it can be overwritten', async () => {
  const { company, parties } = await openShop(backend);
  const note = { comment: 'Pays by cheque', conversationRefId: parties[0].id };
  const { id } = (await company('POST', '~/internal-note', note)).body;
  const correct = async (comment: string, ...replaced: string[]) => {
    const change = { ...note, comment, replaces: replaced.map((former) => ({ comment: former })) };
    return (await company('PUT', `~/internal-notes/${id}`, change)).body.error?.message;
  };
  expect(await correct('Pays in cash', note.comment)).toBeUndefined();
  expect(await correct('Pays by card', note.comment)).toContain('Pays in cash');
  expect(await correct('Pays by card', 'Pays in cash')).toBeUndefined();
  // An earlier request, which got no reply, may have contained a text that was too long to be stored.
  expect(await correct('Pays late', 'Pays by card', 'x'.repeat(5001))).toBeUndefined();
  expect(await correct('Pays never', 'Pays by card', 'x'.repeat(5001))).toContain('Pays late');
});
