import type { AlgoliaConfig } from '@/company/types';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { SEARCH_URL } from '@/resources/environment';
import { extractData, outsideFetch } from '@/services/http';
import { path } from '@/services/path';
import { exactFirst } from './exactFirst';
import type { InventoryItem, ItemPage } from './types';

export interface ItemSearch {
  searchText: string;
  /** Whether the text is a barcode. Barcodes have to match in full. */
  isBarcode?: boolean;
  /** Restricts the search to one group. */
  itemGroupId?: string;
  /** "basic" or "advance"; anything else means both. */
  selectedItemType?: string;
}

interface HitPage {
  hits: InventoryItem[];
  nbPages: number;
}

type Credentials = Required<AlgoliaConfig>;

/** The company's own credentials, or those of the build if the company has none. The two are never mixed. */
export const searchCredentials = ({ applicationId, apiKey }: AlgoliaConfig): Credentials | undefined => {
  if (applicationId && apiKey) return { applicationId, apiKey };
  const { ALGOLIA_ID, ALGOLIA_API_KEY } = AppConstants;
  return ALGOLIA_ID && ALGOLIA_API_KEY ? { applicationId: ALGOLIA_ID, apiKey: ALGOLIA_API_KEY } : undefined;
};

const filtersOf = (companyId: string, { searchText, isBarcode, itemGroupId, selectedItemType }: ItemSearch): string => {
  const isBasicType = { [AppStrings.basic]: true, [AppStrings.advance]: false }[selectedItemType ?? ''];
  const clauses = {
    iCompanyId: companyId,
    itemGroupId: itemGroupId || undefined,
    numericSkuBarcode: isBarcode ? searchText : undefined,
    isBasicType,
  };
  return Object.entries(clauses)
    .flatMap(([name, value]) => (value === undefined ? [] : `${name}:${value}`))
    .join(' AND ');
};

/** Gets one page of results from the hosted search. The first page is 1. */
export const searchItems = async (
  { applicationId, apiKey }: Credentials,
  companyId: string,
  search: ItemSearch,
  page = 1,
): Promise<ItemPage> => {
  // The barcode becomes part of the filter expression. Other characters than digits could change its meaning.
  if (search.isBarcode && !/^\d+$/.test(search.searchText)) return { data: [], totalPages: 0 };
  const host = SEARCH_URL || `https://${encodeURIComponent(applicationId)}-dsn.algolia.net`;
  const { hits, nbPages } = await outsideFetch
    .post<HitPage>(
      host + path`/1/indexes/${AppConstants.ALGOLIA_ITEMS_INDEX_NAME}/query`,
      { query: search.searchText, page: page - 1, filters: filtersOf(companyId, search) },
      { headers: { 'X-Algolia-Application-Id': applicationId, 'X-Algolia-API-Key': apiKey } },
    )
    .then(extractData);
  return { data: exactFirst(hits, search.searchText), totalPages: nbPages };
};
