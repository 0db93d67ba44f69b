/**
 * The eleven voucher types under the names that the app uses: `path` creates, `segment` lists and updates,
 * `searchType` stands in search hits, and the number begins with `prefix`.
 */
export const voucherTypes = [
  { value: 'sales', path: 'sales', segment: 'sales', searchType: 'sales', prefix: 'SA', title: 'Sales' },
  { value: 'purchase', path: 'purchase', segment: 'purchase', searchType: 'purchase', prefix: 'PU', title: 'Purchase' },
  { value: 'receipt', path: 'receipt', segment: 'receipt', searchType: 'receipt', prefix: 'RE', title: 'Receipt' },
  { value: 'payment', path: 'payment', segment: 'payment', searchType: 'payment', prefix: 'PA', title: 'Payment' },
  {
    value: 'credit_note',
    path: 'credit',
    segment: 'credit',
    searchType: 'credit_note',
    prefix: 'CN',
    title: 'Credit Note',
  },
  { value: 'debit_note', path: 'debit', segment: 'debit', searchType: 'debit_note', prefix: 'DN', title: 'Debit Note' },
  {
    value: 'schallan',
    path: 'schallan',
    segment: 'challan',
    searchType: 'linked_pestimation',
    prefix: 'SC',
    title: 'Sales Challan',
  },
  {
    value: 'pchallan',
    path: 'pchallan',
    segment: 'pchallan',
    searchType: 'linked_pchallan',
    prefix: 'PC',
    title: 'Purchase Challan',
  },
  {
    value: 'sestimation',
    path: 'sestimation',
    segment: 'sestimation',
    searchType: 'linked_sestimation',
    prefix: 'SE',
    title: 'Sales Estimation',
  },
  {
    value: 'pestimation',
    path: 'pestimation',
    segment: 'pestimation',
    searchType: 'pestimation',
    prefix: 'PE',
    title: 'Purchase Estimation',
  },
  { value: 'journal', path: 'journal', segment: 'journal', searchType: 'journal', prefix: 'JO', title: 'Journal' },
] as const;

export type VoucherType = (typeof voucherTypes)[number]['value'];
