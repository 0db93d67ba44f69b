import { issueToken } from '../../backend/auth';
import { Database } from '../../backend/database';
import { financialYear } from '../../backend/financialYear';
import { addShare } from '../../backend/sharing/shares';
import type { LargeBooks } from './largeBooks';
import { serve } from './serve';

const LINES = 2000;
const LABELS = 3000;
const NAME = 'कांजीवरम रेशमी साड़ी, सुनहरी ज़री के बॉर्डर के साथ';
const READER = '9000000002';

/** The busiest party's statement, shared with somebody who reads it in the party app. */
const shareStatement = (db: Database, companyId: string) => {
  const { accountId } = db.get<{ accountId: string }>(
    `SELECT a.id AS accountId FROM accounts a JOIN postings p ON p.accountId = a.id
     WHERE a.companyId = ? AND a.partyId IS NOT NULL GROUP BY a.id ORDER BY count(*) DESC`,
    [companyId],
  )!;
  const reader = { id: '', name: '', phone: READER, email: '' };
  return addShare(db, { companyId, contentType: 'PartyStatement', accountId }, reader);
};

/** The longest bill that the backend accepts, made from an existing one. */
const composeLongBill = (db: Database, companyId: string) => {
  const { branchId, record } = db.get<{ branchId: string; record: string }>(
    "SELECT branchId, record FROM vouchers WHERE companyId = ? AND type = 'sales' ORDER BY rowid DESC",
    [companyId],
  )!;
  const bill = JSON.parse(record);
  const [line] = bill.itemList;
  const itemList = Array.from({ length: LINES }, () => ({ ...line, itemName: NAME }));
  return { branchId, body: JSON.stringify({ ...bill, itemList }) };
};

/**
 * Measures how long another user waits at most for a small list while the backend serves each of the heaviest requests.
 * In milliseconds.
 */
export const measureNeighbours = async (books: LargeBooks): Promise<Record<string, number>> => {
  const { dataDir, companyId, token } = books;
  const db = new Database(dataDir);
  const share = shareStatement(db, companyId);
  const partyToken = issueToken(db, { kind: 'party', phone: READER });
  const { branchId, body } = composeLongBill(db, companyId);
  db.close();
  const { startDate, endDate } = financialYear();

  const { address, stop } = await serve(books);
  const ask = async (path: string, sent?: string, authorization = token): Promise<string> => {
    const headers = { authorization, ...(sent && { 'content-type': 'application/json' }) };
    const method = sent ? 'POST' : 'GET';
    const reply = await fetch(`${address}/api${path}`, { method, body: sent, headers });
    const text = await reply.text();
    if (!reply.ok) throw new Error(`${path} answered ${text}`);
    return text;
  };
  const company = (path: string, sent?: string) => ask(`/i-companies/${companyId}${path}`, sent);

  const waits: Record<string, number> = {};
  const beside = async (what: string, request: () => Promise<string>): Promise<string> => {
    let isDone = false;
    const heavy = request().finally(() => (isDone = true));
    waits[what] = 0;
    while (!isDone) {
      const started = performance.now();
      await company('/item-tags');
      waits[what] = Math.max(waits[what], performance.now() - started);
    }
    return heavy;
  };
  try {
    const data = { itemName: NAME, itemCode: NAME, numericSkuBarcode: 1_000_000_001 };
    const labels = JSON.stringify({ items: [{ data, qty: LABELS }], template: 'A4-65' });
    await company('/item-tags');
    await beside('3,000 labels drawn', () => company('/sku-bar-code', labels));
    const save = () => company(`/i-branches/${branchId}/vouchers/sales`, body);
    // Warms up the backend, as if it had been running for a while.
    await save();
    const { id } = JSON.parse(await beside('a bill of 2,000 lines saved', save));
    await beside('the same bill printed', () => company(`/vouchers/${id}/pdf`));
    await beside('the same bill opened', () => company(`/vouchers/${id}`));
    const statement = `/share-statuses/party-statement/share-status/${share}?startDate=${startDate}&endDate=${endDate}`;
    await beside('the statement of the busiest party', () => ask(statement, undefined, partyToken));
  } finally {
    stop();
  }
  return waits;
};
