import { uniq } from 'es-toolkit';
import { z } from 'zod';

import { findHolder, issueToken } from '../auth';
import { forbidden } from '../errors';
import { readPage } from '../paging';
import type { Resource } from '../routes';
import { beginsWithSearch, equalsSearch, searchPatterns } from '../search';
import { number, parse, text } from '../validation';
import { type ItemRow, selectItems, toItem } from './items';

const APPLICATION_ID = 'PAVORALOCAL';

/** Nobody needs more words to find an item, and each one is searched for in all items. */
const MOST_WORDS = 20;

const search = z.object({
  query: text('Search text', 500),
  page: number('Page').refine((page) => Number.isSafeInteger(page) && page >= 0, 'Pages are counted from 0'),
  filters: text('Filters', 1000),
});

const codes = ['i.itemCode', 'i.partyDesignCode', 'i.numericSkuBarcode'];
const searched = ['i.name', ...codes];

/**
 * SQL condition: every searched word occurs in one of the columns. `pattern` is the SQL for the GLOB pattern of a word.
 */
const holdWords = (columns: string[], pattern: string) => `NOT EXISTS (
  SELECT 1 FROM json_each(:words) word WHERE NOT EXISTS (
    SELECT 1 FROM json_each(word.value) pattern WHERE ' ' || ${columns.join(" || ' ' || ")} || ' ' GLOB ${pattern}))`;

/** Any character that is not part of a word. */
const EDGE = '[^0-9A-Za-z\u0080-\u{10ffff}]';
const holdWhole = (columns: string[]) =>
  holdWords(columns, `'*${EDGE}' || substr(pattern.value, 2, length(pattern.value) - 2) || '${EDGE}*'`);

/** A search for "7013" lists exact matches first, then this number in a name, then in a code, and "70130" last. */
const exactFirst = `CASE WHEN ${equalsSearch(...searched)} THEN 0
  WHEN ${holdWhole(['i.name'])} THEN 1 WHEN ${holdWhole(codes)} THEN 2 ELSE 3 END,
  NOT ${beginsWithSearch(...searched)}, `;

const selectHits = `${selectItems}
  AND (:itemGroupId = '' OR i.itemGroupId = :itemGroupId)
  AND (:numericSkuBarcode = '' OR i.numericSkuBarcode = :numericSkuBarcode)
  AND (:isBasicType = '' OR i.isBasicType = (:isBasicType = 'true'))
  AND ${holdWords(searched, 'pattern.value')}`;

export const itemSearch: Resource = ({ company, external }, { db }) => {
  /** The key finds only items of its own company, and expires with the token of this request. */
  company.get('~/algolia-api-key', ({ userId, companyId, tokenHash }) => ({
    applicationId: APPLICATION_ID,
    apiKey: issueToken(db, { kind: 'search', userId, companyId, signIn: tokenHash }),
  }));

  // Imitates the hosted search, which counts its pages from 0.
  external.post('/1/indexes/:index/query', ({ headers, body }) => {
    const holder = findHolder(db, 'search', String(headers['x-algolia-api-key'] ?? ''));
    if (!holder) throw forbidden('Invalid Application-ID or API key');
    const { companyId } = holder;
    const { query, page, filters } = parse(search, body);
    const { iCompanyId, itemGroupId = '', numericSkuBarcode = '', isBasicType = '' } = readFilters(filters);
    if (iCompanyId !== companyId) return { hits: [], page, nbPages: 0, nbHits: 0 };

    const words = uniq(query.split(/\s+/).filter(Boolean)).slice(0, MOST_WORDS);
    const filter = { companyId, itemGroupId, numericSkuBarcode, isBasicType };
    const parameters = { ...filter, words: `[${words.map(searchPatterns).join()}]`, search: searchPatterns(query) };
    const inOrder = `${selectHits} ORDER BY ${query && exactFirst}i.createdAt DESC, i.id DESC`;
    const { data, totalPages, totalDataCount: nbHits } = readPage<ItemRow>(db, String(page + 1), inOrder, parameters);
    return { hits: data.map((row) => toItem(db, row)), page, nbPages: nbHits ? totalPages : 0, nbHits };
  });
};

/** Parses a filter such as "iCompanyId:5 AND isBasicType:true". */
const readFilters = (filters: string): Record<string, string | undefined> =>
  Object.fromEntries(
    filters.split(' AND ').map((clause) => {
      const [name, ...value] = clause.split(':');
      return [
        name.trim(),
        value
          .join(':')
          .trim()
          .replace(/^"(.*)"$/, '$1'),
      ];
    }),
  );
