import { getFinancialYear } from '../../src/utils/financialYear';
import { callApi } from './pavora';
import { createShop } from './shop';

interface Account {
  id: string;
  name: string;
}

/**
 * A company with books that one can add up by hand:
 *
 * | last year | this year |                                        |
 * |-----------|-----------|----------------------------------------|
 * |  10 May   |           | 2 shirts from Anand Mills, 1,000 + 5 % |
 * |  20 May   |           | a shirt to Kavya Stores, 2,000 + 5 %   |
 * |  15 June  |           | Kavya Stores pays 1,500 in cash        |
 * |           |  2 April  | a shirt to Kavya Stores, 400 + 5 %     |
 * |           |  3 April  | 150.50 from the cash box for the van   |
 */
export const createShopWithBooks = async (name: string) => {
  const shop = await createShop(name);
  const { company } = shop;
  const thisYear = getFinancialYear().startDate.year();
  await shop.addItem('Shirt', 100, 5);
  const [item] = (await callApi<{ data: { id: number }[] }>(company, 'GET', '~/items/page/1')).data;
  const [branch] = await callApi<Account[]>(company, 'GET', '~/i-branches');
  const [cash] = await callApi<Account[]>(company, 'GET', '~/accounts/cash-in-hand');
  const [costs] = await callApi<Account[]>(company, 'GET', '~/accounts/indirect-expenses');
  const addParty = async (party: string, relationType: string) => {
    const { id } = await shop.addParty(party, 'Maharashtra', relationType);
    return callApi<{ id: string; refAccountId: string; refPath: string }>(company, 'GET', `~/businesses/${id}`);
  };
  const kavya = await addParty('Kavya Stores', 'customer');
  const anand = await addParty('Anand Mills', 'vendor');

  const save = (type: string, issueDate: string, body: object) =>
    callApi(company, 'POST', `~/i-branches/${branch.id}/vouchers/${type}`, { issueDate, ...body });
  const bill = (party: { id: string }, price: number, qty = 1) => ({
    party: { refId: party.id },
    itemList: [{ itemId: item.id, qty, lineAmount: price }],
    billAmountBeforeTax: price,
    billTaxAmount: price * 0.05,
    billFinalAmount: price * 1.05,
    refAccountId: '',
  });
  await save('purchase', `${thisYear - 1}-05-10`, bill(anand, 1000, 2));
  await save('sales', `${thisYear - 1}-05-20`, bill(kavya, 2000));
  const { refAccountId, refPath } = kavya;
  await save('receipt', `${thisYear - 1}-06-15`, {
    voucherNo: '#Autogenrated',
    accountList: [{ name: 'Kavya Stores', refAccountId, refPath, adjustmentMethod: 'onAccount', amount: 1500 }],
    voucherList: [],
    billFinalAmount: '1500.00',
    paidAmount: '1500.00',
    transaction: { receivedAmount: 1500, transactionType: 'Cash' },
    refAccountId: cash.id,
  });
  await save('sales', `${thisYear}-04-02`, bill(kavya, 400));
  await save('journal', `${thisYear}-04-03`, {
    accountList: [
      { refAccountId: costs.id, debitAmount: 150.5 },
      { refAccountId: cash.id, creditAmount: 150.5 },
    ],
  });
  return shop;
};
