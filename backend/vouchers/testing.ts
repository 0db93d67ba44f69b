import type { Reply, startBackend } from '../testing';

/** Rounds to whole paise, as the backend stores them. */
const toPaisa = (rupees: number) => Math.round(rupees * 100) / 100;

/** Creates a company with everything that vouchers refer to: customers, a vendor, items and accounts. */
export const openShop = async (backend: ReturnType<typeof startBackend>, name?: string) => {
  const opened = await backend.openCompany(name);
  const { company, branchId } = opened;

  const addParty = async (party: string, relationType: string) => {
    const { id } = (
      await company('POST', '~/business-profile', {
        businessData: { name: party, relationType, gstBusinessType: 'regular', state: 'Maharashtra', creditDays: 30 },
        accountData: { isDebit: true, balance: 0, balanceDate: '2026-04-01' },
        primaryContactData: { id: null, name: 'Ravi', phone: '9876543210' },
      })
    ).body;
    return (await company('GET', `~/businesses/${id}`)).body;
  };
  const parties = [await addParty('Kavya Stores', 'customer'), await addParty('Anand Mills', 'vendor')];

  const { body: group } = await company('POST', '~/item-groups', { isBasicGroup: true, hsn: '6205', taxPercentage: 5 });
  const { body: item } = await company('POST', '~/items', {
    name: 'Shirt',
    itemCode: 'SH',
    itemGroupId: group.id,
    unit: 'pcs',
  });
  const accountOf = async (type: string) => (await company('GET', `~/accounts/${type}`)).body[0];
  const accounts = {
    sales: await accountOf('sales-accounts'),
    cash: await accountOf('cash-in-hand'),
    bank: await accountOf('bank-accounts'),
    freight: await accountOf('indirect-expenses'),
  };

  /** The body of a bill for one item: GST of 5 %, freight before tax, a tip after tax, rounded off to whole rupees. */
  const bill = (price: number, party = parties[0]) => {
    const tax = toPaisa((price + 10) * 0.05);
    const final = Math.round(price + 10 + tax + 2);
    const charge = { description: '', accountGroupName: 'Indirect Expenses', creditAmount: 0, debitAmount: 0 };
    return {
      party: { refId: party.id, name: party.name, accountName: party.name, gstPartyType: 'regular' },
      issueDate: '2026-05-02T06:30:00.000Z',
      itemList: [
        // When this body is sent as a note, it returns line 1 of another such bill.
        {
          itemId: item.id,
          indexNo: 1,
          itemName: 'Shirt',
          qty: '2',
          unit: 'pcs',
          unitPrice: price / 2,
          lineAmount: price,
        },
      ],
      otherCharges: [{ ...charge, name: 'Freight', amount: 10, refAccountId: accounts.freight.id }],
      otherChargesAfterTax: [{ ...charge, name: 'Tip', amount: '2.00', refAccountId: accounts.freight.id }],
      billAmountBeforeTax: toPaisa(price + 10),
      billTaxAmount: tax,
      adjustments: toPaisa(final - price - 12 - tax),
      billFinalAmount: final,
      refAccountId: '',
    };
  };

  /** The body of a receipt or payment: amounts that settle vouchers of the party, and the rest on account. */
  const money = (
    party: (typeof parties)[0],
    settled: { voucher: Reply['body']; amount: number }[],
    net: number,
    rest = 0,
  ) => {
    const line = { name: party.name, refAccountId: party.refAccountId, refPath: party.refPath };
    const total = toPaisa(net + rest);
    return {
      voucherNo: '#Autogenrated',
      issueDate: '2026-05-03T06:30:00.000Z',
      accountList: [
        { ...line, adjustmentMethod: 'againstVoucher', amount: net },
        { ...line, adjustmentMethod: 'onAccount', amount: rest },
      ],
      voucherList: settled.map(({ voucher, amount }) => ({
        refVoucherId: voucher.id,
        voucherNo: voucher.voucherNo,
        refVoucherType: voucher.type,
        refAccountId: party.refAccountId,
        isDebit: voucher.isDebit,
        amount,
      })),
      billFinalAmount: total.toFixed(2),
      paidAmount: total.toFixed(2),
      transaction: { receivedAmount: total, transactionType: 'Cash' },
      refAccountId: accounts.cash.id,
    };
  };

  const save = (type: string, body: object) => company('POST', `~/i-branches/${branchId}/vouchers/${type}`, body);
  return { ...opened, parties, group, item, accounts, bill, money, save };
};
