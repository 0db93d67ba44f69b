import { type Block, grey, INNER, Sheet, theme } from '../../pdf/Sheet';
import { bookkeeping } from '../../voucherTypes';
import { drawBill } from './bill';
import { drawJournal } from './journal';
import { drawMoney } from './money';
import { addressOf, compositionNote, labelled, stateOf, titleOf, type Issuer, type Voucher } from './wording';

const LOGO = 52;

/** Draws a voucher as a PDF for its party. Prints the stored amounts, and only calculates the tax summary again. */
export const drawVoucher = (voucher: Voucher, issuer: Issuer): Buffer => {
  const title = titleOf(voucher);
  const sheet = new Sheet({
    title: `${title} ${voucher.voucherNo}`,
    subject: issuer.name,
    date: new Date(voucher.issueDate as string),
  });
  drawLetterhead(sheet, issuer, title, compositionNote(voucher));
  drawing[bookkeeping[voucher.type].family](sheet, voucher, issuer);
  drawClosing(sheet, voucher, issuer);
  return sheet.toBytes();
};

const drawing = { items: drawBill, money: drawMoney, journal: drawJournal };

/** Customers pay these vouchers, so they show the company's bank account. */
const isForCustomer = ({ type }: Voucher) => type === 'sales' || type === 'sestimation';

const drawLetterhead = (sheet: Sheet, issuer: Issuer, title: string, note: string) => {
  const from = issuer.logo ? sheet.logo(Buffer.from(issuer.logo), LOGO) : 0;
  const aside = 150;
  const isInvoice = title === 'Tax Invoice' || title === 'Bill of Supply';
  sheet.blocks(
    [
      {
        from,
        width: INNER - aside - from - 10,
        lines: [
          { text: issuer.name, isBold: true, size: 15, colour: theme },
          addressOf(issuer),
          labelled('State', stateOf(issuer.state)),
          [labelled('GSTIN', issuer.gstin), labelled('PAN', issuer.pancard)].filter(Boolean).join(' · '),
        ],
      },
      {
        from: INNER - aside,
        width: aside,
        alignRight: true,
        lines: [
          { text: title, isBold: true, size: 14 },
          { text: isInvoice ? 'Original for recipient' : '', size: 7.5, colour: grey },
          { text: note, size: 7.5, colour: grey },
        ],
      },
    ],
    from && LOGO,
  );
  sheet.gap(6);
  sheet.rule(theme);
  sheet.gap(6);
};

const drawClosing = (sheet: Sheet, voucher: Voucher, issuer: Issuer) => {
  const { bankAccount: account } = issuer;
  const bank: Block = [
    { text: 'Bank details', isBold: true },
    labelled('Account name', account?.accountName),
    labelled('Account number', account?.accountNumber),
    labelled('Bank', [account?.bankName, account?.branch].filter(Boolean).join(', ')),
    labelled('IFSC', account?.ifscCode),
  ];
  const width = INNER / 2 - 12;
  sheet.gap(12);
  sheet.blocks([
    { from: 0, width, lines: account && isForCustomer(voucher) ? bank : [] },
    {
      from: width + 24,
      width,
      alignRight: true,
      lines: [{ text: `For ${issuer.name}`, isBold: true }, { text: '\u00a0', size: 28 }, 'Authorised signatory'],
    },
  ]);
};
