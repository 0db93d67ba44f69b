import { voucherFilter, type VoucherFilter, isCountedInStock } from '../ledger';
import { toRupees } from '../money';
import { justAfter, type Month, monthsOf, nameOf } from '../months';
import { requireRecord } from '../ownership';
import { readPage } from '../paging';
import type { Call, Resource } from '../routes';
import { readStockBefore, type Stock, withoutDrift } from '../stock';
import { idsOf, parse, period } from '../validation';
import { isInward, type VoucherType } from '../voucherTypes';

interface Moved {
  countsAs: VoucherType;
  quantity: number;
  amount: number;
}

interface Entry extends Moved {
  voucherId: string;
  issueDate: string;
  createdAt: string;
}

interface Heading {
  _id: string;
  type: string;
  partyName: string;
  voucherNo: string;
}

/**
 * SQL for the listed movements of an item. Filters by party and direction limit only this list, not the stock
 * quantities.
 */
const ofItem = `
  FROM voucherLines l WHERE l.itemId = :itemId AND l.issueDate BETWEEN :startDate AND :endDate
    AND ${isCountedInStock('l')} AND l.countsAs IN (SELECT value FROM json_each(:listed))
    AND (:parties = '[]' OR EXISTS (
      SELECT 1 FROM vouchers v WHERE v.id = l.voucherId AND v.partyId IN (SELECT value FROM json_each(:parties))))`;

/** The quantities of an item that came in and went out. */
export const itemStatement: Resource = ({ company }, { db }) => {
  const read = (companyId: string, { params, query }: Pick<Call, 'params' | 'query'>) => {
    const itemId = Number(params.itemId);
    requireRecord(db, companyId, 'items', params.itemId);
    const { startDate, endDate } = parse(period, query);
    const counted = voucherFilter({ include: query.include, branches: query.branches });
    const parameters = {
      itemId,
      startDate,
      endDate,
      types: counted.types,
      branches: counted.branches,
      listed: listTypes(counted, query.statementType),
      parties: JSON.stringify(idsOf(query.partyId)),
    };
    const stockBefore = (instant: string, createdAt?: string) =>
      readStockBefore(db, itemId, counted, instant, createdAt);
    return { parameters, stockBefore, startDate, endDate };
  };
  type Reading = ReturnType<typeof read>;

  const readTotal = ({ parameters, stockBefore, startDate, endDate }: Reading) => ({
    openingBalance: toStockBucket(stockBefore(startDate)),
    ...toBuckets(
      db.all<Moved>(
        `SELECT l.countsAs, sum(l.quantity) AS quantity, sum(l.amount) AS amount ${ofItem} GROUP BY l.countsAs`,
        parameters,
      ),
    ),
    closingBalance: toStockBucket(stockBefore(justAfter(endDate))),
  });

  company.get('~/reports/inventory/:itemId/statement/page/:page', ({ companyId, ...call }) => {
    const reading = read(companyId, call);
    const { data, totalPages } = readPage<Entry>(
      db,
      call.params.page,
      `SELECT l.voucherId, l.issueDate, l.createdAt, l.countsAs, sum(l.quantity) AS quantity, sum(l.amount) AS amount
       ${ofItem} GROUP BY l.issueDate, l.createdAt, l.voucherId ORDER BY l.issueDate, l.createdAt, l.voucherId`,
      reading.parameters,
    );
    const statement = data.map((entry) => {
      const { voucherId, issueDate, createdAt } = entry;
      const heading = db.get<Heading>(
        "SELECT id AS _id, type, record ->> '$.party.name' AS partyName, voucherNo FROM vouchers WHERE id = ?",
        [voucherId],
      )!;
      return {
        ...heading,
        issueDate,
        rate: rateOf(entry.quantity, entry.amount),
        ...toBuckets([entry]),
        closingBalance: toStockBucket(reading.stockBefore(issueDate, justAfter(createdAt))),
      };
    });
    return { data: { statement, total: readTotal(reading) }, totalPages };
  });

  company.get('~/reports/inventory/:itemId/monthly', ({ companyId, ...call }) => {
    const reading = read(companyId, call);
    const moved = db.all<Moved & { month: Month }>(
      `SELECT l.month, l.countsAs, sum(l.quantity) AS quantity, sum(l.amount) AS amount ${ofItem}
       GROUP BY l.month, l.countsAs ORDER BY l.month`,
      reading.parameters,
    );
    const happened = moved.length && { first: moved[0].month, last: moved.at(-1)!.month };
    const months = happened ? monthsOf(reading.startDate, reading.endDate, happened) : [];
    return {
      monthly: months.map(({ month, end }) => ({
        month: { name: nameOf(month) },
        ...toBuckets(moved.filter((row) => row.month === month)),
        closingBalance: toStockBucket(reading.stockBefore(end)),
      })),
      total: readTotal(reading),
    };
  });
};

const directions = new Map<string, (type: VoucherType) => boolean>([
  ['purchase-related', isInward],
  ['sales-related', (type) => !isInward(type)],
]);

/** The voucher types that move stock in the direction of `statementType`, or in both directions if it is missing. */
const listTypes = ({ types }: VoucherFilter, statementType?: string): string => {
  const asked = idsOf(statementType);
  const isListed = (type: VoucherType) => !asked.length || asked.some((name) => directions.get(name)?.(type));
  return JSON.stringify((JSON.parse(types) as VoucherType[]).filter(isListed));
};

const rateOf = (quantity: number, paise: number): number => (quantity ? toRupees(Math.round(paise / quantity)) : 0);

const toBucket = (quantity: number, paise: number) => ({
  qtySum: withoutDrift(quantity),
  lineAmountSum: toRupees(paise),
  rate: rateOf(quantity, paise),
});

const toStockBucket = ({ quantity, value }: Stock) => toBucket(quantity, value);

const toBuckets = (moved: Moved[]) => {
  const sum = (isOfSide: (type: VoucherType) => boolean) => {
    const rows = moved.filter(({ countsAs }) => isOfSide(countsAs));
    const total = (figure: 'quantity' | 'amount') => rows.reduce((sofar, row) => sofar + row[figure], 0);
    return toBucket(total('quantity'), total('amount'));
  };
  return { inwards: sum(isInward), outwards: sum((type) => !isInward(type)) };
};
