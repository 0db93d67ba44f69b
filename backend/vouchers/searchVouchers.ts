import { sortBy, uniq, uniqBy } from 'es-toolkit';
import { plainPunctuation } from '../../src/utils/names';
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
  /** The names and numbers by which the voucher can be found, one on each line. */
  partyName: string;
  party: string | null;
  /** The names of the parties on whose accounts the voucher is booked. */
  parties: string | null;
}

/** The most vouchers in a reply. The app searches again at every letter typed, and nobody reads further down. */
const MOST = 100;

/**
 * Finds the newest vouchers with the text in their number, a party's name, the number of the supplier's bill, or that
 * of a cheque or transfer. Exact matches come first, however old they are, then those that begin with the text. Those
 * with other words in between come last. An empty `type` finds vouchers of all types.
 */
export const searchVouchers = (db: Database, companyId: string, typed: string, type: string) => {
  const text = trimSpaces(typed);
  const wanted = text ? waysToWrite(text) : [];
  const rank = ({ voucherNo, partyName }: FoundRow) => {
    const names = [voucherNo, voucherNo.replace(/^.*-/, ''), ...partyName.split('\n')].map(plain);
    if (names.some((name) => wanted.includes(name))) return 0;
    return names.some((name) => wanted.some((part) => name.startsWith(part))) ? 1 : 2;
  };
  // Searches for better matches separately, because newer vouchers might crowd them out. In the index, every name ends
  // with a line break. "99" also equals "SA-99".
  const endings = text ? [`${text}\n`, `-${text}\n`].flatMap((end) => findNewest(db, companyId, end, type)) : [];
  const equal = endings.filter((row) => rank(row) === 0);
  const apart = text.includes(' ') ? findNewest(db, companyId, text, type, wordsOf) : [];
  const found = uniqBy([...equal, ...findNewest(db, companyId, text, type), ...apart], ({ id }) => id);
  return sortBy(found, [rank]).slice(0, MOST).map(toHit);
};

const findNewest = (db: Database, companyId: string, text: string, type: string, toQuery = quoted) => {
  const match = toMatch(db, text, type, toQuery);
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
  // Receipts, payments and journals may have no party of their own, but the accounts of parties on their lines.
  ...(party ? { party: JSON.parse(party) } : parties && { party: { name: parties } }),
});

/**
 * The search index consists of pieces of three letters. For a shorter text, all pieces that begin with it are searched.
 */
const PIECE = 3;

/**
 * The query for the search index: any spelling of the text and, if a type is given, the prefix of its voucher numbers.
 */
const toMatch = (db: Database, text: string, type: string, toQuery: (part: string) => string): string => {
  const wanted = waysToWrite(text).filter(Boolean);
  const parts = wanted.flatMap((part) => ([...part].length < PIECE ? listPieces(db, part) : [part])).map(toQuery);
  const { prefix } = voucherTypes.find(({ value }) => value === type) ?? { prefix: type };
  return [
    ...(wanted.length ? [`(${parts.join(' OR ') || '""'})`] : []),
    ...(prefix ? [quoted(`${prefix}-`)] : []),
  ].join(' AND ');
};

const quoted = (part: string) => `"${part.replaceAll('"', '""')}"`;

/** Finds "Khan Provision Store" by "khan store". Words that are too short for the index have to stand together. */
const wordsOf = (part: string): string => {
  const words = part.split(' ');
  return words.every((word) => [...word].length >= PIECE) ? `(${words.map(quoted).join(' AND ')})` : quoted(part);
};

/** Converts text as the search index does: to lower case, and without accents on Latin letters. */
const plain = (text: string) => text.replace(/[\u0300-\u036f]/g, '').toLowerCase();

/**
 * Numbers of vouchers may be typed as "sa 99", or as "#SA-99", as the app shows them. Names are in the index as they were
 * typed, those from iPhones with ’ and ” in place of ' and ".
 */
const waysToWrite = (text: string): string[] => {
  const number = text.replace(/^#?([a-z]{2})[ -]?(?=\d)/i, '$1-');
  const straight = plainPunctuation(text);
  const curly = straight.replaceAll("'", '’').replaceAll('"', '”');
  return uniq([text, number, straight, curly].flatMap(spellings).map(plain));
};

const listPieces = (db: Database, start: string): string[] =>
  db
    .all<{ term: string }>('SELECT term FROM voucherPieces WHERE term >= ? AND term < ?', [start, `${start}\u{10ffff}`])
    .map(({ term }) => term);
