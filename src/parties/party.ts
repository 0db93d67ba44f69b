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

/** The party itself if it is the one that the id names. */
export const getPartyForId = <Known extends { id?: string }>(party: Known, id?: string | null): Known | undefined =>
  id && String(party.id) === String(id) ? party : undefined;

/** Also for a voucher's party, which is a mixture of what several replies told of it. */
export const getBillingAddress = ({ address, pincode, city, state, country }: Partial<Party>) => ({
  address,
  pincode,
  city,
  state,
  country,
});

/** Pincodes come as numbers or texts, and what one record leaves out is empty in another. */
export const isSameAddress = (one: Partial<Party>, other: Partial<Party>): boolean =>
  (['address', 'pincode', 'city', 'state'] as const).every(
    (field) => String(one[field] ?? '') === String(other[field] ?? ''),
  );

export const getShippingAddress = ({ shipping }: Partial<Party>): PartyShippingAddress[] | undefined => shipping;

/** Every relation a party can have, as the party filter and the party's form offer them. */
export const partyRelations: readonly { key: PartyRelation; value: string }[] = [
  { key: 'customer', value: AppStrings.customer },
  { key: 'vendor', value: AppStrings.vendor },
  { key: 'transporter', value: AppStrings.transporter },
  { key: 'sales_person', value: AppStrings.sales_person },
];
