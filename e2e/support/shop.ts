import { callApi, type Company, createOwner } from './pavora';

/** Returns functions that add parties, items and bills to a company. */
export const shopOf = (company: Company) => {
  const addParty = (party: string, state: string, relationType = 'customer') =>
    callApi<{ id: string }>(company, 'POST', '~/business-profile', {
      businessData: { name: party, relationType, gstBusinessType: 'regular', state, address: '1 Camp Road' },
      accountData: { isDebit: true, balance: 0, balanceDate: '2020-04-01' },
      primaryContactData: { id: null, name: 'Ravi Patil', phone: '9876543210' },
    });

  /** Returns the id of the item's group. */
  const addItem = async (item: string, price: number, taxPercentage: number, wholesalePrice = price) => {
    const basics = { isBasicGroup: true, hsn: taxPercentage === 5 ? '6205' : '6403', taxPercentage };
    const { id: itemGroupId } = await callApi<{ id: string }>(company, 'POST', '~/item-groups', basics);
    const prices = { unitPurchasePrice: price, unitSellWholeSalePrice: wholesalePrice, unitSellRetailPrice: price };
    await callApi(company, 'POST', '~/items', { name: item, itemCode: '', itemGroupId, unit: 'pcs', ...prices });
    return itemGroupId;
  };

  /** Adds an unpaid bill without tax. The company must already have an item. */
  const addBill = async (type: 'sales' | 'purchase' | 'sestimation', partyId: string, billFinalAmount: number) => {
    const [branch] = await callApi<{ id: string }[]>(company, 'GET', '~/i-branches');
    const items = await callApi<{ data: { id: number }[] }>(company, 'GET', '~/items/page/1?isBasicType=all');
    return callApi<{ id: string; iBranchId: string }>(company, 'POST', `~/i-branches/${branch.id}/vouchers/${type}`, {
      party: { refId: partyId, name: 'Party' },
      issueDate: new Date().toISOString(),
      itemList: [{ itemId: items.data[0].id, qty: 1 }],
      billItemsPrice: billFinalAmount,
      billFinalAmount,
      refAccountId: '',
    });
  };

  return { company, addParty, addItem, addBill };
};

/** Creates an owner with companies, and returns functions that fill the first one. */
export const createShop = async (...names: string[]) => {
  const owner = await createOwner(...names);
  return { ...owner, ...shopOf(owner.companies[0]) };
};

/** Debits less credits of each account, by the account's name. */
export const balancesOf = async (company: Company) => {
  const accounts = await callApi<{ name: string; debitAmount: number; creditAmount: number }[]>(
    company,
    'GET',
    '~/accounts',
  );
  return Object.fromEntries(
    accounts.map(({ name, debitAmount, creditAmount }) => [name, (debitAmount - creditAmount).toFixed(2)]),
  );
};
