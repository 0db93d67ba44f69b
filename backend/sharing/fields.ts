import { z } from 'zod';

import { flag, text } from '../validation';

const recipientFields = z.object({
  id: text('Id of the contact', 50),
  name: text('Name of the contact', 200),
  phone: text('Mobile number', 20),
  email: text('Email address', 200),
});

export type Recipient = z.output<typeof recipientFields>;

export const shareRequest = z.object({
  shareData: z.array(recipientFields).max(100, 'Please choose fewer contacts').default([]),
  generateLink: flag,
});

export const catalogueSettings = z.object({
  unitSellWholeSalePrice: flag,
  unitSellRetailPrice: flag,
  variantView: flag,
  comments: flag,
  rateCode: flag,
});

export type CatalogueSettings = z.output<typeof catalogueSettings>;
