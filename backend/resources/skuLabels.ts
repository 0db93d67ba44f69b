import { z } from 'zod';

import { invalid } from '../errors';
import { type Label, drawLabels, labelSheets } from '../labels';
import type { Resource } from '../routes';
import { parse, text } from '../validation';
import { keepPdf } from './files';

const request = z.object({
  items: z
    .array(
      z.object({
        data: z.object({
          itemName: text('Item name', 300),
          itemCode: text('Item code', 100),
          numericSkuBarcode: text('Barcode', 50),
          skuBarcode: text('Sku code', 100),
          rateCode: text('Rate code', 100),
          vendorDesignCode: text('Vendor design code', 100),
        }),
        qty: text('Print quantity', 20),
      }),
    )
    .min(1, 'Please choose the items again'),
  template: text('Label sheet'),
});

/** As many as a phone can still open. */
const MOST = 3000;

export const skuLabels: Resource = ({ company }, backend) => {
  company.get('~/sku-templates', () => labelSheets.map(({ name, template }) => ({ name, template })));

  company.set('~/sku-bar-code', ({ companyId, origin, body }) => {
    const { items, template } = parse(request, body);
    const sheet = labelSheets.find((known) => known.template === template);
    if (!sheet) throw invalid('Please choose the label sheet again');

    const labels = items.flatMap(({ data, qty }): Label[] => {
      const { itemName, itemCode, numericSkuBarcode, skuBarcode, rateCode, vendorDesignCode } = data;
      if (!/^\d{1,4}$/.test(qty)) throw invalid(`Print quantity of ${itemName} is not a whole number up to 9999`);
      const barcode = numericSkuBarcode || skuBarcode;
      if (!barcode) throw invalid(`${itemName} has no barcode`);
      const codes = [itemCode, rateCode, vendorDesignCode].filter(Boolean).join('  ');
      return Array(Number(qty)).fill({ title: itemName, barcode, codes });
    });
    if (!labels.length) throw invalid('Please enter a print quantity');
    if (labels.length > MOST) throw invalid(`Please print at most ${MOST} labels at once`);
    return keepPdf(backend, { companyId, origin, name: `sku-labels-${template}.pdf` }, drawLabels(sheet, labels));
  });
};
