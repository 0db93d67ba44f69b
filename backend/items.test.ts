import { afterAll, beforeAll, expect, test } from 'vitest';

import { type Send, startBackend } from './testing';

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

test('an item comes back whole, by its group, its values and its kind', async () => {
  const group = (await company('POST', '~/item-groups', basicGroup)).body;
  expect(group).toMatchObject({ name: '5208 - GST 5%', code: expect.stringMatching(/\w+/), itemCount: 0 });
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

test('a branch has one opening stock of an item', async () => {
  const group = (await company('POST', '~/item-groups', basicGroup)).body;
  const item = newItem(group.id, '', '');
  const openingStock = [...item.openingStock, ...item.openingStock];
  const reply = await company('POST', '~/items', { ...item, attributeConfig: [], openingStock });
  expect(reply.status).toBe(422);
  expect(reply.body.error.message).toBe('Please enter the opening stock again');
});

test('an item refers to nothing of another company', async () => {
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

test('an item made in the middle of a voucher finds its group by HSN and tax, and its faults by field', async () => {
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
