import { sumBy } from 'es-toolkit';
import { z } from 'zod';

import { invalid } from '../errors';
import { type Label, labelSheets } from '../labels';
import type { Resource } from '../routes';
import { parse, text } from '../validation';
import { keepPdf } from './files';

const request = z.object({
  items: z
    .array(
      z.object({
        data: z.object({
          itemName: text('Item name', 300),
          description: text('Description', 5000),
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

/** Phones cannot open a PDF with more labels. */
const MOST = 3000;

type Item = z.output<typeof request>['items'][number];

/** The texts on an item's label, and how many copies are wanted. */
const toLabel = ({ data, qty }: Item): [label: Label, copies: number] => {
  const { itemName, description, itemCode, numericSkuBarcode, skuBarcode, rateCode, vendorDesignCode } = data;
  if (!/^\d{1,4}$/.test(qty)) throw invalid(`Print quantity of ${itemName} is not a whole number up to 9999`);
  const barcode = numericSkuBarcode || skuBarcode;
  if (!barcode) throw invalid(`${itemName} has no barcode`);
  if (!/^\p{ASCII}+$/u.test(barcode)) throw invalid(`${barcode} cannot be printed as a barcode`);
  const codes = [itemCode, rateCode, vendorDesignCode].filter(Boolean).join('  ');
  return [{ title: itemName, description: description.replace(/\s+/g, ' '), barcode, codes }, Number(qty)];
};

export const skuLabels: Resource = ({ company }, backend) => {
  company.get('~/sku-templates', () => labelSheets.map(({ name, template }) => ({ name, template })));

  company.post('~/sku-bar-code', {
    prepare: async ({ companyId, origin, body }, whenDone) => {
      const { items, template } = parse(request, body);
      const sheet = labelSheets.find((known) => known.template === template);
      if (!sheet) throw invalid('Please choose the label sheet again');

      const labels = items.map(toLabel);
      const count = sumBy(labels, ([, copies]) => copies);
      if (!count) throw invalid('Please enter a print quantity');
      if (count > MOST) throw invalid(`Please print at most ${MOST} labels at once`);
      const copied = labels.flatMap(([label, copies]) => Array<Label>(copies).fill(label));
      const paper = await backend.pdfWorkers.draw({ companyId, whenDone }, 'labels', sheet, copied);
      return () => keepPdf(backend, { companyId, origin, name: `sku-labels-${template}.pdf` }, paper);
    },
  });
};
