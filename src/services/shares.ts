/** One share: a public link, or a link sent to one recipient. */
export interface ShareStatus {
  id: string;
  _id: string;
  iCompanyId: string;
  /** The public view link. */
  url: string;
  /** The text to send along with a new link. It contains the link. */
  message?: string;
  viewCount: number;
  /** Whether the link still opens. */
  accessEnabled: boolean;
  toContactDetail?: { id?: string; name?: string; phone?: string; email?: string };
  /** "Voucher" or "PartyStatement". */
  contentType?: string;
  read?: boolean;
  createdAt?: string;
  metaData?: { voucherNo: string; voucherType: string };
  filterData?: { voucherId: string } | SharedItem[];
}

export interface SharedItem {
  modelId: number;
  name: string;
  thumbnail?: string;
}

/** What a shared catalogue shows of its items. */
export interface CatalogueSettings {
  unitSellWholeSalePrice: boolean;
  unitSellRetailPrice: boolean;
  variantView: boolean;
  comments: boolean;
  rateCode: boolean;
}

/** A public link to a set of items. */
export interface SharedCatalogue extends ShareStatus {
  /** The branch for which the catalogue was made. */
  iBranchId: string;
  name?: string;
  /** The part of the link that identifies the catalogue in requests for its items. */
  sharedUrlKey: string;
  settings: CatalogueSettings;
  filterData: SharedItem[];
}

/** The backend sends `_id`, `id` or both. */
export const catalogueId = ({ _id, id }: Pick<SharedCatalogue, '_id' | 'id'>): string => _id || id;

/** A page of shares, or of the items of a catalogue. */
export interface ShareStatusPage<Row> {
  data: Row[];
  totalPages: number;
  /** The number of rows on all pages together. */
  totalDataCount: number;
}

/** One recipient of a share. The id is empty if the user has typed a phone number instead of choosing a contact. */
export interface ShareRecipient {
  id: string;
  name: string;
  phone?: string;
  email?: string;
}

/** The name of a recipient whose phone number the user has typed. */
export const UNKNOWN = 'UNKNOWN';
