import type { Database, Row, Value } from './database';
import { invalid } from './errors';

const PAGE_SIZE = 20;

interface Page<Result> {
  data: Result[];
  totalPages: number;
  /** Number of rows on all pages together. */
  totalDataCount: number;
}

/** Reads one page of a query, counted from 1. The query has named parameters and ends with its ORDER BY. */
export const readPage = <Result = Row>(
  db: Database,
  page: string,
  query: string,
  parameters: Record<string, Value>,
  size = PAGE_SIZE,
): Page<Result> => {
  const number = Number(page);
  if (!Number.isSafeInteger(number) || number < 1) throw invalid('Pages are counted from 1');
  // Counts without the ORDER BY, because SQLite would sort all rows first.
  const unsorted = query.slice(0, query.lastIndexOf('ORDER BY'));
  const { totalDataCount } = db.get<{ totalDataCount: number }>(
    `SELECT count(*) AS totalDataCount FROM (${unsorted})`,
    parameters,
  )!;
  const data = db.all<Result>(`${query} LIMIT :limit OFFSET :offset`, {
    ...parameters,
    limit: size,
    offset: (number - 1) * size,
  });
  return { data, totalPages: Math.max(1, Math.ceil(totalDataCount / size)), totalDataCount };
};
