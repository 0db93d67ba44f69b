import { bookTaxAsCost, normaliseStates } from './repairs';

/**
 * The first step creates the tables of the first release. Each later step is a change since then. Every step is applied
 * once to each data folder, and is a function if SQL alone cannot convert the rows. To see a table as it is now, run
 * `sqlite3 data/pavora.db '.schema vouchers'`.
 *
 * Money is stored in whole paise, and times as ISO texts in UTC, which sort by time. Values that are searched, sorted,
 * joined or summed have a column of their own. The rest of a record is stored as it was sent, as JSON text in one
 * column.
 */
export const schema: readonly (string | typeof normaliseStates)[] = [
  `
  -- Users and sign-in

  CREATE TABLE users (
    id TEXT PRIMARY KEY,
    phone TEXT NOT NULL UNIQUE,
    name TEXT NOT NULL DEFAULT '',
    referralCode TEXT NOT NULL UNIQUE,
    referredBy TEXT REFERENCES users,
    createdAt TEXT NOT NULL
  ) STRICT;
  CREATE INDEX usersByReferrer ON users (referredBy);

  -- How often something was tried lately, such as a company password, and who succeeded: see wrongTries.ts
  CREATE TABLE wrongTries (
    subject TEXT PRIMARY KEY,
    tries INTEGER NOT NULL,
    since TEXT NOT NULL
  ) STRICT;

  -- kind: "user", "company", "search", "party", or "join" for a link that lets the user join the company
  -- signIn: the token that was used to get this one, which ends with it: the user's for a company token, and the
  -- company's for the key of its item search
  CREATE TABLE accessTokens (
    hash TEXT PRIMARY KEY,
    kind TEXT NOT NULL,
    userId TEXT REFERENCES users,
    companyId TEXT REFERENCES companies,
    phone TEXT,
    issuedAt TEXT NOT NULL,
    signIn TEXT REFERENCES accessTokens ON DELETE CASCADE,
    usedAt TEXT NOT NULL DEFAULT ''
  ) STRICT;
  CREATE INDEX accessTokensByMember ON accessTokens (userId, companyId);
  CREATE INDEX accessTokensBySignIn ON accessTokens (signIn);

  -- Requests that must not be carried out twice, by idempotency key: see idempotency.ts
  CREATE TABLE lastAnswers (request TEXT PRIMARY KEY, answeredAt INTEGER NOT NULL, reply TEXT NOT NULL) STRICT;
  CREATE INDEX lastAnswersByTime ON lastAnswers (answeredAt);

  -- Companies

  -- searchKey: a secret from which the names of the company's files are derived, so that nobody can guess them
  CREATE TABLE companies (
    id TEXT PRIMARY KEY,
    name TEXT NOT NULL,
    printName TEXT NOT NULL,
    industry TEXT NOT NULL,
    pancard TEXT NOT NULL,
    legalType TEXT NOT NULL,
    primaryBranchId TEXT,
    storeName TEXT UNIQUE COLLATE NOCASE,
    storeOpen INTEGER NOT NULL DEFAULT 0,
    searchKey TEXT NOT NULL UNIQUE,
    createdAt TEXT NOT NULL
  ) STRICT;

  -- The users of a company, each with a password, a status ("active", "pending-join-approval") and settings
  CREATE TABLE memberships (
    id TEXT PRIMARY KEY,
    userId TEXT NOT NULL REFERENCES users,
    companyId TEXT NOT NULL REFERENCES companies,
    status TEXT NOT NULL,
    passwordHash TEXT,
    yearStart TEXT NOT NULL,
    yearEnd TEXT NOT NULL,
    createdAt TEXT NOT NULL,
    UNIQUE (userId, companyId)
  ) STRICT;
  CREATE INDEX membershipsByCompany ON memberships (companyId);

  CREATE TABLE branches (
    id TEXT PRIMARY KEY,
    companyId TEXT NOT NULL REFERENCES companies,
    name TEXT NOT NULL,
    gstBusinessType TEXT NOT NULL,
    gstin TEXT NOT NULL,
    address TEXT NOT NULL,
    city TEXT NOT NULL,
    state TEXT NOT NULL,
    country TEXT NOT NULL,
    pincode TEXT NOT NULL,
    lat REAL NOT NULL,
    lng REAL NOT NULL,
    deletedAt TEXT,
    createdAt TEXT NOT NULL
  ) STRICT;
  CREATE INDEX branchesByCompany ON branches (companyId);
  CREATE INDEX branchesByGstin ON branches (gstin);

  -- The address of a branch before it moved to another state, for the letterhead of the vouchers written there
  CREATE TABLE formerAddresses (
    branchId TEXT NOT NULL REFERENCES branches ON DELETE CASCADE,
    state TEXT NOT NULL,
    address TEXT NOT NULL,
    city TEXT NOT NULL,
    pincode TEXT NOT NULL,
    gstin TEXT NOT NULL,
    PRIMARY KEY (branchId, state)
  ) STRICT;
  CREATE TRIGGER branchLeft AFTER UPDATE OF state ON branches WHEN OLD.state NOT IN (NEW.state, '') BEGIN
    INSERT OR REPLACE INTO formerAddresses (branchId, state, address, city, pincode, gstin)
      VALUES (OLD.id, OLD.state, OLD.address, OLD.city, OLD.pincode, OLD.gstin);
  END;

  -- Files and pictures

  CREATE TABLE files (
    name TEXT PRIMARY KEY,
    contentType TEXT NOT NULL,
    createdAt TEXT NOT NULL
  ) STRICT;

  CREATE TABLE uploads (
    tokenHash TEXT PRIMARY KEY,
    fileName TEXT NOT NULL,
    contentType TEXT NOT NULL,
    expiresAt TEXT NOT NULL
  ) STRICT;

  -- ownerType: "company", "party", "contact" or "item"; the newest picture of an owner is the one shown
  CREATE TABLE pictures (
    id TEXT PRIMARY KEY,
    companyId TEXT NOT NULL REFERENCES companies,
    ownerType TEXT NOT NULL,
    ownerId TEXT NOT NULL,
    name TEXT NOT NULL,
    url TEXT NOT NULL,
    fileType TEXT NOT NULL,
    createdAt TEXT NOT NULL
  ) STRICT;
  CREATE INDEX picturesByOwner ON pictures (ownerType, ownerId);

  -- Ledger accounts

  -- type: the last segment of the path, by which the app requests the accounts of a group
  CREATE TABLE accountGroups (
    id TEXT PRIMARY KEY,
    companyId TEXT NOT NULL REFERENCES companies,
    name TEXT NOT NULL,
    path TEXT NOT NULL,
    type TEXT NOT NULL,
    UNIQUE (companyId, path)
  ) STRICT;

  -- balance: the opening balance as typed, on the side isDebit names. role: "gst" for the account that takes the tax
  CREATE TABLE accounts (
    id TEXT PRIMARY KEY,
    companyId TEXT NOT NULL REFERENCES companies,
    groupId TEXT NOT NULL REFERENCES accountGroups,
    partyId TEXT UNIQUE REFERENCES parties ON DELETE CASCADE,
    role TEXT,
    name TEXT NOT NULL,
    aliasName TEXT NOT NULL,
    description TEXT NOT NULL,
    isDefault INTEGER NOT NULL,
    isDebit INTEGER NOT NULL,
    balance INTEGER NOT NULL,
    balanceDate TEXT NOT NULL,
    openingDebit INTEGER GENERATED ALWAYS AS (CASE WHEN isDebit THEN balance ELSE -balance END),
    createdAt TEXT NOT NULL,
    UNIQUE (companyId, role)
  ) STRICT;
  CREATE INDEX accountsInOrder ON accounts (companyId, isDefault DESC, name COLLATE NOCASE);
  CREATE INDEX accountsByGroup ON accounts (companyId, groupId);

  -- Bank accounts of the company itself (no partyId) and of its parties
  CREATE TABLE bankAccounts (
    id TEXT PRIMARY KEY,
    companyId TEXT NOT NULL REFERENCES companies,
    partyId TEXT REFERENCES parties ON DELETE CASCADE,
    accountName TEXT NOT NULL,
    accountNumber TEXT NOT NULL,
    bankName TEXT NOT NULL,
    branch TEXT NOT NULL,
    ifscCode TEXT NOT NULL
  ) STRICT;
  CREATE INDEX bankAccountsByOwner ON bankAccounts (companyId, partyId);

  -- Parties and contacts

  CREATE TABLE parties (
    id TEXT PRIMARY KEY,
    companyId TEXT NOT NULL REFERENCES companies,
    name TEXT NOT NULL,
    aliasName TEXT NOT NULL,
    code TEXT NOT NULL,
    relationType TEXT NOT NULL,
    gstBusinessType TEXT NOT NULL,
    gstin TEXT NOT NULL,
    pancard TEXT NOT NULL,
    industry TEXT NOT NULL,
    address TEXT NOT NULL,
    city TEXT NOT NULL,
    state TEXT NOT NULL,
    country TEXT NOT NULL,
    pincode TEXT NOT NULL,
    lat REAL NOT NULL,
    lng REAL NOT NULL,
    creditDays INTEGER NOT NULL,
    primaryContactId TEXT REFERENCES contacts ON DELETE SET NULL,
    createdAt TEXT NOT NULL,
    updatedAt TEXT NOT NULL
  ) STRICT;
  CREATE INDEX partiesByName ON parties (companyId, name COLLATE NOCASE);

  -- phoneKey: the last ten digits, by which a person is recognised however the number was written
  CREATE TABLE contacts (
    id TEXT PRIMARY KEY,
    companyId TEXT NOT NULL REFERENCES companies,
    name TEXT NOT NULL,
    phone TEXT NOT NULL,
    phoneKey TEXT NOT NULL,
    email TEXT NOT NULL,
    createdAt TEXT NOT NULL
  ) STRICT;
  CREATE INDEX contactsByName ON contacts (companyId, name COLLATE NOCASE);
  CREATE INDEX contactsByPhone ON contacts (phoneKey);

  CREATE TABLE partyContacts (
    partyId TEXT NOT NULL REFERENCES parties ON DELETE CASCADE,
    contactId TEXT NOT NULL REFERENCES contacts ON DELETE CASCADE,
    PRIMARY KEY (partyId, contactId)
  ) STRICT;
  CREATE INDEX partyContactsByContact ON partyContacts (contactId);

  CREATE TABLE shippingAddresses (
    id TEXT PRIMARY KEY,
    partyId TEXT NOT NULL REFERENCES parties ON DELETE CASCADE,
    name TEXT NOT NULL,
    address TEXT NOT NULL,
    pincode TEXT NOT NULL,
    city TEXT NOT NULL,
    state TEXT NOT NULL,
    lat REAL NOT NULL,
    lng REAL NOT NULL
  ) STRICT;
  CREATE INDEX shippingAddressesByParty ON shippingAddresses (partyId);

  -- discountValue as it was sent: a JSON number or text
  CREATE TABLE salesDiscounts (
    id TEXT PRIMARY KEY,
    partyId TEXT NOT NULL REFERENCES parties ON DELETE CASCADE,
    itemGroupId TEXT NOT NULL REFERENCES itemGroups ON DELETE CASCADE,
    discountValue TEXT NOT NULL,
    discountUnit TEXT NOT NULL,
    useWholesalePrice INTEGER NOT NULL,
    UNIQUE (partyId, itemGroupId)
  ) STRICT;

  CREATE TABLE transporters (
    partyId TEXT NOT NULL REFERENCES parties ON DELETE CASCADE,
    transporterId TEXT NOT NULL REFERENCES parties ON DELETE CASCADE,
    name TEXT NOT NULL,
    PRIMARY KEY (partyId, transporterId)
  ) STRICT;

  CREATE TABLE internalNotes (
    id TEXT PRIMARY KEY,
    companyId TEXT NOT NULL REFERENCES companies,
    partyId TEXT NOT NULL REFERENCES parties ON DELETE CASCADE,
    userId TEXT NOT NULL REFERENCES users,
    comment TEXT NOT NULL,
    createdAt TEXT NOT NULL,
    updatedAt TEXT NOT NULL
  ) STRICT;
  CREATE INDEX internalNotesByParty ON internalNotes (partyId, createdAt);

  -- Items

  -- record: description, code settings, attribute order, round-off ranges, rate code and markups, as sent
  CREATE TABLE itemGroups (
    id TEXT PRIMARY KEY,
    companyId TEXT NOT NULL REFERENCES companies,
    name TEXT NOT NULL,
    code TEXT NOT NULL,
    hsn TEXT NOT NULL,
    taxPercentage REAL NOT NULL,
    isBasicGroup INTEGER NOT NULL,
    record TEXT NOT NULL,
    createdAt TEXT NOT NULL
  ) STRICT;
  CREATE INDEX itemGroupsByCompany ON itemGroups (companyId, name COLLATE NOCASE);

  CREATE TABLE itemCollections (
    id TEXT PRIMARY KEY,
    companyId TEXT NOT NULL REFERENCES companies,
    name TEXT NOT NULL
  ) STRICT;
  CREATE INDEX itemCollectionsByCompany ON itemCollections (companyId);

  CREATE TABLE itemAttributes (
    id TEXT PRIMARY KEY,
    companyId TEXT NOT NULL REFERENCES companies,
    name TEXT NOT NULL,
    createdAt TEXT NOT NULL
  ) STRICT;
  CREATE INDEX itemAttributesByCompany ON itemAttributes (companyId);

  CREATE TABLE itemAttributeValues (
    id TEXT PRIMARY KEY,
    attributeId TEXT NOT NULL REFERENCES itemAttributes ON DELETE CASCADE,
    name TEXT NOT NULL,
    code TEXT NOT NULL,
    autoGenerateCode INTEGER NOT NULL,
    description TEXT NOT NULL
  ) STRICT;
  CREATE INDEX itemAttributeValuesByAttribute ON itemAttributeValues (attributeId);

  CREATE TABLE itemLabels (
    id TEXT PRIMARY KEY,
    companyId TEXT NOT NULL REFERENCES companies,
    name TEXT NOT NULL,
    bgColor TEXT NOT NULL
  ) STRICT;
  CREATE INDEX itemLabelsByCompany ON itemLabels (companyId);

  -- record: prices, markups, adjustments, rate code, opening stock and description, as sent
  CREATE TABLE items (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    companyId TEXT NOT NULL REFERENCES companies,
    itemGroupId TEXT NOT NULL REFERENCES itemGroups,
    itemCollectionId TEXT REFERENCES itemCollections ON DELETE SET NULL,
    partyId TEXT REFERENCES parties ON DELETE SET NULL,
    partyDesignCode TEXT NOT NULL,
    name TEXT NOT NULL,
    itemCode TEXT NOT NULL,
    numericSkuBarcode INTEGER GENERATED ALWAYS AS (id + 1000000000),
    isBasicType INTEGER NOT NULL,
    eShopVisibility INTEGER NOT NULL,
    record TEXT NOT NULL,
    createdAt TEXT NOT NULL,
    deletedAt TEXT
  ) STRICT;
  CREATE INDEX itemsByCompany ON items (companyId, createdAt);
  CREATE INDEX itemsByGroup ON items (itemGroupId);
  CREATE INDEX itemsByParty ON items (partyId);

  -- The values of an item, in the order of its attributes; a gap has no value
  CREATE TABLE itemValues (
    itemId INTEGER NOT NULL REFERENCES items ON DELETE CASCADE,
    position INTEGER NOT NULL,
    attributeId TEXT NOT NULL REFERENCES itemAttributes,
    valueId TEXT REFERENCES itemAttributeValues,
    PRIMARY KEY (itemId, position)
  ) STRICT;
  CREATE INDEX itemValuesByValue ON itemValues (valueId);

  CREATE TABLE labelledItems (
    itemId INTEGER NOT NULL REFERENCES items ON DELETE CASCADE,
    labelId TEXT NOT NULL REFERENCES itemLabels ON DELETE CASCADE,
    PRIMARY KEY (itemId, labelId)
  ) STRICT;
  CREATE INDEX labelledItemsByLabel ON labelledItems (labelId);

  CREATE TABLE openingStock (
    itemId INTEGER NOT NULL REFERENCES items ON DELETE CASCADE,
    branchId TEXT NOT NULL REFERENCES branches,
    quantity REAL NOT NULL,
    amount INTEGER NOT NULL,
    PRIMARY KEY (itemId, branchId)
  ) STRICT;

  -- Vouchers and their postings

  -- Numbers count up per company and type. The number of a deleted voucher is never used again
  CREATE TABLE voucherNumbers (
    companyId TEXT NOT NULL REFERENCES companies,
    type TEXT NOT NULL,
    last INTEGER NOT NULL,
    PRIMARY KEY (companyId, type)
  ) STRICT;

  -- record: the body of the voucher as it was sent
  -- convertedTo: the voucher that an estimation or challan was converted to. The original then no longer counts
  -- debit, credit: the total, on the side of the second leg, which represents the voucher in the day book
  -- branchState, branchGstBusinessType: those of the branch when the voucher was written, for its tax, PDF and corrections
  CREATE TABLE vouchers (
    id TEXT PRIMARY KEY,
    companyId TEXT NOT NULL REFERENCES companies,
    branchId TEXT NOT NULL REFERENCES branches,
    type TEXT NOT NULL,
    subType TEXT NOT NULL,
    number INTEGER NOT NULL,
    voucherNo TEXT NOT NULL,
    issueDate TEXT NOT NULL,
    initialIssueDate TEXT NOT NULL,
    partyId TEXT REFERENCES parties,
    partyName TEXT NOT NULL,
    status TEXT,
    total INTEGER NOT NULL,
    paid INTEGER NOT NULL,
    due INTEGER NOT NULL,
    readLocked INTEGER NOT NULL DEFAULT 0,
    updateLocked INTEGER NOT NULL DEFAULT 0,
    reconciled INTEGER,
    preparedBy TEXT NOT NULL REFERENCES users,
    payloadId TEXT,
    convertedTo TEXT REFERENCES vouchers ON DELETE SET NULL,
    record TEXT NOT NULL,
    createdAt TEXT NOT NULL,
    countsAs TEXT AS (iif(convertedTo IS NULL, type, 'converted')),
    debit INTEGER NOT NULL DEFAULT 0,
    credit INTEGER NOT NULL DEFAULT 0,
    branchState TEXT NOT NULL DEFAULT '',
    branchGstBusinessType TEXT NOT NULL DEFAULT '',
    UNIQUE (companyId, type, number),
    UNIQUE (companyId, payloadId)
  ) STRICT;
  -- Every column that lists filter or sort by, and the total, which the sums of each type need
  CREATE INDEX vouchersInLists ON vouchers
    (companyId, type, issueDate, createdAt, total, branchId, partyId, preparedBy, status, readLocked, updateLocked);
  CREATE INDEX vouchersByDate ON vouchers (companyId, issueDate, createdAt, countsAs, type, total, debit, credit);
  CREATE INDEX vouchersByParty ON vouchers (partyId, type, issueDate, createdAt, status, total, companyId);
  CREATE INDEX vouchersByConversion ON vouchers (convertedTo);
  CREATE INDEX openVouchers ON vouchers (partyId, issueDate, createdAt) WHERE due > 0;
  CREATE INDEX notesByInvoice ON vouchers (record ->> 'refVoucherId') WHERE type IN ('credit_note', 'debit_note');

  CREATE TRIGGER voucherWritten AFTER INSERT ON vouchers BEGIN
    UPDATE vouchers SET (branchState, branchGstBusinessType) =
      (SELECT state, gstBusinessType FROM branches WHERE id = NEW.branchId) WHERE id = NEW.id;
  END;
  CREATE TRIGGER voucherMoved AFTER UPDATE OF branchId ON vouchers WHEN OLD.branchId <> NEW.branchId BEGIN
    UPDATE vouchers SET (branchState, branchGstBusinessType) =
      (SELECT state, gstBusinessType FROM branches WHERE id = NEW.branchId) WHERE id = NEW.id;
  END;

  -- The searchable texts of vouchers, indexed by pieces of three letters. The line ends let the last letters begin a piece too.
  -- The rows have the rowids of their vouchers. Never run VACUUM: it would change these.
  CREATE VIRTUAL TABLE voucherWords USING fts5 (
    text, content = '', contentless_delete = 1, tokenize = 'trigram remove_diacritics 1'
  );
  CREATE VIRTUAL TABLE voucherPieces USING fts5vocab (voucherWords, row);
  CREATE TRIGGER voucherNamed AFTER INSERT ON vouchers BEGIN
    INSERT INTO voucherWords (rowid, text)
      VALUES (NEW.rowid, NEW.voucherNo || char(10) || NEW.partyName || char(10, 10));
  END;
  CREATE TRIGGER voucherRenamed AFTER UPDATE OF partyName ON vouchers WHEN NEW.partyName <> OLD.partyName BEGIN
    UPDATE voucherWords SET text = NEW.voucherNo || char(10) || NEW.partyName || char(10, 10) WHERE rowid = NEW.rowid;
  END;
  CREATE TRIGGER voucherForgotten AFTER DELETE ON vouchers BEGIN
    DELETE FROM voucherWords WHERE rowid = OLD.rowid;
  END;

  -- The legs of a voucher: the first is its own account, the second the party's. Debits equal credits.
  -- countsAs and the columns after it are copies of the voucher's, so that reports can select legs with an index.
  -- Only reconciled is different: each party reconciles its own leg, and the other legs follow when all parties have
  CREATE TABLE postings (
    voucherId TEXT NOT NULL REFERENCES vouchers ON DELETE CASCADE,
    position INTEGER NOT NULL,
    accountId TEXT NOT NULL REFERENCES accounts,
    debit INTEGER NOT NULL,
    credit INTEGER NOT NULL,
    countsAs TEXT NOT NULL,
    branchId TEXT NOT NULL,
    reconciled INTEGER NOT NULL,
    issueDate TEXT NOT NULL,
    createdAt TEXT NOT NULL,
    month TEXT AS (strftime('%Y-%m', issueDate, '+330 minutes')),
    PRIMARY KEY (voucherId, position)
  ) STRICT, WITHOUT ROWID;
  CREATE INDEX postingsByAccount ON postings
    (accountId, issueDate, createdAt, voucherId, countsAs, branchId, reconciled, debit, credit);

  -- The total debits and credits of each account: up to now, and up to the end of each month with postings.
  -- Reports can leave out vouchers by type, by branch, and reconciled ones, so each combination has totals of its own.
  CREATE TABLE accountSums (
    id INTEGER PRIMARY KEY,
    accountId TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE,
    countsAs TEXT NOT NULL,
    branchId TEXT NOT NULL,
    reconciled INTEGER NOT NULL,
    debit INTEGER NOT NULL,
    credit INTEGER NOT NULL,
    UNIQUE (accountId, countsAs, branchId, reconciled)
  ) STRICT;
  CREATE TABLE accountMonths (
    sumId INTEGER NOT NULL REFERENCES accountSums ON DELETE CASCADE,
    month TEXT NOT NULL,
    debit INTEGER NOT NULL,
    credit INTEGER NOT NULL,
    PRIMARY KEY (sumId, month)
  ) STRICT, WITHOUT ROWID;

  -- Rows inserted into this view are added to the totals, in the transaction that changes the postings.
  CREATE VIEW accountChanges AS
    SELECT accountId, countsAs, branchId, reconciled, month, debit, credit FROM postings;
  CREATE TRIGGER sumAccount INSTEAD OF INSERT ON accountChanges BEGIN
    INSERT INTO accountSums (accountId, countsAs, branchId, reconciled, debit, credit)
      VALUES (NEW.accountId, NEW.countsAs, NEW.branchId, NEW.reconciled, NEW.debit, NEW.credit)
      ON CONFLICT DO UPDATE SET debit = debit + excluded.debit, credit = credit + excluded.credit;
    INSERT INTO accountMonths (sumId, month, debit, credit)
      SELECT s.id, NEW.month, coalesce(m.debit, 0), coalesce(m.credit, 0)
      FROM accountSums s LEFT JOIN accountMonths m ON m.sumId = s.id
        AND m.month = (SELECT max(month) FROM accountMonths WHERE sumId = s.id AND month < NEW.month)
      WHERE (s.accountId, s.countsAs, s.branchId, s.reconciled) =
        (NEW.accountId, NEW.countsAs, NEW.branchId, NEW.reconciled)
      ON CONFLICT DO NOTHING;
    UPDATE accountMonths SET debit = debit + NEW.debit, credit = credit + NEW.credit
      WHERE month >= NEW.month AND sumId = (
        SELECT id FROM accountSums WHERE (accountId, countsAs, branchId, reconciled) =
          (NEW.accountId, NEW.countsAs, NEW.branchId, NEW.reconciled));
  END;
  CREATE TRIGGER postingAdded AFTER INSERT ON postings BEGIN
    INSERT INTO accountChanges VALUES
      (NEW.accountId, NEW.countsAs, NEW.branchId, NEW.reconciled, NEW.month, NEW.debit, NEW.credit);
  END;
  CREATE TRIGGER postingDropped AFTER DELETE ON postings BEGIN
    INSERT INTO accountChanges VALUES
      (OLD.accountId, OLD.countsAs, OLD.branchId, OLD.reconciled, OLD.month, -OLD.debit, -OLD.credit);
  END;
  CREATE TRIGGER postingChanged AFTER UPDATE ON postings BEGIN
    INSERT INTO accountChanges VALUES
      (OLD.accountId, OLD.countsAs, OLD.branchId, OLD.reconciled, OLD.month, -OLD.debit, -OLD.credit),
      (NEW.accountId, NEW.countsAs, NEW.branchId, NEW.reconciled, NEW.month, NEW.debit, NEW.credit);
  END;

  -- What a receipt or payment settles
  CREATE TABLE settlements (
    receiptId TEXT NOT NULL REFERENCES vouchers ON DELETE CASCADE,
    position INTEGER NOT NULL,
    voucherId TEXT NOT NULL REFERENCES vouchers,
    amount INTEGER NOT NULL,
    PRIMARY KEY (receiptId, position)
  ) STRICT;
  CREATE INDEX settlementsByVoucher ON settlements (voucherId);

  -- The columns of voucher lines that stock and item statements need. The complete lines are in the voucher's record
  CREATE TABLE voucherLines (
    voucherId TEXT NOT NULL REFERENCES vouchers ON DELETE CASCADE,
    position INTEGER NOT NULL,
    itemId INTEGER NOT NULL REFERENCES items,
    quantity REAL NOT NULL,
    amount INTEGER NOT NULL,
    countsAs TEXT NOT NULL,
    branchId TEXT NOT NULL,
    issueDate TEXT NOT NULL,
    createdAt TEXT NOT NULL,
    month TEXT AS (strftime('%Y-%m', issueDate, '+330 minutes')),
    PRIMARY KEY (voucherId, position)
  ) STRICT, WITHOUT ROWID;
  CREATE INDEX voucherLinesByItem ON voucherLines
    (itemId, issueDate, createdAt, voucherId, countsAs, branchId, quantity, amount);

  -- The stock of items, with totals like those of the accounts
  CREATE TABLE itemSums (
    id INTEGER PRIMARY KEY,
    itemId INTEGER NOT NULL REFERENCES items ON DELETE CASCADE,
    countsAs TEXT NOT NULL,
    branchId TEXT NOT NULL,
    quantity REAL NOT NULL,
    amount INTEGER NOT NULL,
    UNIQUE (itemId, countsAs, branchId)
  ) STRICT;
  CREATE TABLE itemMonths (
    sumId INTEGER NOT NULL REFERENCES itemSums ON DELETE CASCADE,
    month TEXT NOT NULL,
    quantity REAL NOT NULL,
    amount INTEGER NOT NULL,
    PRIMARY KEY (sumId, month)
  ) STRICT, WITHOUT ROWID;

  CREATE VIEW itemChanges AS SELECT itemId, countsAs, branchId, month, quantity, amount FROM voucherLines;
  CREATE TRIGGER sumItem INSTEAD OF INSERT ON itemChanges BEGIN
    INSERT INTO itemSums (itemId, countsAs, branchId, quantity, amount)
      VALUES (NEW.itemId, NEW.countsAs, NEW.branchId, NEW.quantity, NEW.amount)
      ON CONFLICT DO UPDATE SET quantity = quantity + excluded.quantity, amount = amount + excluded.amount;
    INSERT INTO itemMonths (sumId, month, quantity, amount)
      SELECT s.id, NEW.month, coalesce(m.quantity, 0), coalesce(m.amount, 0)
      FROM itemSums s LEFT JOIN itemMonths m ON m.sumId = s.id
        AND m.month = (SELECT max(month) FROM itemMonths WHERE sumId = s.id AND month < NEW.month)
      WHERE (s.itemId, s.countsAs, s.branchId) = (NEW.itemId, NEW.countsAs, NEW.branchId)
      ON CONFLICT DO NOTHING;
    UPDATE itemMonths SET quantity = quantity + NEW.quantity, amount = amount + NEW.amount
      WHERE month >= NEW.month AND sumId = (
        SELECT id FROM itemSums WHERE (itemId, countsAs, branchId) = (NEW.itemId, NEW.countsAs, NEW.branchId));
  END;
  CREATE TRIGGER lineAdded AFTER INSERT ON voucherLines BEGIN
    INSERT INTO itemChanges VALUES
      (NEW.itemId, NEW.countsAs, NEW.branchId, NEW.month, NEW.quantity, NEW.amount);
  END;
  CREATE TRIGGER lineDropped AFTER DELETE ON voucherLines BEGIN
    INSERT INTO itemChanges VALUES
      (OLD.itemId, OLD.countsAs, OLD.branchId, OLD.month, -OLD.quantity, -OLD.amount);
  END;
  CREATE TRIGGER lineChanged AFTER UPDATE ON voucherLines BEGIN
    INSERT INTO itemChanges VALUES
      (OLD.itemId, OLD.countsAs, OLD.branchId, OLD.month, -OLD.quantity, -OLD.amount),
      (NEW.itemId, NEW.countsAs, NEW.branchId, NEW.month, NEW.quantity, NEW.amount);
  END;

  -- Shares, catalogues and conversations

  -- contentType: "Voucher", "PartyStatement" or "Catalogue". Without a recipient it is a public link
  CREATE TABLE shares (
    id TEXT PRIMARY KEY,
    companyId TEXT NOT NULL REFERENCES companies,
    contentType TEXT NOT NULL,
    voucherId TEXT REFERENCES vouchers ON DELETE CASCADE,
    accountId TEXT REFERENCES accounts ON DELETE CASCADE,
    branchId TEXT REFERENCES branches,
    recipient TEXT,
    recipientPhoneKey TEXT,
    urlKey TEXT NOT NULL UNIQUE,
    name TEXT NOT NULL DEFAULT '',
    settings TEXT,
    accessEnabled INTEGER NOT NULL DEFAULT 1,
    isRead INTEGER NOT NULL DEFAULT 0,
    viewCount INTEGER NOT NULL DEFAULT 0,
    createdAt TEXT NOT NULL,
    deletedAt TEXT
  ) STRICT;
  CREATE INDEX sharesByCompany ON shares (companyId, contentType, createdAt);
  CREATE INDEX sharesByVoucher ON shares (voucherId);
  CREATE INDEX sharesByAccount ON shares (accountId);
  CREATE INDEX sharesByRecipient ON shares (recipientPhoneKey);

  CREATE TABLE sharedItems (
    shareId TEXT NOT NULL REFERENCES shares ON DELETE CASCADE,
    itemId INTEGER NOT NULL REFERENCES items ON DELETE CASCADE,
    PRIMARY KEY (shareId, itemId)
  ) STRICT;

  CREATE TABLE conversations (
    id TEXT PRIMARY KEY,
    companyId TEXT NOT NULL REFERENCES companies,
    contactId TEXT NOT NULL REFERENCES contacts ON DELETE CASCADE,
    createdAt TEXT NOT NULL,
    UNIQUE (companyId, contactId)
  ) STRICT;

  -- contentType: "ITEM" or "VOUCHER"; modelId is the id of that item or voucher
  CREATE TABLE messages (
    id TEXT PRIMARY KEY,
    conversationId TEXT NOT NULL REFERENCES conversations ON DELETE CASCADE,
    userId TEXT NOT NULL REFERENCES users,
    shareId TEXT REFERENCES shares ON DELETE CASCADE,
    contentType TEXT NOT NULL,
    modelId TEXT NOT NULL,
    text TEXT NOT NULL,
    createdAt TEXT NOT NULL,
    updatedAt TEXT NOT NULL
  ) STRICT;
  CREATE INDEX messagesByConversation ON messages (conversationId, createdAt);
  `,
  `
  DROP TABLE IF EXISTS oneTimePasswords;
  DROP TABLE IF EXISTS progressTrackers;

  -- Codes are valid for minutes, and hashing six digits would protect nothing. A phone number can have two valid codes.
  -- app: "user" for the main app, "party" for the app of customers and suppliers
  CREATE TABLE oneTimePasswords (
    phone TEXT NOT NULL,
    app TEXT NOT NULL,
    code TEXT NOT NULL,
    expiresAt TEXT NOT NULL,
    PRIMARY KEY (phone, app, code)
  ) STRICT;
  `,
  // Replaces half emojis in stored JSON, which crash the backend when SQLite reads them. `Database` replaces new ones.
  [
    ['itemGroups', 'record'],
    ['items', 'record'],
    ['vouchers', 'record'],
    ['shares', 'recipient'],
    ['shares', 'settings'],
  ]
    .map(
      ([table, column]) => `
  UPDATE ${table} SET ${column} = (
    WITH RECURSIVE mended (half, text) AS (
      SELECT 0xd800, ${table}.${column}
      UNION ALL SELECT half + 1, replace(text, printf('\\u%x', half), '\\ufffd') FROM mended WHERE half < 0xe000
    ) SELECT text FROM mended ORDER BY half DESC LIMIT 1
  ) WHERE ${column} GLOB '*\\ud[89a-f]*';`,
    )
    .join(''),
  `
  DROP TRIGGER IF EXISTS voucherRecounted;
  ALTER TABLE vouchers DROP COLUMN reconciled;

  -- Updates the copies when a voucher is converted, or no longer is.
  CREATE TRIGGER voucherRecounted AFTER UPDATE OF branchId, issueDate, convertedTo ON vouchers BEGIN
    UPDATE postings SET countsAs = NEW.countsAs, branchId = NEW.branchId, issueDate = NEW.issueDate
      WHERE voucherId = NEW.id;
    UPDATE voucherLines SET countsAs = NEW.countsAs, branchId = NEW.branchId, issueDate = NEW.issueDate
      WHERE voucherId = NEW.id;
  END;
  `,
  normaliseStates,
  bookTaxAsCost,
  `
  DROP TABLE oneTimePasswords;

  -- usedWith: the idempotency key of the sign-in that used the code. It may repeat the code, as its reply may have got lost
  CREATE TABLE oneTimePasswords (
    phone TEXT NOT NULL,
    app TEXT NOT NULL,
    code TEXT NOT NULL,
    expiresAt TEXT NOT NULL,
    usedWith TEXT,
    PRIMARY KEY (phone, app, code)
  ) STRICT;
  `,
  `
  -- Numbers the lines of bills. Notes refer to the lines that they return by these numbers. A line of an existing note gets
  -- the number of the line with the same item and price. Of several equal ones, the first gets the first, and so on.
  CREATE TEMP TABLE linesBefore AS
    SELECT *, row_number() OVER (PARTITION BY voucherId, itemId, price, billedAt ORDER BY number) AS rank FROM (
      SELECT v.id AS voucherId, iif(v.type IN ('credit_note', 'debit_note'), v.record ->> 'refVoucherId', '') AS billId,
        line.key + 1 AS number, line.value AS line, line.value ->> 'itemId' AS itemId,
        CAST(line.value ->> 'unitPrice' AS REAL) AS price,
        (line.value ->> 'lineAmount') / CAST(line.value ->> 'qty' AS REAL) AS billedAt
      FROM vouchers v, json_each(v.record, '$.itemList') line);
  CREATE INDEX temp.linesBeforeByVoucher ON linesBefore (voucherId, number);
  CREATE TEMP TABLE linesReturned AS
    SELECT own.voucherId, own.number, sold.number AS returns, row_number() OVER (
        PARTITION BY own.voucherId, own.number
        ORDER BY sold.price <> own.price, abs(sold.billedAt - own.billedAt), abs(sold.rank - own.rank), sold.number
      ) AS choice
    FROM linesBefore own JOIN linesBefore sold ON sold.voucherId = own.billId AND sold.itemId = own.itemId;
  CREATE INDEX temp.linesReturnedByVoucher ON linesReturned (voucherId, number, choice);
  UPDATE vouchers SET record = json_set(record, '$.itemList', json((
    SELECT json_group_array(json_set(line, '$.indexNo', coalesce(returns, l.number)) ORDER BY l.number)
    FROM linesBefore l LEFT JOIN linesReturned r ON (r.voucherId, r.number, r.choice) = (l.voucherId, l.number, 1)
    WHERE l.voucherId = vouchers.id
  ))) WHERE id IN (SELECT voucherId FROM linesBefore);
  DROP TABLE linesBefore;
  DROP TABLE linesReturned;
  `,
  `
  -- If a record has been deleted, a repeated request creates it again instead of getting the old reply. The plus in +OLD.id
  -- lets SQLite use the index: without it, the id would be compared as a number, with every reply.
  CREATE INDEX IF NOT EXISTS lastAnswersByRecord ON lastAnswers (reply ->> '$.made.id');
  CREATE TRIGGER IF NOT EXISTS voucherUnmade AFTER DELETE ON vouchers BEGIN
    UPDATE lastAnswers SET reply = json_remove(reply, '$.made') WHERE reply ->> '$.made.id' = OLD.id;
  END;
  CREATE TRIGGER IF NOT EXISTS noteUnmade AFTER DELETE ON internalNotes BEGIN
    UPDATE lastAnswers SET reply = json_remove(reply, '$.made') WHERE reply ->> '$.made.id' = OLD.id;
  END;
  CREATE TRIGGER IF NOT EXISTS itemUnmade AFTER UPDATE OF deletedAt ON items BEGIN
    UPDATE lastAnswers SET reply = json_remove(reply, '$.made') WHERE reply ->> '$.made.id' = +OLD.id;
  END;
  `,
  `
  -- addedWith: the idempotency key of the form in which the transporter was chosen, see idempotency.ts
  ALTER TABLE transporters ADD COLUMN addedWith TEXT;
  `,
  `
  -- The notes that return goods of a bill. The index notesByInvoice finds them by the bill.
  CREATE VIEW IF NOT EXISTS notes AS
    SELECT *, record ->> 'refVoucherId' AS billId FROM vouchers WHERE type IN ('credit_note', 'debit_note');
  `,
  `
  DROP TRIGGER voucherUnmade;
  DROP TRIGGER noteUnmade;
  DROP TRIGGER itemUnmade;

  -- The requests of the last week that had an idempotency key: see idempotency.ts
  -- number: that of the newest request with the key
  -- made: the created record as JSON: its id, or whatever else the route needs to find it
  -- Requests from before this table have no route. Replies without a number are older than the keys and never needed again
  CREATE TABLE keyedRequests (
    key TEXT NOT NULL,
    route TEXT NOT NULL,
    number INTEGER NOT NULL,
    arrivedAt INTEGER NOT NULL,
    made TEXT,
    PRIMARY KEY (key, route)
  ) STRICT, WITHOUT ROWID;
  CREATE INDEX keyedRequestsByTime ON keyedRequests (arrivedAt);
  INSERT INTO keyedRequests (key, route, number, arrivedAt, made)
    SELECT request, '', reply ->> '$.number', answeredAt, coalesce(reply -> '$.made.id', reply -> '$.made') FROM lastAnswers
    WHERE reply ->> '$.number' IS NOT NULL;
  DROP TABLE lastAnswers;
  `,
  `
  -- partyAccountId: if a voucher was booked on the account of a single party when it was sent to somebody, that account.
  -- For receipts, payments and journals from before this column it is unknown, because they may have been moved since.
  ALTER TABLE shares ADD COLUMN partyAccountId TEXT REFERENCES accounts ON DELETE SET NULL;
  UPDATE shares SET partyAccountId = (
    SELECT a.id FROM vouchers v JOIN accounts a ON a.partyId = v.partyId
    WHERE v.id = voucherId AND v.type NOT IN ('receipt', 'payment')
  ) WHERE voucherId IS NOT NULL AND recipient IS NOT NULL;
  `,
  `
  -- replacedId: the former contact of the party, if this one has taken its place: see replaceContact
  ALTER TABLE partyContacts ADD COLUMN replacedId TEXT;
  `,
  `
  -- Estimations and challans used to count as paid if they had been converted or had no prices.
  UPDATE vouchers SET status = iif(convertedTo IS NULL, 'unpaid', 'converted')
    WHERE type IN ('sestimation', 'pestimation', 'schallan', 'pchallan');
  `,
  `
  -- The search also finds vouchers by the number of the supplier's bill, and by that of a cheque or transfer.
  UPDATE vouchers SET partyName = partyName || char(10) || (record ->> '$.supplierInvoiceNo')
    WHERE record ->> '$.supplierInvoiceNo' <> '';
  UPDATE vouchers SET partyName = partyName || char(10) || (record ->> '$.transaction.transactionRefNo')
    WHERE record ->> '$.transaction.transactionRefNo' <> '';
  `,
];

/** Version number of the first step. Only data folders from before the first release have a lower one. */
export const FIRST_STEP = 8;
