import { afterAll, expect, test } from 'vitest';

import { type Reply, type Send, startBackend } from './testing';
import { openShop } from './vouchers/testing';

const backend = startBackend();
afterAll(backend.stop);

const ravi = { id: '', name: 'Ravi', phone: '98765 43210', email: '' };
const year = 'startDate=2026-04-01T00:00:00.000Z&endDate=2027-03-31T18:29:59.999Z';

/** Signs a customer in to the party app. */
const signInToPartyApp = async (phone: string): Promise<Send> => {
  const asked = await backend.anyone('POST', '/contacts/sign-in-party-mobile', { phone, testing: true });
  const otpToken = asked.body.smsId.otp;
  const { body } = await backend.anyone('POST', '/contacts/sign-in-party-mobile-verification', { phone, otpToken });
  return backend.as(body.accessToken.id, '');
};

const addContact = (company: Send, party: Reply['body'], phone: string) =>
  company('POST', `~/businesses/${party.id}/contacts`, { id: '', name: 'Meena', phone, email: 'meena@example.in' });

test('a customer can read a shared voucher until the access is switched off', async () => {
  const { company, save, bill, parties, companyId } = await openShop(backend);
  const { itemList, ...rest } = bill(1000);
  const prices = { unitPurchasePrice: 71.11, unitSellWholeSalePrice: 72.22, unitSellRetailPrice: 73.33 };
  const { body: invoice } = await save('sales', {
    ...rest,
    itemList: [{ ...itemList[0], ...prices, partyDesignCode: 'Mill 7' }],
    internalNotes: ['Pays late'],
    verifiedBy: [{ name: 'Nisha', refId: 'u1' }],
    party: { ...rest.party, aliasName: 'Slow payer' },
  });
  const { body: secret } = await save('sales', bill(500));
  const shared = await company('POST', '~/vouchers/share', { voucherIds: [invoice.id], shareData: [ravi] });
  const [share] = shared.body;
  expect(share).toMatchObject({ toContactDetail: ravi, accessEnabled: true, metaData: { voucherNo: 'SA-1' } });

  const customer = await signInToPartyApp('9876543210');
  const { body: businesses } = await customer('GET', '/contacts/i-companies');
  const business = businesses.find((one: Reply['body']) => one.party.id === parties[0].id);
  expect(business).toMatchObject({ id: companyId, unReadCount: 1, state: 'Maharashtra' });
  const sharesPath = `/contacts/i-companies/${companyId}/parties/${parties[0].id}/share-statuses`;
  expect((await customer('GET', sharesPath)).body).toMatchObject([{ id: share.id, read: false }]);

  const { body: seen } = await customer('GET', `/share-statuses/voucher/share-status/${share.id}`);
  expect(seen).toMatchObject({ voucherNo: 'SA-1', billFinalAmount: invoice.billFinalAmount });
  for (const secret of ['71.11', '72.22', '73.33', 'Mill 7', 'Pays late', 'Nisha', 'Asha Rao', 'Slow payer']) {
    expect(JSON.stringify(invoice)).toContain(secret);
    expect(JSON.stringify(seen)).not.toContain(secret);
  }
  // The app requests a voucher twice to show it once, which counts as one view.
  await customer('GET', `/share-statuses/voucher/share-status/${share.id}`);
  expect((await customer('GET', `/vouchers/${invoice.id}`)).status).toBe(200);
  expect((await customer('GET', `/vouchers/${secret.id}`)).status).toBe(403);
  await customer('PUT', `/contacts/share-statuses/${share.id}/read-flag`, { read: true });
  expect((await customer('GET', '/contacts/i-companies')).body[0].unReadCount).toBe(0);

  const verdictOn = (billFinalAmount: number) => [
    { voucherId: invoice.id, reconcileDetail: { note: '', status: true, billFinalAmount } },
  ];
  const refused = await customer('POST', '/contacts/vouchers/reconcile', verdictOn(invoice.billFinalAmount - 1));
  expect(refused.body.error.message).toContain('SA-1 has been changed and comes to Rs. 1,063.00 now');
  const verdict = verdictOn(invoice.billFinalAmount);
  await customer('POST', '/contacts/vouchers/reconcile', verdict);
  const correct = async (changes: object) => {
    const path = `~/i-branches/${invoice.iBranchId}/vouchers/${invoice.id}/sales`;
    return (await company('PUT', path, changes)).body.reconcileByParty.status;
  };
  // The customer's confirmation remains when the narration changes, but not when the amount does.
  expect([await correct({ narration: 'Urgent' }), await correct(bill(900))]).toEqual([true, false]);
  expect((await company('GET', `~/vouchers/${invoice.id}/share-status`)).body).toMatchObject([{ viewCount: 1 }]);

  const { body: links } = await company('POST', '~/vouchers/share', { voucherIds: [invoice.id], generateLink: true });
  await company('PUT', `~/status/${share.id}/access`, { accessEnabled: false });
  const shares = [share, ...links].map(({ id }: Reply['body']) => `/share-statuses/voucher/share-status/${id}`);
  for (const path of [...shares, `/vouchers/${invoice.id}`]) {
    expect((await customer('GET', path)).body.error.message).toBe('Access to this has been switched off');
  }
  expect((await customer('POST', '/contacts/vouchers/reconcile', verdict)).status).toBe(403);

  // Sharing the voucher again reopens the same share, as unread.
  await company('POST', '~/vouchers/share', { voucherIds: [invoice.id], shareData: [ravi] });
  expect((await company('GET', `~/vouchers/${invoice.id}/share-status`)).body).toMatchObject([
    { id: share.id, accessEnabled: true, read: false },
  ]);
});

test('whoever takes the place of a reader without access can still use the links', async () => {
  const { company, save, bill, parties } = await openShop(backend);
  const { id, primaryContactId } = parties[0];
  const { body: invoice } = await save('sales', bill(1000));
  const send = async (request: object) =>
    (await company('POST', '~/vouchers/share', { voucherIds: [invoice.id], ...request })).body[0];
  const [share, link] = [
    await send({ shareData: [{ ...ravi, id: primaryContactId }] }),
    await send({ generateLink: true }),
  ];
  await company('PUT', `~/status/${share.id}/access`, { accessEnabled: false });
  const successor = { name: 'Leela', phone: '9844444481' };
  await company('PUT', `~/businesses/${id}/contacts/${primaryContactId}`, successor);
  const reader = await signInToPartyApp(successor.phone);
  expect((await reader('GET', `/share-statuses/voucher/share-status/${link.id}`)).status).toBe(200);
});

test('a voucher stays confirmed until a correction changes what it books on the party', async () => {
  const { company, save, bill, parties, accounts, branchId } = await openShop(backend);
  const [party, other] = parties;
  const linesOf = (...shares: [Reply['body'], number][]) => ({
    issueDate: '2026-05-04',
    accountList: [
      { refAccountId: accounts.cash.id, creditAmount: 100 },
      ...shares.map(([{ refAccountId }, debitAmount]) => ({ refAccountId, debitAmount })),
    ],
  });
  await company('POST', `~/accounts/${party.refAccountId}/statement/share`, { shareData: [ravi] });
  const customer = await signInToPartyApp('9876543210');

  for (const [type, before, same, changed] of [
    ['sales', bill(100), bill(100), bill(100, other)],
    ['journal', linesOf([party, 100]), linesOf([party, 40], [party, 60]), linesOf([party, 40], [other, 60])],
    ['journal', linesOf([party, 100]), linesOf([party, 100]), linesOf([other, 100])],
  ] as const) {
    const { body: voucher } = await save(type, before);
    const verdict = [{ voucherId: voucher.id, reconcileDetail: { note: '', status: true } }];
    await customer('POST', '/contacts/vouchers/reconcile', verdict);
    const correct = async (body: object) =>
      (await company('PUT', `~/i-branches/${branchId}/vouchers/${voucher.id}/${type}`, body)).body.reconcileByParty;
    expect([await correct(same), await correct(changed)], type).toEqual([{ status: true }, { status: false }]);
    const path = `~/accounts/${other.refAccountId}/statement/page/1?${year}&statementType=all-unreconciled`;
    expect((await company('GET', path)).body.data.statement.map(({ _id }: Reply['body']) => _id)).toContain(voucher.id);
  }
});

test('two parties on the same voucher confirm it separately', async () => {
  const { company, save, parties, branchId } = await openShop(backend);
  const [party, other] = parties;
  const phone = '9123456780';
  const meena = (await addContact(company, other, phone)).body;
  await company('POST', `~/accounts/${other.refAccountId}/statement/share`, { shareData: [{ ...meena, phone }] });
  const { body: transfer } = await save('journal', {
    issueDate: '2026-05-04',
    accountList: [
      { refAccountId: party.refAccountId, creditAmount: 100 },
      { refAccountId: other.refAccountId, debitAmount: 100 },
    ],
  });
  const customer = await signInToPartyApp(phone);
  const countUnreconciled = async ({ refAccountId }: Reply['body']) => {
    const path = `~/accounts/${refAccountId}/statement/page/1?${year}&statementType=all-unreconciled`;
    return (await company('GET', path)).body.data.statement.length;
  };
  for (const [status, left] of [
    [true, 0],
    [false, 1],
  ] as const) {
    const verdict = [{ voucherId: transfer.id, reconcileDetail: { note: '', status } }];
    await customer('POST', '/contacts/vouchers/reconcile', verdict);
    await company('PUT', `~/i-branches/${branchId}/vouchers/${transfer.id}/journal`, { narration: 'Set off' });
    expect((await customer('GET', `/vouchers/${transfer.id}`)).body.reconcileByParty).toEqual({ status });
    expect([await countUnreconciled(other), await countUnreconciled(party)]).toEqual([left, 1]);
    expect((await company('GET', `~/vouchers/${transfer.id}`)).body.reconcileByParty).toEqual({ status: false });
  }
});

test('a shared credit note shows the date and total of its bill', async () => {
  const { company, save, bill } = await openShop(backend);
  const { body: invoice } = await save('sales', bill(1000));
  const { body: note } = await save('credit', { ...bill(100), issueDate: '2026-05-09', refVoucherId: invoice.id });
  const { body: shares } = await company('POST', '~/vouchers/share', { voucherIds: [note.id], shareData: [ravi] });
  const customer = await signInToPartyApp('9876543210');
  const { billFinalAmount, issueDate } = invoice;
  expect((await customer('GET', `/share-statuses/voucher/share-status/${shares[0].id}`)).body).toMatchObject({
    refVoucher: { billFinalAmount, issueDate },
  });
});

test('the balance of an account is the same everywhere, even if some vouchers have been confirmed', async () => {
  const { company, save, bill, money, parties } = await openShop(backend);
  const [party] = parties;
  const { body: confirmed } = await save('sales', { ...bill(1000), issueDate: '2026-05-02' });
  await save('sestimation', { ...bill(290), issueDate: '2026-05-03' });
  await save('receipt', { ...money(party, [], 0, 100), issueDate: '2026-05-04' });
  await save('schallan', { ...bill(90), issueDate: '2026-05-05' });
  await company('POST', `~/accounts/${party.refAccountId}/statement/share`, { shareData: [ravi] });
  const customer = await signInToPartyApp('9876543210');
  const verdict = [{ voucherId: confirmed.id, reconcileDetail: { note: '', status: true } }];
  await customer('POST', '/contacts/vouchers/reconcile', verdict);

  const owed = confirmed.billFinalAmount + 317 - 100 + 107;
  const ofAccount = `~/accounts/${party.refAccountId}`;
  expect((await company('GET', `~/businesses/${party.id}/current-balance`)).body.currentBalance).toBe(owed);
  expect((await company('GET', `${ofAccount}/balance`)).body.currentBalance).toBe(owed);
  const listed = (await company('GET', '~/accounts')).body.find(({ id }: Reply['body']) => id === party.refAccountId);
  expect(listed.debitAmount - listed.creditAmount).toBe(owed);
  for (const [statementType, balances] of [
    ['all', [owed - 324, owed - 7, owed - 107, owed]],
    ['all-unreconciled', [owed - 7, owed - 107, owed]],
  ]) {
    const query = `${year}&statementType=${String(statementType)}&include=estimation,challan`;
    const { data } = (await company('GET', `${ofAccount}/statement/page/1?${query}`)).body;
    expect(data.closingBalanceSummary.balance).toBe(owed);
    expect(data.statement.map(({ balance }: Reply['body']) => balance)).toEqual(balances);
  }
  const [share] = (await company('GET', `${ofAccount}/statement/share-status`)).body;
  const { body: sent } = await customer('GET', `/share-statuses/party-statement/share-status/${share.id}?${year}`);
  expect(sent.closingBalance.balance).toBe(owed);
});

test('a shared statement has pages, and its balances continue from one to the next', async () => {
  const { company, save, money, parties } = await openShop(backend);
  const [party] = parties;
  await addContact(company, party, '9844444446');
  for (let count = 0; count < 21; count += 1) await save('receipt', money(party, [], 0, 10));
  const link = { shareData: [], generateLink: true };
  const { body: share } = await company('POST', `~/accounts/${party.refAccountId}/statement/share`, link);
  const reader = await signInToPartyApp('9844444446');
  const read = async (page: string) =>
    (await reader('GET', `/share-statuses/party-statement/share-status/${share.id}?${year}${page}`)).body;
  const pages = [await read(''), await read('&page=2')];
  const balances = pages.map(({ statement }) => statement.map(({ balance }: Reply['body']) => balance));
  expect(balances).toEqual([Array.from({ length: 20 }, (_, index) => 10 * (index + 1)), [210]]);
  for (const { closingBalance, totalPages } of pages) {
    expect([closingBalance.balance, closingBalance.credit, totalPages]).toEqual([210, 210, 2]);
  }
});

test('anyone with whom something is shared can sign in and read it, but nothing else', async () => {
  const { company, save, bill, parties, accounts, companyId } = await openShop(backend);
  const [party, vendor] = parties;
  const { body: meena } = await addContact(company, vendor, '9844444441');
  const { body: invoice } = await save('sales', bill(1000));
  const { body: secret } = await save('sales', bill(500));
  const readers = [
    { id: '', name: 'UNKNOWN', phone: '9844444440', email: '' },
    { id: meena.id, name: 'Meena', phone: '9844444441', email: '' },
  ];
  await company('POST', '~/vouchers/share', { voucherIds: [invoice.id], shareData: readers });
  await company('POST', `~/accounts/${accounts.cash.id}/statement/share`, { shareData: readers });
  const { body: links } = await company('POST', '~/vouchers/share', { voucherIds: [invoice.id], generateLink: true });

  for (const { phone } of readers) {
    const reader = await signInToPartyApp(phone);
    const { body: businesses } = await reader('GET', '/contacts/i-companies');
    const { party: entry } = businesses.find((one: Reply['body']) => one.unReadCount === 2);
    const path = `/contacts/i-companies/${companyId}/parties/${entry.id}/share-statuses`;
    const [statement, voucher] = (await reader('GET', path)).body;
    expect((await reader('GET', `/share-statuses/voucher/share-status/${voucher.id}`)).body).toMatchObject({
      id: invoice.id,
      party: { name: party.name },
    });
    // These readers can also open the voucher by its public link.
    expect((await reader('GET', `/share-statuses/voucher/share-status/${links[0].id}`)).status).toBe(200);
    const asked = `/share-statuses/party-statement/share-status/${statement.id}?${year}`;
    expect((await reader('GET', asked)).body).toMatchObject({ closingBalance: { balance: 0 }, statement: [] });
    expect((await reader('GET', `/vouchers/${secret.id}`)).status).toBe(403);
    // Only contacts of the customer can confirm the voucher.
    const verdict = [{ voucherId: invoice.id, reconcileDetail: { note: '', status: true } }];
    expect((await reader('POST', '/contacts/vouchers/reconcile', verdict)).status).toBe(403);
  }

  // Meena's number was wrong. What was shared with her now opens for the new number, and no longer for the old one.
  const former = await signInToPartyApp('9844444441');
  const corrected = { name: 'Meena', phone: '98444 44442' };
  await company('PUT', `~/businesses/${vendor.id}/contacts/${meena.id}`, corrected);
  const { body: readerList } = await company('GET', `~/vouchers/${invoice.id}/share-status`);
  expect(readerList.map((share: Reply['body']) => share.toContactDetail)).toContainEqual({
    ...readers[1],
    ...corrected,
  });
  const reader = await signInToPartyApp('9844444442');
  expect((await reader('GET', '/contacts/i-companies')).body).toMatchObject([{ unReadCount: 0 }, { unReadCount: 2 }]);
  const refusal = await backend.anyone('POST', '/contacts/sign-in-party-mobile', { phone: '9844444441' });
  expect(refusal.status).toBe(401);
  for (const path of ['/contacts/i-companies', `/share-statuses/voucher/share-status/${links[0].id}`]) {
    expect((await former('GET', path)).status).toBe(401);
  }

  // Whoever takes her place cannot read what she was sent about others.
  const successor = { name: 'Leela', phone: '98444 44443' };
  await company('PUT', `~/businesses/${vendor.id}/contacts/${meena.id}`, successor);
  expect((await reader('GET', `/vouchers/${invoice.id}`)).status).toBe(200);
  const later = await signInToPartyApp('9844444443');
  expect((await later('GET', `/vouchers/${invoice.id}`)).status).toBe(403);
  // Nor can she if it is sent to the former one's email address again, which is done by the contact's id.
  const { body: readersLeft } = await company('GET', `~/vouchers/${invoice.id}/share-status`);
  const contactIds = readersLeft.map((share: Reply['body']) => share.toContactDetail?.id);
  expect(contactIds).not.toContain(meena.id);
});

test('another person replaces a shared contact in one party only, with everything that was sent about this party', async () => {
  const { company, branchId, parties, save, bill, money } = await openShop(backend);
  const addParty = async (name: string, primaryContactData: object) => {
    const businessData = { name, relationType: 'customer', gstBusinessType: '', creditDays: 0 };
    const accountData = { isDebit: true, balance: 0, balanceDate: '2026-04-01' };
    const { body } = await company('POST', '~/business-profile', { businessData, accountData, primaryContactData });
    return (await company('GET', `~/businesses/${body.id}`)).body;
  };
  const ashas = await addParty('Asha Stores', { id: null, name: 'Asha', phone: '+91 98444 44471' });
  const asha = { id: ashas.primaryContactId, name: 'Asha', phone: '+91 98444 44471', email: '' };
  const belas = await addParty('Bela Boutique', { id: asha.id });
  const bills = [await save('sales', bill(500, ashas)), await save('sales', bill(700, belas))];
  // When it was sent, the receipt also named Asha's party. Now it names one that has nothing to do with her.
  const receiptOf = (...named: Reply['body'][]) => ({
    ...money(belas, [], 0, 50),
    accountList: named.map(({ name, refAccountId }) => ({ name, refAccountId, amount: 25 })),
  });
  const { body: receipt } = await save('receipt', receiptOf(ashas, belas));
  const voucherIds = [...bills.map(({ body }) => body.id), receipt.id];
  await company('POST', '~/vouchers/share', { voucherIds, shareData: [asha] });
  await company('PUT', `~/i-branches/${branchId}/vouchers/${receipt.id}/receipt`, receiptOf(belas, parties[1]));
  const shareData = [{ id: '', name: 'UNKNOWN', phone: '9844444471' }];
  await company('POST', `~/accounts/${belas.refAccountId}/statement/share`, { shareData });

  const path = `~/businesses/${belas.id}/contacts/${asha.id}`;
  const bela = { name: 'Bela', phone: '98444 44472' };
  // The form stores a new photo as soon as the user picks it.
  const profileImage = { name: 'bela.jpg', url: 'https://example.in/bela.jpg', fileType: 'image/jpeg' };
  await company('POST', `~/contacts/${asha.id}/image`, profileImage);
  // This user still sees the old name, which another phone has changed in both parties.
  await company('PUT', path, { name: 'Bela' });
  const replaces = [{ name: asha.name, phone: asha.phone }];
  const { body: saved } = await company('PUT', path, { ...bela, profileImage, replaces });
  // The first reply may have got lost.
  expect((await company('PUT', path, { ...bela, replaces })).body).toEqual(saved);
  // Another phone still shows Asha. Her new number must not become Bela's, whose bills she could read then.
  const corrected = { name: 'Asha Rao', phone: '98444 44473', replaces };
  expect((await company('PUT', path, corrected)).body.error.message).toBe(
    'This contact has been replaced by Bela meanwhile. Please open the party again',
  );
  const contactsOf = async (party: Reply['body']) => {
    const { body } = await company('GET', `~/party-profile/${party.id}`);
    return [body.primaryContactId, body.team];
  };
  expect(await contactsOf(ashas)).toEqual([asha.id, [{ ...asha, name: 'Bela' }]]);
  expect(await contactsOf(belas)).toMatchObject([saved.id, [{ ...bela, id: saved.id, profileImage }]]);

  const readBy = async (phone: string) => {
    const reader = await signInToPartyApp(phone);
    const { body: businesses } = await reader('GET', '/contacts/i-companies');
    const replies = await Promise.all(voucherIds.map((id) => reader('GET', `/vouchers/${id}`)));
    return [
      businesses.map(({ party, unReadCount }: Reply['body']) => [party.name, unReadCount]),
      replies.map(({ status }) => status),
    ];
  };
  expect(await readBy('9844444471')).toEqual([[['Asha Stores', 1]], [200, 403, 403]]);
  expect(await readBy('9844444472')).toEqual([[['Bela Boutique', 3]], [403, 200, 200]]);
});

test('vouchers sent to a typed number follow the only contact with this number, if they are about their party', async () => {
  const { company, save, bill, parties } = await openShop(backend);
  const [party, vendor] = parties;
  const typed = '9844444461';
  // Contacts of other companies do not count.
  const other = await openShop(backend);
  await addContact(other.company, other.parties[0], typed);
  const { body: meena } = await addContact(company, vendor, typed);
  const { body: leela } = await addContact(company, party, typed);
  const sent = [await save('purchase', bill(500, vendor)), await save('sales', bill(1000))].map(({ body }) => body.id);
  const shareData = [{ id: '', name: 'UNKNOWN', phone: typed }];
  await company('POST', '~/vouchers/share', { voucherIds: sent, shareData });
  const phonesAfter = async (owner: Reply['body'], contact: Reply['body'], phone: string) => {
    await company('PUT', `~/businesses/${owner.id}/contacts/${contact.id}`, { phone });
    const readers = await Promise.all(sent.map((id) => company('GET', `~/vouchers/${id}/share-status`)));
    return readers.map(({ body }) => body[0].toContactDetail.phone);
  };
  expect(await phonesAfter(party, leela, '9844444462')).toEqual([typed, typed]);
  expect(await phonesAfter(vendor, meena, '9844444463')).toEqual(['9844444463', typed]);
});

test('a link that nobody could open is refused, and so is a person without a mobile number', async () => {
  const { company, save, bill, parties, accounts } = await openShop(backend);
  const link = { shareData: [], generateLink: true };
  const { body: refused } = await company('POST', `~/accounts/${accounts.cash.id}/statement/share`, link);
  expect(refused.error.message).toContain('Nobody could open this link');
  expect((await company('GET', `~/accounts/${accounts.cash.id}/share-status/public/page/1`)).body.data).toEqual([]);
  expect((await company('POST', `~/accounts/${parties[0].refAccountId}/statement/share`, link)).status).toBe(200);

  const { body: invoice } = await save('sales', bill(1000));
  const request = { voucherIds: [invoice.id], shareData: [{ id: '', name: 'Asha', email: 'asha@example.in' }] };
  expect((await company('POST', '~/vouchers/share', request)).body.error.message).toContain(
    'Asha has no mobile number',
  );
  // Foreign numbers are refused, because their last ten digits may belong to somebody in India.
  const abroad = { ...request, shareData: [{ id: '', name: 'Asha', phone: '+65 9123 4567' }] };
  expect((await company('POST', '~/vouchers/share', abroad)).status).toBe(422);
  expect((await company('GET', `~/vouchers/${invoice.id}/share-status`)).body).toEqual([]);
});

test('opening the link to a voucher also marks it as read where it was shared by number', async () => {
  const { company, save, bill } = await openShop(backend);
  const { body: invoice } = await save('sales', bill(1000));
  const send = async (request: object) =>
    (await company('POST', '~/vouchers/share', { voucherIds: [invoice.id], ...request })).body[0];
  await send({ shareData: [{ ...ravi, phone: '9844444450' }] });
  const link = await send({ generateLink: true });
  const customer = await signInToPartyApp('9844444450');
  await customer('GET', `/share-statuses/voucher/share-status/${link.id}`);
  const later = await send({ generateLink: true });
  await customer('GET', `/share-statuses/voucher/share-status/${later.id}`);
  const unread = (await customer('GET', '/contacts/i-companies')).body.map((one: Reply['body']) => one.unReadCount);
  expect(unread).toEqual(unread.map(() => 0));
  expect((await company('GET', `~/vouchers/${invoice.id}/share-status`)).body).toMatchObject([
    { read: true, viewCount: 1 },
  ]);
  const { body: links } = await company('GET', `~/vouchers/${invoice.id}/share-status/public/page/1`);
  expect(links.data).toMatchObject([{ viewCount: 1 }, { viewCount: 1 }]);
  await company('DELETE', `~/vouchers/${invoice.id}`);
  expect((await customer('GET', `/vouchers/${invoice.id}`)).body.error.message).toBe('This voucher was not found');
});

test('a voucher saved with "Send Receipt" is shared with its party, and with the new one if the party changes', async () => {
  const { company, branchId, save, bill, parties } = await openShop(backend);
  const [, other] = parties;
  await company('PUT', `~/businesses/${other.id}/contacts/${other.primaryContactId}`, {
    name: 'Leela',
    phone: '9844444451',
  });
  const { body: quiet } = await save('sales', bill(500));
  const { body: invoice } = await save('sales', { ...bill(1000), notifyParty: true });
  const readersOf = async ({ id }: Reply['body']) =>
    (await company('GET', `~/vouchers/${id}/share-status`)).body.map((share: Reply['body']) => [
      share.toContactDetail.phone,
      share.accessEnabled,
    ]);
  expect([await readersOf(quiet), await readersOf(invoice)]).toEqual([[], [['9876543210', true]]]);

  const correct = (changes: object) => company('PUT', `~/i-branches/${branchId}/vouchers/${invoice.id}/sales`, changes);
  const [share] = (await company('GET', `~/vouchers/${invoice.id}/share-status`)).body;
  await company('PUT', `~/status/${share.id}/access`, { accessEnabled: false });
  await correct({ narration: 'Corrected' });
  expect(await readersOf(invoice)).toEqual([['9876543210', false]]);
  await correct({ party: bill(1000, other).party });
  expect(await readersOf(invoice)).toEqual([['9844444451', true]]);
  await company('PUT', `~/businesses/${other.id}/contacts/${other.primaryContactId}`, { name: 'Leela', phone: '' });
  const { body: refused } = await save('sales', { ...bill(10, other), notifyParty: true });
  expect(refused.error.message).toMatch(/^This party has no mobile number/);
});

test('a receipt names its party to everybody it was sent to, until it is moved to another party', async () => {
  const { company, branchId, save, money, parties, accounts } = await openShop(backend);
  const [party, other] = parties;
  const { body: receipt } = await save('receipt', money(party, [], 0, 50));
  const shareData = [ravi, { id: '', name: 'UNKNOWN', phone: '9844444446' }];
  await company('POST', '~/vouchers/share', { voucherIds: [receipt.id], shareData });
  const [customer, hisAccountant] = [await signInToPartyApp(ravi.phone), await signInToPartyApp('9844444446')];
  const names = async (reader: typeof customer) =>
    (await reader('GET', `/vouchers/${receipt.id}`)).body.accountList?.map(({ name }: Reply['body']) => name);
  expect([await names(customer), await names(hisAccountant)]).toEqual([
    [party.name, party.name],
    [party.name, party.name],
  ]);
  await company('PUT', `~/businesses/${other.id}/contacts/${other.primaryContactId}`, {
    name: 'Leela',
    phone: '9844444447',
  });
  const correct = (changes: object) =>
    company('PUT', `~/i-branches/${branchId}/vouchers/${receipt.id}/receipt`, changes);
  const shared = parties.map(({ name, refAccountId }) => ({ name, refAccountId, amount: 25 }));
  await correct({ accountList: shared });
  expect(await names(hisAccountant)).toEqual([party.name, 'Another party']);
  await correct(money(other, [], 0, 50));
  expect([await names(customer), await names(hisAccountant)]).toEqual([undefined, undefined]);

  // A receipt that had no party when it was sent does not name the party that it gets later.
  await correct({ accountList: [{ name: 'Freight', refAccountId: accounts.freight.id, amount: 50 }] });
  await company('POST', '~/vouchers/share', { voucherIds: [receipt.id], shareData });
  await correct(money(other, [], 0, 50));
  expect(await names(hisAccountant)).toEqual(['Another party', 'Another party']);
});

test('if a sent bill moves to another business of the customer, only the contacts of that business keep access', async () => {
  const { company, branchId, save, bill, parties } = await openShop(backend);
  const [former, other] = parties; // Ravi is a contact of both.
  const { body: invoice } = await save('sales', bill(1000));
  const shareData = [
    { ...ravi, id: former.primaryContactId },
    { id: '', name: 'UNKNOWN', phone: '9844444448' },
  ];
  await company('POST', '~/vouchers/share', { voucherIds: [invoice.id], shareData });
  const customer = await signInToPartyApp(ravi.phone);
  await customer('GET', `/vouchers/${invoice.id}`);
  await company('PUT', `~/i-branches/${branchId}/vouchers/${invoice.id}/sales`, bill(1000, other));
  const successor = { name: 'Leela', phone: '9844444449' };
  await company('PUT', `~/businesses/${former.id}/contacts/${former.primaryContactId}`, successor);
  const { body: shares } = await company('GET', `~/vouchers/${invoice.id}/share-status`);
  // The bill counts as unread, so that the party app announces it under the other business.
  expect(shares).toMatchObject([{ toContactDetail: { phone: ravi.phone }, read: false }]);
  expect((await customer('GET', `/vouchers/${invoice.id}`)).body.party.name).toBe(other.name);
});

test('sending the same share again reopens access that has been switched off', async () => {
  const { company, save, bill } = await openShop(backend);
  const { body: invoice } = await save('sales', bill(1000));
  const request = { voucherIds: [invoice.id], shareData: [{ id: '', name: 'UNKNOWN', phone: '9844444445' }] };
  const { body: shares } = await company('POST', '~/vouchers/share', request);
  const reader = await signInToPartyApp('9844444445');
  const unread = async () => (await reader('GET', '/contacts/i-companies')).body[0].unReadCount;
  expect(await unread()).toBe(1);
  await company('PUT', `~/status/${shares[0].id}/access`, { accessEnabled: false });
  expect(await unread()).toBe(0);
  await company('POST', '~/vouchers/share', request);
  expect(await unread()).toBe(1);
  expect((await reader('GET', `/share-statuses/voucher/share-status/${shares[0].id}`)).status).toBe(200);
});

test('a person reached by message and by email is listed once, but colleagues with the same email separately', async () => {
  const { company, save, bill, parties } = await openShop(backend);
  const {
    body: { id },
  } = await addContact(company, parties[0], '9811111112');
  const name = 'Meena';
  const { body: invoice } = await save('sales', bill(1000));
  const send = (recipient: object) =>
    company('POST', '~/vouchers/share', { voucherIds: [invoice.id], shareData: [recipient] });
  await send({ id: '', name: 'UNKNOWN', phone: '9811111112' });
  await send({ id, name, email: 'meena@example.in' });
  await send({ id: '', name: 'Asha', phone: '9811111113', email: 'meena@example.in' });
  const { body: shares } = await company('GET', `~/vouchers/${invoice.id}/share-status`);
  expect(shares.map(({ toContactDetail }: Reply['body']) => toContactDetail)).toEqual(
    expect.arrayContaining([
      { id, name, phone: '9811111112', email: 'meena@example.in' },
      { id: '', name: 'Asha', phone: '9811111113', email: 'meena@example.in' },
    ]),
  );
  expect(shares).toHaveLength(2);
});

test('a journal does not show a customer the other parties in it', async () => {
  const { company, save, parties } = await openShop(backend);
  const [party, other] = parties;
  await addContact(company, party, '9811111114');
  const { body: journal } = await save('journal', {
    issueDate: '2026-05-04',
    accountList: [
      { refAccountId: party.refAccountId, name: 'Hers', debitAmount: 70 },
      { refAccountId: other.refAccountId, name: 'Secret Traders', description: 'Gone broke', creditAmount: 70 },
    ],
  });
  const { body: link } = await company('POST', `~/accounts/${party.refAccountId}/statement/share`, {
    shareData: [],
    generateLink: true,
  });
  const customer = await signInToPartyApp('9811111114');
  const { body: statement } = await customer('GET', `/share-statuses/party-statement/share-status/${link.id}?${year}`);
  expect(statement.statement).toMatchObject([{ _id: journal.id, debit: 70 }]);
  const { body: seen } = await customer('GET', `/vouchers/${journal.id}`);
  expect(seen.accountList).toMatchObject([{ name: 'Hers' }, { name: 'Another party', creditAmount: 70 }]);
  for (const secret of ['Secret Traders', 'Gone broke', other.name, other.refAccountId]) {
    expect(JSON.stringify([statement, seen])).not.toContain(secret);
  }
});

test('a link opens for contacts of the party but not for strangers, and a statement opens its vouchers', async () => {
  const { company, companyId, save, bill, parties } = await openShop(backend);
  const [party, vendor] = parties;
  await addContact(company, party, '9811111111');
  await addContact(company, vendor, '9822222222');
  const { body: invoice } = await save('sales', bill(1000));
  const { body: link } = await company('POST', `~/accounts/${party.refAccountId}/statement/share`, {
    shareData: [],
    generateLink: true,
  });
  expect(link.message).toContain(link.url);
  expect(link.url).toMatch(/\/view\/shared-party-statement\/[a-z0-9]+$/);

  const path = `/share-statuses/party-statement/share-status/${link.id}?${year}`;
  const customer = await signInToPartyApp('9811111111');
  const listed = async () =>
    (await customer('GET', `/contacts/i-companies/${companyId}/parties/${party.id}/share-statuses`)).body;
  expect(await listed()).toEqual([]);
  const { body } = await customer('GET', path);
  // After opening the link once, the customer also finds the statement in the list.
  expect(await listed()).toMatchObject([{ id: link.id, contentType: 'PartyStatement' }]);
  expect(body).toMatchObject({
    business: { name: 'Rao Textiles', party: { id: party.id } },
    closingBalance: { balance: invoice.billFinalAmount, isBalanceDebit: true },
    statement: [{ _id: invoice.id }],
  });
  expect((await customer('GET', `/vouchers/${invoice.id}`)).status).toBe(200);

  const stranger = await signInToPartyApp('9822222222');
  expect((await stranger('GET', path)).status).toBe(403);
  expect((await stranger('GET', `/vouchers/${invoice.id}`)).status).toBe(403);
});

test('the newest link is listed last, and closing it closes all others', async () => {
  const { company, save, bill, parties } = await openShop(backend);
  const { body: invoice } = await save('sales', bill(1000));
  const askForLink = () =>
    company('POST', `~/vouchers/share?accountId=${parties[0].refAccountId}`, {
      voucherIds: [invoice.id],
      shareData: [],
      generateLink: true,
    });
  for (let count = 0; count < 20; count += 1) await askForLink();
  const newest = (await askForLink()).body[0];
  const path = `~/vouchers/${invoice.id}/share-status/public/page`;
  expect((await company('GET', `${path}/1`)).body).toMatchObject({ totalPages: 2, totalDataCount: 21 });
  expect((await company('GET', `${path}/2`)).body.data).toMatchObject([{ id: newest.id, url: newest.url }]);
  expect((await company('GET', `~/vouchers/${invoice.id}/share-status`)).body).toEqual([]);
  await company('PUT', `~/status/${newest.id}/access`, { accessEnabled: false });
  const { body: links } = await company('GET', `${path}/1`);
  expect(links.data.filter(({ accessEnabled }: Reply['body']) => accessEnabled)).toEqual([]);
});

test('a catalogue can be created, changed, renamed and deleted, but not by another company', async () => {
  const { company, item, group, branchId } = await openShop(backend);
  const { body: other } = await company('POST', '~/items', { name: 'Kurta', itemGroupId: group.id, unit: 'pcs' });
  const settings = {
    unitSellWholeSalePrice: false,
    unitSellRetailPrice: true,
    variantView: false,
    comments: true,
    rateCode: false,
  };
  const chosen = { type: 'item', id: [item.id] };
  const { body: catalogue } = await company('POST', '~/conversation-channels/public', {
    ...chosen,
    iBranchId: branchId,
    name: 'Summer',
    settings,
  });
  expect(catalogue).toMatchObject({ settings, filterData: [{ modelId: item.id, name: 'Shirt' }] });
  const itemsOf = async (send = company) =>
    (await send('GET', `/share-statuses/conversations/${catalogue.sharedUrlKey}/model/page/1`)).body;

  await company('POST', `~/shared-items/${catalogue.id}/add`, { type: 'item', id: [item.id, other.id] });
  expect(await itemsOf()).toMatchObject({ totalDataCount: 2, data: [{ name: 'Shirt' }, { name: 'Kurta' }] });
  await company('DELETE', `~/shared-items/${catalogue.id}/remove`, { itemIds: [item.id] });
  expect(await itemsOf()).toMatchObject({ totalDataCount: 1, data: [{ name: 'Kurta' }] });

  await company('PUT', `~/share-statuses/${catalogue.id}/rename`, { name: 'Monsoon' });
  await company('PUT', `~/conversation-channels/${catalogue.id}`, { settings: { ...settings, comments: false } });
  const find = async (text: string) =>
    (await company('GET', `~/items/share-status/public/page/1?searchBy=name&searchString=${text}`)).body;
  expect(await find('summer')).toMatchObject({ totalDataCount: 0, data: [] });
  expect(await find('monS')).toMatchObject({ data: [{ name: 'Monsoon', settings: { comments: false } }] });

  const stranger = await backend.openCompany();
  expect((await itemsOf(stranger.company)).error.statusCode).toBe(404);
  expect((await stranger.company('DELETE', `~/share-statuses/${catalogue.id}`)).status).toBe(404);
  await company('DELETE', `~/share-statuses/${catalogue.id}`);
  expect((await find('')).data).toEqual([]);
});

test('items shared with a contact become messages in their conversation', async () => {
  const { company, item, group, parties } = await openShop(backend);
  const { body: contact } = await addContact(company, parties[0], '9833333333');
  const channel = `~/conversation-channels/${contact.id}`;
  expect((await company('GET', `${channel}?page=1`)).body).toEqual([]);
  const { body: other } = await company('POST', '~/items', { name: 'Kurta', itemGroupId: group.id, unit: 'pcs' });
  const { body: both } = await company('POST', channel, { type: 'item', id: [item.id, other.id] });
  expect(both.toContactDetail.name).toBe('Meena');
  const { body: sent } = await company('POST', channel, { type: 'ITEM', id: item.id, text: 'New in' });
  expect(sent).toMatchObject({ contentType: 'ITEM', text: 'New in', filterData: { modelId: item.id, name: 'Shirt' } });
  const { body: messages } = await company('GET', `~/conversation-channels/${sent.channelId}?page=1`);
  expect(messages.map(({ text, filterData }: Reply['body']) => [text, filterData.name])).toEqual([
    ['', 'Shirt'],
    ['', 'Kurta'],
    ['New in', 'Shirt'],
  ]);
  // Items shared with a contact do not become a public catalogue.
  expect((await company('GET', '~/items/share-status/public/page/1')).body.data).toEqual([]);
});

test('the link to a catalogue shows what the company has chosen, and says when it has been switched off', async () => {
  const { company, group, branchId } = await openShop(backend);
  const attributeConfig: string[] = [];
  const itemAttributes: string[] = [];
  for (const [name, value] of [
    ['Colour', 'Red'],
    ['Size', 'XL'],
  ]) {
    const { id } = (await company('POST', '~/item-attributes', { name })).body;
    attributeConfig.push(id);
    const path = `~/item-attributes/${id}/item-attribute-values`;
    itemAttributes.push((await company('POST', path, { name: value })).body.id);
  }
  const { body: item } = await company('POST', '~/items', {
    attributeConfig,
    itemAttributes,
    images: [{ name: 'front', url: '/files/front', fileType: 'image/png' }],
    name: '<b>Kurta</b>',
    itemGroupId: group.id,
    unit: 'pcs',
    unitSellRetailPrice: 1250,
    unitSellWholeSalePrice: 990,
  });
  const { body: catalogue } = await company('POST', '~/conversation-channels/public', {
    type: 'item',
    id: [item.id],
    iBranchId: branchId,
    name: '',
    settings: { unitSellRetailPrice: true, variantView: true },
  });
  const open = (url = catalogue.url) => backend.server.inject({ url: new URL(url).pathname });
  const { body } = await open();
  expect(body).toContain('&lt;b&gt;Kurta&lt;/b&gt;');
  expect(body).toContain('1,250.00 / pcs + 5% GST');
  expect(body).toContain('Red, XL');
  expect(body).toContain('src="/files/front"');
  expect(body).not.toContain('990');
  await company('PUT', `~/i-branches/${branchId}`, { gstBusinessType: 'composite' });
  expect((await open()).body).not.toContain('GST');

  await company('PUT', `~/status/${catalogue.id}/access`, { accessEnabled: false });
  expect(await open()).toMatchObject({ statusCode: 403, body: expect.stringContaining('has been switched off') });
  expect((await open('http://x/view/catalogue/constructor')).statusCode).toBe(404);
});

test('a long catalogue is shown in pages', async () => {
  const { company, group, branchId } = await openShop(backend);
  const id: number[] = [];
  for (let number = 1; number <= 101; number += 1) {
    const item = { name: `Kurta ${number}.`, itemGroupId: group.id, unit: 'pcs' };
    id.push((await company('POST', '~/items', item)).body.id);
  }
  const catalogue = { type: 'item', id, iBranchId: branchId, name: '', settings: {} };
  const { url } = (await company('POST', '~/conversation-channels/public', catalogue)).body;
  const open = async (query = '') => (await backend.server.inject({ url: new URL(url).pathname + query })).body;
  const [, next] = /href="([^"]+)">More items/.exec(await open())!;
  expect(await open()).not.toContain('Kurta 101.');
  expect(await open(next)).toContain('Kurta 101.');
  expect(await open(next)).not.toContain('More items');
});
