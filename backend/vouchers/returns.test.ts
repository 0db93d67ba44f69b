import { afterAll, expect, test } from 'vitest';

import { Database } from '../database';
import { type Reply, startBackend } from '../testing';
import { openShop } from './testing';

const backend = startBackend();
afterAll(backend.stop);

test.each([
  { type: 'sales', noteType: 'credit', billNo: 'SA-1', noteNo: 'CN-1', side: 0 },
  { type: 'purchase', noteType: 'debit', billNo: 'PU-1', noteNo: 'DN-1', side: 1 },
])(
  'an old note in another state, dated before its bill of $type, blocks only corrections that would make this worse',
  async ({ type, noteType, billNo, noteNo, side }) => {
    const { save, bill, company, branchId, parties } = await openShop(backend, `Old ${type}`);
    const [own] = (await company('GET', '~/i-branches')).body;
    const addBranch = async (state: string, gstBusinessType = 'regular'): Promise<string> =>
      (await company('POST', '~/i-branch', { ...own, state, gstBusinessType })).body.id;
    const near = await addBranch(own.state, 'composite');
    const [gujarat, kerala] = [await addBranch('Gujarat'), await addBranch('Kerala')];

    const { body: sold } = await save(type, bill(400, parties[side]));
    const giveBack = (changes: object, at = branchId) => {
      const { itemList, ...note } = bill(50, parties[side]);
      const lines = itemList.map((line) => ({ ...line, qty: '0.5' }));
      const body = { ...note, itemList: lines, refVoucherId: sold.id, ...changes };
      return company('POST', `~/i-branches/${at}/vouchers/${noteType}`, body);
    };
    const { body: old } = await giveBack({});
    const april = '2026-04-30T06:30:00.000Z';
    const db = new Database(backend.dataDir);
    db.run(
      `UPDATE vouchers SET branchId = :kerala, issueDate = :april, record = json_set(record, '$.issueDate', :april)
       WHERE id = :id`,
      { kerala, id: old.id, april },
    );

    const answerOf = ({ status, body }: Reply): string | number => body.error?.message ?? status;
    const correct = async (body: object, at = branchId) =>
      answerOf(await company('PUT', `~/i-branches/${at}/vouchers/${sold.id}/${type}`, body));
    const may = (day: number) => ({ issueDate: `2026-05-0${day}T06:30:00.000Z` });

    expect(await correct({ narration: 'Urgent' })).toBe(200);
    expect(await correct(may(1))).toBe(200);
    expect(await correct(may(2))).toBe(`${billNo} cannot be dated after ${noteNo}, which returns goods of it`);
    expect(await correct({}, gujarat)).toBe(
      `${billNo} cannot move to Gujarat, as ${noteNo} returns goods of it in Kerala`,
    );
    // Moves a bill to a branch that gets back no GST on purchases. The notes of a purchase are then booked again.
    expect(await correct({}, near)).toBe(200);

    const early = `Goods of ${billNo} cannot be returned before its issue date`;
    const elsewhere = `Goods of ${billNo} have to be returned at a branch in the state in which it was billed`;
    expect(answerOf(await giveBack({ issueDate: april }))).toBe(early);
    expect(answerOf(await giveBack({}, kerala))).toBe(elsewhere);
    expect(answerOf(await giveBack({}))).toBe(200);
    const mend = async (body: object, at: string) =>
      answerOf(await company('PUT', `~/i-branches/${at}/vouchers/${old.id}/${noteType}`, body));
    expect(await mend({ narration: 'Torn' }, kerala)).toBe(early);
    expect(await mend(may(1), kerala)).toBe(elsewhere);
    expect(await mend(may(1), branchId)).toBe(200);

    // An older version has stored the state of the bill in Hindi.
    db.run("UPDATE vouchers SET branchState = 'महाराष्ट्र' WHERE id = ?", [sold.id]);
    db.close();
    expect(answerOf(await giveBack({}))).toBe(200);
  },
);
