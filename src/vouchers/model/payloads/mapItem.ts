import { pick } from 'es-toolkit';
import type { Amount, VoucherLineItem } from '../calculation/types';
import { omitUndefined } from '../omitUndefined';

const copied = [
  'indexNo',
  'itemGroupId',
  'hsn',
  'unitPrice',
  'qty',
  'unit',
  'qtySellPrice',
  'discountValue',
  'discountUnit',
  'discountAmount',
  'taxAmount',
  'lineAmount',
  'index',
  'lineDifference',
  'partyDesignCode',
  'rateCode',
  'retailMarkup',
  'srNoByGroup',
  'unitPurchasePrice',
  'unitSellRetailPrice',
  'unitSellWholeSalePrice',
  'wholesaleMarkup',
] as const;

/** One line of a voucher's `itemList`. Some saved lines have their tax rate under a misspelt name only. */
export const mapItem = (line: VoucherLineItem & { taxPercenatge?: Amount }) =>
  omitUndefined({
    ...pick(line, copied),
    itemId: line.id || line.itemId,
    itemName: line.name || line.itemName,
    itemSkuBarCode: line.skuBarcode || line.itemSkuBarCode,
    numericSkuBarcode: line.numericSkuBarcode ?? null,
    description: line.description ?? '',
    taxPercentage: line.taxPercentage ?? line.taxPercenatge,
  });
