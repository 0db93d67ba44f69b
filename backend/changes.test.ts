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

test('two phones enter the stock of two branches, and both count', async () => {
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

  // Counted in dozens, it is still what the other phone has entered.
  await change({ unit: 'doz', openingStock: [stockIn(one, 1, 120)], replaces: [before] });
  expect(await stockNow()).toEqual({ 0: 2, 1: 3 });

  // Whoever only enters stock in pieces leaves it to be kept in dozens.
  await change({ unit: 'pcs', openingStock: [stockIn(one, 36), stockIn(other, 36)], replaces: [before] });
  expect([(await read()).unit, await stockNow()]).toEqual(['doz', { 0: 3, 1: 3 }]);

  // One is emptied that has been sent before without an answer.
  const sent = { unit: 'doz', openingStock: [stockIn(one, 2, 120), stockIn(other, 5, 120)] };
  await change({ ...sent, replaces: [{ unit: 'doz', openingStock: [] }] });
  await change({ unit: 'doz', openingStock: [], replaces: [{ unit: 'doz', openingStock: [] }, sent] });
  expect(await stockNow()).toEqual({});
});

test('a branch whose stock is corrected keeps its place among the others', async () => {
  const { branches, change, read } = await openItem();
  const stock = (qty: number) => ({ unit: 'pcs', openingStock: [stockIn(branches[0], qty), stockIn(branches[1], 36)] });
  await change(stock(12));
  await change({ ...stock(24), replaces: [stock(12)] });
  expect((await read()).openingStock).toMatchObject(stock(24).openingStock);
});

test('two phones label an item, and what one of them has taken off stays off', async () => {
  const { addLabel, change, read } = await openItem();
  const [old, festive, cotton] = [await addLabel('Old'), await addLabel('Festive'), await addLabel('Cotton')];
  await change({ tags: [old] });
  await change({ tags: [festive], replaces: [{ tags: [old] }] });
  const { body: answer } = await change({ tags: [old, cotton], replaces: [{ tags: [old] }] });
  const names = (item: { tags: { name: string }[] }) => item.tags.map(({ name }) => name);
  expect(names(answer)).toEqual(['Festive', 'Cotton']);
  expect(names(await read())).toEqual(['Festive', 'Cotton']);
  // Whoever does not say what he replaces gets what he sends.
  expect(names((await change({ tags: [old] })).body)).toEqual(['Old']);
});

test('a price that another phone has changed is told before another one takes its place', async () => {
  const { change, read } = await openItem();
  const setPrice = async (unitSellRetailPrice: number, ...replaced: number[]) => {
    const replaces = replaced.map((price) => ({ unitSellRetailPrice: price }));
    return (await change({ unitSellRetailPrice, replaces })).body;
  };
  await setPrice(250, 0);
  expect((await setPrice(260, 0)).error).toMatchObject({
    message: expect.stringContaining('Retail price has been changed on another phone meanwhile: 250'),
    details: { stored: { unitSellRetailPrice: 250 } },
  });
  expect((await read()).unitSellRetailPrice).toBe(250);
  expect((await setPrice(260, 0, 250)).unitSellRetailPrice).toBe(260);
  // The same price once more is no other one.
  expect((await setPrice(260, 0)).unitSellRetailPrice).toBe(260);

  // Several are told at once, so that UPDATE has to be pressed once more only.
  const replaces = [{ unitSellRetailPrice: 250, unitSellWholeSalePrice: 1 }];
  const { error } = (await change({ unitSellRetailPrice: 300, unitSellWholeSalePrice: 200, replaces })).body;
  expect(error.message).toMatch(/^Wholesale price .+\nRetail price .+: 260\nPress UPDATE again/);
  replaces.push(error.details.stored);
  expect((await change({ unitSellRetailPrice: 300, unitSellWholeSalePrice: 200, replaces })).status).toBe(200);
});

test('a note that another phone has corrected is told before another text takes its place', async () => {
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
  // What was too long to be stored may have been sent before, on a dead line.
  expect(await correct('Pays late', 'Pays by card', 'x'.repeat(5001))).toBeUndefined();
  expect(await correct('Pays never', 'Pays by card', 'x'.repeat(5001))).toContain('Pays late');
});
