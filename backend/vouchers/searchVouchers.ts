import { sortBy, uniqBy } from 'es-toolkit';
import type { Database } from '../database';
import { toRupees } from '../money';
import { spellings, trimSpaces } from '../search';
import { type VoucherType, voucherTypes } from '../voucherTypes';

interface FoundRow {
  id: string;
  voucherNo: string;
  type: VoucherType;
  status: string | null;
  total: number;
  issueDate: string;
  /** All names of its parties, each on a line. */
  partyName: string;
  party: string | null;
  /** The parties whose accounts the voucher is booked on. */
  parties: string | null;
}

/** Nobody reads further down, and the app asks again at every letter that is typed. */
const MOST = 100;

/**
 * The newest vouchers whose number or party contains the text, of one type or of all. Exact matches come first, however
 * old they are, then names that begin with the text.
 */
export const searchVouchers = (db: Database, companyId: string, typed: string, type: string) => {
  const text = trimSpaces(typed);
  const wanted = text ? spellings(text).map(plain) : [];
  const rank = ({ voucherNo, partyName }: FoundRow) => {
    const names = [voucherNo, ...partyName.split('\n')].map(plain);
    if (names.some((name) => wanted.includes(name))) return 0;
    return names.some((name) => wanted.some((part) => name.startsWith(part))) ? 1 : 2;
  };
  // In the index every name ends with a line break, so this finds names that end with the text.
  const endings = text ? findNewest(db, companyId, `${text}\n`, type) : [];
  const equal = endings.filter((row) => rank(row) === 0);
  const found = uniqBy([...equal, ...findNewest(db, companyId, text, type)], ({ id }) => id);
  return sortBy(found, [rank]).slice(0, MOST).map(toHit);
};

const findNewest = (db: Database, companyId: string, text: string, type: string) => {
  const match = toMatch(db, text, type);
  return db.all<FoundRow>(
    `SELECT v.id, v.voucherNo, v.type, v.status, v.total, v.issueDate, v.partyName, v.record -> 'party' AS party,
         (SELECT group_concat(a.name, ', ') FROM postings p JOIN accounts a ON a.id = p.accountId
          WHERE p.voucherId = v.id AND a.partyId IS NOT NULL) AS parties
       FROM ${match ? 'voucherWords w CROSS JOIN vouchers v ON v.rowid = w.rowid' : 'vouchers v'}
       WHERE +v.companyId = :companyId AND (:type = '' OR v.type = :type) ${match && 'AND voucherWords MATCH :match'}
       ORDER BY ${match ? 'w' : 'v'}.rowid DESC LIMIT ${MOST}`,
    { companyId, type, match },
  );
};

const toHit = ({ type, status, total, party, parties, partyName: _, ...row }: FoundRow) => ({
  ...row,
  _id: row.id,
  type: voucherTypes.find(({ value }) => value === type)!.searchType,
  ...(status && { status }),
  billFinalAmount: toRupees(total),
  // Receipts, payments and journals need not name a party themselves.
  ...(party ? { party: JSON.parse(party) } : parties && { party: { name: parties } }),
});

/** The index holds pieces of three letters. A shorter text is found by all pieces that begin with it. */
const PIECE = 3;

/** The query for the index: the text in all its spellings, and the prefix that voucher numbers of the type have. */
const toMatch = (db: Database, text: string, type: string): string => {
  const wanted = [...new Set(spellings(text).map(plain))].filter(Boolean);
  const parts = wanted.flatMap((part) => ([...part].length < PIECE ? listPieces(db, part) : [part]));
  const { prefix } = voucherTypes.find(({ value }) => value === type) ?? { prefix: type };
  return [
    ...(wanted.length ? [`(${parts.map(quoted).join(' OR ') || '""'})`] : []),
    ...(prefix ? [quoted(`${prefix}-`)] : []),
  ].join(' AND ');
};

const quoted = (part: string) => `"${part.replaceAll('"', '""')}"`;

/** As in the index: lower case, and Latin letters without accents. */
const plain = (text: string) => text.replace(/[\u0300-\u036f]/g, '').toLowerCase();

const listPieces = (db: Database, start: string): string[] =>
  db
    .all<{ term: string }>('SELECT term FROM voucherPieces WHERE term >= ? AND term < ?', [start, `${start}\u{10ffff}`])
    .map(({ term }) => term);
