import { pick } from 'es-toolkit';

import { isGstin } from '../../src/utils/gstin';
import { stateOfCode } from '../../src/utils/states';
import { notFound } from '../errors';
import banks from '../reference/banks.json';
import { businesses } from '../reference/businesses';
import { industries, paymentMethods, taxes, units } from '../reference/lists';
import type { Resource } from '../routes';
import { voucherTypes } from '../voucherTypes';

const bankNames: Record<string, string> = banks;

interface Registered {
  name: string;
  aliasName: string;
  gstBusinessType: string;
  address: string;
  pincode: string;
  state: string;
}

export const referenceLists: Resource = ({ user, company }, { db }) => {
  company.get('/configurations/items/units', () => units);
  company.get('/configurations/taxes', () => taxes);
  company.get('/configurations/payment-method-types', () => paymentMethods);
  company.get('/configurations/voucher-types', () =>
    voucherTypes.map(({ value: key, title }) => ({ key, value: title })),
  );
  user.get('/configurations/industry-types', () => industries);

  // Imitates the public GST register with the companies in this database and a few sample businesses. For any other
  // valid GSTIN it returns the state that the number contains, or users could not enter their own customers.
  user.get('/configurations/gsint-details/:gstin', ({ params }) => {
    const gstin = params.gstin.toUpperCase();
    const business =
      db.get<Registered>(
        `SELECT c.name, c.printName AS aliasName, b.gstBusinessType, b.address, b.pincode, b.state
         FROM branches b JOIN companies c ON c.id = b.companyId WHERE b.gstin = ? AND b.deletedAt IS NULL`,
        [gstin],
      ) ?? businesses.find((known) => known.gstin === gstin);
    if (!business && isGstin(gstin)) {
      const state = stateOfCode(gstin.slice(0, 2));
      return { name: '', aliasName: '', gstBusinessType: 'regular', primaryAddress: { state } };
    }
    if (!business) throw notFound('A business with this GSTIN');
    const { name, aliasName, gstBusinessType, ...primaryAddress } = business;
    return { name, aliasName, gstBusinessType, primaryAddress: pick(primaryAddress, ['address', 'pincode', 'state']) };
  });

  // The first four characters of the code stand for the bank, the last six for the branch.
  company.get('~/ifsc/:ifscCode', ({ params: { ifscCode } }) => {
    const [, bankCode, branchCode] = /^([A-Z]{4})0([A-Z0-9]{6})$/.exec(ifscCode.toUpperCase()) ?? [];
    const bank = bankNames[bankCode];
    if (!bank) throw notFound('A bank with this IFSC code');
    return { bank, branch: `Branch ${branchCode}` };
  });
};
