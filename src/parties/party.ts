import { pick } from 'es-toolkit';
import { AppStrings } from '@/resources/AppStrings';
import type { Party, PartyRecord, PartyRelation, PartyShippingAddress } from './types';

const copied = [
  'address',
  'aliasName',
  'bankDetails',
  'city',
  'code',
  'country',
  'createdAt',
  'creditDays',
  'geoLoc',
  'gstBusinessType',
  'gstin',
  'iCompanyId',
  'industry',
  'name',
  'pancard',
  'pincode',
  'primaryContactId',
  'relationType',
  'salesDiscounts',
  'shipping',
  'state',
  'transporterIds',
  'updatedAt',
  '_lowerCaseName',
  'refAccountId',
  'refAccountName',
  'refAccountGroup',
  'refPath',
] as const;

export const toParty = (record: PartyRecord): Party => ({
  ...pick(record, [...copied]),
  id: record.id ?? record.refId ?? '',
});

/** Returns `party` if it has this id, otherwise undefined. */
export const getPartyForId = <Known extends { id?: string }>(party: Known, id?: string | null): Known | undefined =>
  id && String(party.id) === String(id) ? party : undefined;

/** Accepts a partial party, because the party of a voucher may lack some of these fields. */
export const getBillingAddress = ({ address, pincode, city, state, country }: Partial<Party>) => ({
  address,
  pincode,
  city,
  state,
  country,
});

/** The address in one line, without empty parts. */
export const fullAddress = ({ address, city, state, pincode }: PartyShippingAddress): string =>
  [address, city, state, pincode].filter(Boolean).join(', ');

/** Compares the fields as text, because a pincode may be a number. A missing field equals an empty one. */
export const isSameAddress = (one: Partial<Party>, other: Partial<Party>): boolean =>
  (['address', 'pincode', 'city', 'state'] as const).every(
    (field) => String(one[field] ?? '') === String(other[field] ?? ''),
  );

export const getShippingAddress = ({ shipping }: Partial<Party>): PartyShippingAddress[] | undefined => shipping;

/** Says who owed the opening balance: "you owed Kavya Stores" for a credit, "Kavya Stores owed you" for a debit. */
export const whoOwed = (name: string, balanceType: string): string =>
  balanceType === AppStrings.credit ? `you owed ${name}` : `${name} owed you`;

/** The relations that a party can have, with their labels. */
export const partyRelations: readonly { key: PartyRelation; value: string }[] = [
  { key: 'customer', value: AppStrings.customer },
  { key: 'vendor', value: AppStrings.vendor },
  { key: 'transporter', value: AppStrings.transporter },
  { key: 'sales_person', value: AppStrings.sales_person },
];
