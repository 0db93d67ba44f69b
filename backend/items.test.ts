import { afterAll, beforeAll, expect, test } from 'vitest';

import { type Send, startBackend } from './testing';
import { openShop } from './vouchers/testing';

const backend = startBackend();
afterAll(backend.stop);

let company: Send;
let branchId: string;
beforeAll(async () => {
  ({ company, branchId } = await backend.openCompany());
});

const basicGroup = { isBasicGroup: true, hsn: '5208', taxPercentage: 5, autoGenerateCode: true };
const newItem = (itemGroupId: string, attributeId: string, valueId: string) => ({
  name: 'Saree',
  itemCode: 'SAR',
  itemGroupId,
  unit: 'pcs',
  isBasicType: true,
  unitPurchasePrice: 420,
  unitSellRetailPrice: '799.90',
  wholesaleMarkup: '12.5',
  attributeConfig: [attributeId],
  itemAttributes: [valueId],
  openingStock: [
    { refBranchId: branchId, refBranchName: 'Primary Location', qty: '12', unitPrice: 420, qtyPrice: 5040 },
  ],
});

test('an item is returned complete, and is found by group, by attribute value and by kind', async () => {
  const group = (await company('POST', '~/item-groups', basicGroup)).body;
  expect(group).toMatchObject({ name: '5208 - GST 5% group', code: expect.stringMatching(/\w+/), itemCount: 0 });
  const [attributeId] = group.itemAttributeConfig.attributeOrder;
  const values = `~/item-attributes/${attributeId}/item-attribute-values`;
  const red = (await company('POST', values, { name: 'Dark Red', autoGenerateCode: true })).body;
  const blue = (await company('POST', values, { name: 'Blue', code: 'B1' })).body;
  expect([red.code, blue.code]).toEqual(['DR', 'B1']);

  const { body: item } = await company('POST', '~/items', newItem(group.id, attributeId, red.id));
  await company('POST', '~/items', { ...newItem(group.id, attributeId, blue.id), isBasicType: false });
  expect(item).toMatchObject({
    itemId: item.id,
    skuBarcode: 'SAR',
    unitPurchasePrice: 420,
    unitSellRetailPrice: 799.9,
    wholesaleMarkup: '12.5',
    itemAttributesDetails: [{ itemAttributeId: attributeId, value: { itemAttributeValueId: red.id } }],
    [attributeId]: red.id,
  });

  const idsWith = async (query: string) =>
    (await company('GET', `~/items/page/1?${query}`)).body.data.map(({ id }: { id: number }) => id);
  expect(await idsWith('isBasicType=all')).toEqual([item.id + 1, item.id]);
  expect(await idsWith(`isBasicType=true&&itemGroupId=${group.id},`)).toEqual([item.id]);
  expect(await idsWith(`isBasicType=all&${attributeId}=${blue.id}`)).toEqual([item.id + 1]);
  expect(await idsWith('isBasicType=all&itemGroupId=other')).toEqual([]);
  const [listed] = (await company('GET', '~/items/page/1?isBasicType=true&includeCurrentQtyToList=true')).body.data;
  expect(listed).toEqual({ ...item, currentQty: { qtySum: 12 } });
});

test('an item can have only one opening stock in each branch', async () => {
  const group = (await company('POST', '~/item-groups', basicGroup)).body;
  const item = newItem(group.id, '', '');
  const openingStock = [...item.openingStock, ...item.openingStock];
  const reply = await company('POST', '~/items', { ...item, attributeConfig: [], openingStock });
  expect(reply.status).toBe(422);
  expect(reply.body.error.message).toBe('Please enter the opening stock again');
});

test('an item cannot refer to records of another company', async () => {
  const other = await backend.openCompany('Other');
  const group = (await other.company('POST', '~/item-groups', basicGroup)).body;
  const reply = await company('POST', '~/items', newItem(group.id, '', ''));
  expect(reply.body.error.message).toBe('Please choose an item group');

  const [attributeId] = group.itemAttributeConfig.attributeOrder;
  const values = `~/item-attributes/${attributeId}/item-attribute-values`;
  const { body: value } = await other.company('POST', values, { name: 'Red', autoGenerateCode: true });
  const { body: own } = await company('POST', '~/item-groups', basicGroup);
  const [ownAttributeId] = own.itemAttributeConfig.attributeOrder;
  expect((await company('POST', '~/items', newItem(own.id, ownAttributeId, value.id))).status).toBe(422);
  const order = { name: 'Sarees', itemAttributeConfig: { attributeOrder: [attributeId] } };
  expect((await company('POST', '~/item-groups', order)).status).toBe(422);
});

test('an item created from within a voucher gets its group by HSN and tax, and errors are listed by field', async () => {
  const { company } = await backend.openCompany('Quick');
  const quick = {
    name: 'Ribbon',
    skuBarcode: 'RIB',
    unitSellPrice: '12.50',
    unit: 'mtr',
    hsn: '5806',
    description: '',
  };
  const save = (more: object) =>
    company('POST', '~/items', { ...quick, availableQty: '40', taxPercentage: '5', ...more });
  const { body: item } = await save({});
  expect(item).toMatchObject({ itemCode: 'RIB', unitSellWholeSalePrice: 12.5, unitSellRetailPrice: 12.5 });
  expect((await company('GET', `~/items/${item.id}/quantity`)).body).toEqual({ qtySum: 40 });
  expect((await save({ name: 'Lace' })).body.itemGroupId).toBe(item.itemGroupId);
  expect((await save({ taxPercentage: '12' })).body.itemGroupId).not.toBe(item.itemGroupId);
  expect((await save({ name: '', availableQty: '4 rolls' })).body.error.details.messages).toEqual({
    name: ['Item name cannot be empty'],
    availableQty: ['Available quantity is not a number'],
  });
});

test('two items cannot have the same values and code', async () => {
  const { company, values, add } = await openStore();
  const { body: blue } = await company('POST', values, { name: 'Blue', code: 'B' });
  const red = await add({});
  const ofBlue = { itemAttributes: [blue.id], itemCode: 'SAR-B' };
  const other = await add(ofBlue);
  expect(await add(ofBlue)).toMatchObject({ error: { message: expect.stringContaining('Saree is there already') } });
  const turned = await company('PUT', `~/items/${red.id}`, { ...red, ...ofBlue });
  expect(turned.status).toBe(422);
  await company('DELETE', `~/items/soft?itemIds=${other.id}`);
  expect((await add(ofBlue)).id).toBeGreaterThan(other.id);
});

test('two items can have the same values if their vendors or design codes differ', async () => {
  const { company, parties, item } = await openShop(backend, 'Designs');
  const { body: group } = await company('GET', `~/item-groups/${item.itemGroupId}`);
  const [attributeId] = group.itemAttributeConfig.attributeOrder;
  const { body: red } = await company('POST', `~/item-attributes/${attributeId}/item-attribute-values`, {
    name: 'Red',
  });
  const add = async (partyId: string, partyDesignCode: string) => {
    const design = { ...newItem(group.id, attributeId, red.id), openingStock: [], partyId, partyDesignCode };
    return company('POST', '~/items', design);
  };
  const [one, other] = parties.map(({ id }) => id);
  const designs = [await add(one, ''), await add(one, 'A1'), await add(one, 'B2'), await add(other, 'A1')];
  expect(designs.map(({ status }) => status)).toEqual([200, 200, 200, 200]);
  const twins = [await add(one, 'A1'), await add(one, ''), await add('', '')];
  expect(twins.map(({ status }) => status)).toEqual([422, 422, 422]);
  const change = { partyDesignCode: 'A1' };
  expect((await company('PUT', `~/items/${designs[2].body.id}`, change)).status).toBe(422);
});

test('fields that a form does not send keep the values that another phone has stored', async () => {
  const { company, group, add, read } = await openStore();
  const { body: label } = await company('POST', '~/item-tags', { name: 'Festive', bgColor: '#D81B72' });
  const image = { name: 'a', url: 'https://files.example/a.png', fileType: 'image/png' };
  const item = await add({ isMarkupInclude: true, images: [image], tags: [label] });
  await company('PUT', `~/items/${item.id}`, { unitSellRetailPrice: 850 });
  await company('PUT', `~/items/${item.id}`, { description: 'Handloom' });
  expect(await read(item.id)).toEqual({ ...item, unitSellRetailPrice: 850, description: 'Handloom' });

  await company('PUT', `~/item-groups/${group.id}`, { taxPercentage: 12 });
  const { body: described } = await company('PUT', `~/item-groups/${group.id}`, { description: 'Cotton' });
  expect(described).toEqual({ ...group, itemCount: 1, taxPercentage: 12, description: 'Cotton' });
});

test('a name that differs from that of another entry only in spaces or capitals is refused', async () => {
  const { company } = await backend.openCompany();
  const { body: colour } = await company('POST', '~/item-attributes', { name: 'Colour' });
  const shirts = { name: 'Shirts', hsn: '6205', taxPercentage: 5 };
  const lists: [string, { name: string; id?: string }][] = [
    ['~/item-attributes', colour],
    [`~/item-attributes/${colour.id}/item-attribute-values`, { name: 'Dark Red' }],
    ['~/item-tags', { name: 'New Arrivals', bgColor: '#D81B72' } as { name: string }],
    ['~/item-groups', shirts],
  ];
  for (const [path, entry] of lists) {
    const known = entry.id ? entry : (await company('POST', path, entry)).body;
    const { status, body } = await company('POST', path, { ...entry, name: ` ${entry.name.toUpperCase()} ` });
    expect([path, status, body.error?.message]).toEqual([
      path,
      422,
      `${entry.name} is there already. Please choose another name`,
    ]);
    const other = (await company('POST', path, { ...entry, name: 'Other' })).body;
    expect((await company('PUT', `${path}/${other.id}`, { ...other, name: entry.name })).status).toBe(422);
    expect((await company('PUT', `${path}/${known.id}`, { ...known, name: entry.name.toLowerCase() })).status).toBe(
      200,
    );
  }
  // Groups with different taxes may have the same name: expensive shirts are taxed higher than cheap ones.
  expect((await company('POST', '~/item-groups', { ...shirts, taxPercentage: 12 })).status).toBe(200);
  // A group without a name is named after its tax. If it exists already, the backend returns it instead of an error.
  const byTax = () => company('POST', '~/item-groups', basicGroup);
  expect((await byTax()).body).toEqual((await byTax()).body);
});

/** Opens a new company with an item group and an attribute value, and returns helpers to add and read items. */
const openStore = async () => {
  const store = await backend.openCompany();
  const { company } = store;
  const { body: group } = await company('POST', '~/item-groups', basicGroup);
  const [attributeId] = group.itemAttributeConfig.attributeOrder;
  const values = `~/item-attributes/${attributeId}/item-attribute-values`;
  const { body: red } = await company('POST', values, { name: 'Red', code: 'R' });
  const add = async (more: object) => {
    const opened = { ...newItem(group.id, attributeId, red.id), openingStock: [] };
    return (await company('POST', '~/items', { ...opened, ...more })).body;
  };
  const read = async (id: number) => (await company('GET', `~/items/${id}/details`)).body;
  return { ...store, group, attributeId, values, red, add, read };
};

test('updating an item keeps its id and pictures, and replaces its labels, values and stock', async () => {
  const { company, branchId, attributeId, values, red, add, read } = await openStore();
  const { body: label } = await company('POST', '~/item-tags', { name: 'Festive', bgColor: '#D81B72' });
  const image = { name: 'a', url: 'https://files.example/a.png', fileType: 'image/png' };
  const item = await add({ images: [image], tags: [label] });
  const { body: blue } = await company('POST', values, { name: 'Blue', code: 'B' });
  const added = { ...image, name: 'b', url: 'https://files.example/b.png' };
  const changed = {
    ...item,
    name: 'Saree Blue',
    itemAttributes: [blue.id],
    tags: [],
    images: [...item.images, added],
    openingStock: [{ refBranchId: branchId, refBranchName: '', qty: 7, unitPrice: 420, qtyPrice: 2940 }],
  };
  // The app sends this twice because the first reply got lost.
  await company('PUT', `~/items/${item.id}`, changed);
  const { body: updated } = await company('PUT', `~/items/${item.id}`, changed);
  expect(updated).toMatchObject({ id: item.id, name: 'Saree Blue', tags: [], [attributeId]: blue.id });
  expect(updated.images).toEqual([item.images[0], { ...added, id: expect.any(String) }]);
  expect((await company('GET', `~/items/${item.id}/quantity`)).body).toEqual({ qtySum: 7 });

  const variant = await add({ images: item.images });
  expect(variant.images).toMatchObject([image]);
  expect(await read(item.id)).toEqual(updated);

  const second = await add({ itemCode: 'SAR-2', tags: [label] });
  const { body: other } = await company('POST', '~/item-tags', { name: 'New', bgColor: '#015E54' });
  await company('POST', `~/items/%5B${item.id}%2C${second.id}%5D/tags`, [other, label]);
  expect((await read(item.id)).tags).toEqual([other, label]);
  expect((await read(second.id)).tags).toEqual([label, other]);
  await company('PUT', `~/item-tags/${label.id}`, { ...label, name: 'Diwali' });
  expect((await company('GET', '~/item-tags')).body).toEqual([{ ...label, name: 'Diwali' }, other]);

  await company('PUT', `${values}/${red.id}`, { ...red, name: 'Dark Red', autoGenerateCode: true });
  expect((await company('GET', values)).body[0]).toMatchObject({ id: red.id, name: 'Dark Red', code: 'DR' });
  await company('PUT', '~/items/visibility/true', { itemIds: [item.id] });
  expect((await read(item.id)).eShopVisibility).toBe(true);
});

test('an item that vouchers use cannot be deleted, and neither can its group', async () => {
  const shop = await openShop(backend, 'Deletions');
  const { company, item, group } = shop;
  const { body: sale } = await shop.save('sales', shop.bill(100));
  const { body: unused } = await company('POST', '~/items', { ...item, name: 'Scarf' });
  expect((await company('DELETE', `~/items/soft?itemIds=${item.id},${unused.id},`)).body).toEqual({
    totalFailedItems: 1,
    failedItems: [{ id: item.id, vouchers: [sale.voucherNo] }],
  });
  expect((await company('GET', '~/items/page/1?isBasicType=all')).body.data).toMatchObject([{ id: item.id }]);
  expect((await company('DELETE', `~/item-group/${group.id}`)).status).toBe(422);

  // Another phone saves a bill that contains the deleted item.
  const { body: late } = await shop.save('sales', { ...shop.bill(100), itemList: [{ itemId: unused.id, qty: 1 }] });
  expect((await company('GET', '~/items/page/1?isBasicType=all')).body.data).toHaveLength(2);

  for (const { id } of [sale, late]) await company('DELETE', `~/vouchers/${id}`);
  await company('DELETE', `~/items/soft?itemIds=${item.id},${unused.id}`);
  expect((await company('DELETE', `~/item-group/${group.id}`)).status).toBe(200);
  expect((await company('GET', '~/item-groups')).body).toEqual([]);
});

test('changes to a group or value have reached its items when the reply arrives', async () => {
  const { company, group, values, red: value, add, read } = await openStore();
  const own = await add({});
  const prices = { unitSellWholeSalePrice: 490, unitSellRetailPrice: '543.8' };
  const itemCode = `${group.code}-R`;
  const red = await add({ name: 'Red', itemCode, rateCode: ' 490+543.8', ...prices });
  const { body: renamed } = await company('PUT', `~/item-groups/${group.id}`, {
    ...group,
    name: 'Sarees',
    itemAttributeConfig: { attributeOrder: [] },
  });
  expect(renamed).toMatchObject({ name: 'Sarees', itemAttributeConfig: group.itemAttributeConfig });
  expect([(await read(own.id)).name, (await read(red.id)).name]).toEqual(['Saree', 'Sarees Red']);
  const rateCode = { wsp1: '/', wspAccumulator1: 3, wsp2: '+', wspAccumulator2: 0, separator: '/' };
  const retail = { rsp1: '*', rspAccumulator1: 0.08, rsp2: '+', rspAccumulator2: 0 };
  const coded = { ...renamed, name: 'Silk Sarees', rateCode: { ...rateCode, ...retail } };
  const { body: made } = await company('PUT', `~/item-groups/${group.id}`, { ...coded, autoGenerateCode: true });
  expect(made.code).toBe(group.code);
  expect(await read(red.id)).toMatchObject({ name: 'Silk Sarees Red', rateCode: ' 163.33/43.5', itemCode });
  await company('PUT', `~/item-groups/${group.id}`, { ...coded, code: 'SILK' });
  await company('PUT', `${values}/${value.id}`, { ...value, name: 'Dark Red' });
  expect(await read(red.id)).toMatchObject({ name: 'Silk Sarees Dark Red', itemCode: 'SILK-R' });
  expect((await read(own.id)).name).toBe('Saree');
  expect((await read(own.id)).rateCode).toBe('');
  const { body: taxed } = await company('PUT', `~/item-groups/${group.id}`, { ...renamed, taxPercentage: 18 });
  expect(taxed).not.toHaveProperty('progressTracker');
  // The tax of a second group is corrected to the same one. They still need different names.
  const { body: second } = await company('POST', '~/item-groups', { ...basicGroup, taxPercentage: 12 });
  for (const id of [group.id, second.id]) {
    await company('PUT', `~/item-groups/${id}`, { taxPercentage: 18, name: '' });
  }
  const names = (await company('GET', '~/item-groups')).body.map(({ name }: { name: string }) => name);
  expect(names).toEqual(['5208 - GST 18% group', '5208 - GST 18% group 2']);
  expect((await company('GET', '~/hsn/item-group?hsn=52')).body).toEqual([{ hsn: '5208', taxPercentage: 18 }]);
});

test('the hosted search finds items by words, code and barcode, but none of other companies', async () => {
  const { company, companyId, group, add } = await openStore();
  const red = await add({ name: 'Cotton Saree Red', itemCode: 'COT-R' });
  const blue = await add({ name: 'Cotton Saree Blue', itemCode: 'COT-B', isBasicType: false });
  const { apiKey } = (await company('GET', '~/algolia-api-key')).body;
  const find = async (query: string, more = '', key = apiKey) => {
    const filters = `iCompanyId:${companyId}${more}`;
    const reply = await backend.server.inject({
      method: 'POST',
      url: '/1/indexes/development_Item/query',
      headers: { 'x-algolia-api-key': key },
      payload: { query, page: 0, filters },
    });
    return reply.statusCode === 200 ? reply.json().hits.map(({ id }: { id: number }) => id) : reply.statusCode;
  };
  expect(await find('')).toEqual([blue.id, red.id]);
  expect(await find('red cotton')).toEqual([red.id]);
  expect(await find('cot-b')).toEqual([blue.id]);
  // Exact matches come first.
  const old = await add({ name: 'Cotton Saree', itemCode: 'COT' });
  await add({ name: 'Cotton Saree Green', itemCode: 'COT-G', isBasicType: true });
  expect((await find('cot'))[0]).toBe(old.id);
  const design = await add({ name: 'Silk 7013 Red', itemCode: 'SI-7012' });
  const coded = await add({ name: 'Silk 7014', itemCode: 'SI-7013' });
  const longer = await add({ name: '70130 Silk', itemCode: '70130' });
  expect(await find('7013')).toEqual([design.id, coded.id, longer.id]);
  expect(await find('saree', ` AND itemGroupId:${group.id} AND isBasicType:false`)).toEqual([blue.id]);
  const barcode = red.numericSkuBarcode;
  expect(await find(String(barcode), ` AND numericSkuBarcode:${barcode}`)).toEqual([red.id]);
  expect(await find('', '', 'nobody')).toBe(403);
  const stranger = await backend.openCompany('Other');
  expect(await find('', '', (await stranger.company('GET', '~/algolia-api-key')).body.apiKey)).toEqual([]);
});
