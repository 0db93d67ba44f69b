import { compact, isEmptyObject, keyBy } from 'es-toolkit';
import type { Contact } from '@/company/types';
import { ActionTypes } from '@/services/ActionTypes';
import { createOnce } from '@/services/createOnce';
import { type FilledForm, sendChanges } from '@/services/sendChanges';
import { reloadIfUnanswered } from '@/services/unanswered';
import type { AppDispatch } from '@/services/state';
import { type Callbacks, companyTask, type FormCallbacks, type Task } from '@/services/task';
import { addContact } from './addContact';
import { partiesApi } from './partiesApi';
import { partyActions } from './partyActions';
import type {
  NamedDiscount,
  GstBillingDetails,
  OpeningBalance,
  PartyBankAccount,
  PartyNameUpdate,
  PartySalesDiscount,
  PartyShippingAddress,
  TransporterLink,
} from './types';
import { countFormChange, partyFormActions } from './partyFormActions';

interface PartyOptions extends Callbacks {
  partyId: string;
}

type Section<Data> = PartyOptions & FilledForm<Data>;
type NewEntry<Data> = Section<Data> & FormCallbacks;

interface EntryRequest<Data> {
  companyId: string;
  partyId: string;
  data: Data;
}

interface BasicDetails extends FormCallbacks<Contact> {
  partyId: string;
  /** The owner's id. Empty for one who has not been saved yet. */
  contactId: string;
  basicData: PartyNameUpdate;
  primaryContactData: Contact;
  /** `basicData` and `primaryContactData` before the user changed them. */
  filledWith?: Pick<BasicDetails, 'basicData' | 'primaryContactData'>;
}

interface SaveOptions<Reply> {
  partyId: string;
  /** A method, not a property: TypeScript then also accepts callbacks that take only a `Reply`, or only `void`. */
  onSuccess?(reply: Reply | void): void;
  onFailure?: (message: string) => void;
}

interface SectionOptions<Reply> {
  ask: (companyId: string) => Promise<Reply>;
  /** Updates the party that is open for editing with the saved data. */
  storeReply: (dispatch: AppDispatch, reply: NonNullable<Reply>) => void;
}

const { parties, voucher } = ActionTypes;

const addAddress = createOnce({
  create: ({ companyId, partyId, data }: EntryRequest<PartyShippingAddress>, key) =>
    partiesApi.addShippingDetails(companyId, partyId, data, key),
  correct: ({ id = '' }, { companyId, partyId, data }) =>
    partiesApi.updateShippingDetails(companyId, partyId, id, { ...data, id }),
});

const addAccount = createOnce({
  create: ({ companyId, partyId, data }: EntryRequest<PartyBankAccount>, key) =>
    partiesApi.addPartyBankDetails(companyId, partyId, data, key),
  correct: ({ id = '' }, { companyId, partyId, data }) =>
    partiesApi.updatePartyBankDetails(companyId, partyId, id, { ...data, id }),
});

/** Needs no `correct`: if the form is sent again with another transporter, the backend replaces the first one. */
const addTransporter = createOnce({
  create: ({ companyId, partyId, data }: EntryRequest<TransporterLink>, key) =>
    partiesApi.addPartyTransporter(companyId, partyId, data, key),
});

/**
 * Returns the contact that the party has afterwards. If the backend has put another person in its place, this is a new
 * contact, which only has a photo if the form has changed it.
 */
const updateContact = (companyId: string, partyId: string, form: FilledForm<Contact>): Promise<Contact> =>
  sendChanges(form, async (changes, replaces) => {
    const { data } = form;
    if (isEmptyObject(changes)) return data;
    const contact = { ...changes, replaces };
    const { id = data.id } = await partiesApi.updatePartyContacts(companyId, partyId, data.id, contact);
    return id === data.id ? data : { ...data, id, profileImage: changes.profileImage };
  });

/** Loads the party again. If a reply was late, a newer value than its own may have been saved since. */
const reloadForm = (dispatch: AppDispatch, partyId: string) =>
  void dispatch(partyFormActions.updateAddPartyDetails({ partyId }));

/** Saves one section of a party's profile. By the time the reply arrives, the user may have opened another party. */
const saveSection =
  <Reply>({ partyId, onSuccess, onFailure }: SaveOptions<Reply>, { ask, storeReply }: SectionOptions<Reply>): Task =>
  (dispatch, getState) => {
    // Discards the loaded profile, because editing it again would start from the old values.
    const outdateProfile = () => dispatch({ type: parties.PARTY_DETAIL_OUTDATED });
    /**
     * Also runs after a failure, because the backend may have saved the section although its reply got lost. If the
     * user has already left the form, the party list and the statement would otherwise show old data.
     */
    const refreshProfile = () => {
      const isShown = String(getState().parties.partyDetails.id) === String(partyId);
      outdateProfile();
      if (isShown) void dispatch(partyActions.getPartiesProfile({ partyId }));
    };
    outdateProfile();
    return companyTask({
      ask,
      done: (reply) => {
        refreshProfile();
        if (String(getState().addPartyDetailReducer.basicData.id) === String(partyId)) {
          countFormChange();
          if (reply) storeReply(dispatch, reply);
          // The section is saved, but the reply does not contain it: load the party again.
          else reloadForm(dispatch, partyId);
        }
        onSuccess?.(reply);
      },
      failed: (message) => {
        refreshProfile();
        onFailure?.(message);
      },
    });
  };

const storeAddress = (dispatch: AppDispatch, address: PartyShippingAddress) =>
  dispatch({ type: parties.ADD_PARTY_UPDATE_SHIPPING_ADDR, payload: address });

const storeAccount = (dispatch: AppDispatch, account: PartyBankAccount) =>
  dispatch({ type: parties.ADD_PARTY_UPDATE_BANK_DETAILS, payload: account });

/** Each of these actions saves one section of a party's profile. */
export const partySectionActions = {
  updatePartyBasicDetails: ({
    contactId,
    basicData,
    primaryContactData: owner,
    filledWith,
    form,
    ...options
  }: BasicDetails): Task => {
    const { partyId } = options;
    return saveSection(options, {
      ask: async (companyId): Promise<Contact> => {
        await sendChanges({ data: basicData, filledWith: filledWith?.basicData }, async (names) => {
          if (!isEmptyObject(names)) await partiesApi.updatePartyDetail(companyId, partyId, names);
        });
        if (contactId) {
          return updateContact(companyId, partyId, { data: owner, filledWith: filledWith?.primaryContactData });
        }
        // Adds the id of a new owner. Without it, the next change would add the same person again.
        return { ...owner, ...(await addContact({ companyId, partyId, data: owner }, form)) };
      },
      storeReply: (dispatch, savedOwner) => {
        dispatch({ type: parties.UPDATE_BASIC_DETAILS, payload: basicData });
        dispatch({ type: parties.ADD_PARTY_UPDATE_PRIMARY_CONTACT, payload: savedOwner });
      },
    });
  },

  updateGstBilling: (section: Section<GstBillingDetails>): Task =>
    saveSection(section, {
      ask: (companyId) =>
        sendChanges(section, (changes) => partiesApi.updateGstBilling(companyId, section.partyId, changes)),
      storeReply: (dispatch, saved) =>
        dispatch({ type: parties.UPDATE_GST_DETAILS, payload: { ...section.data, ...saved } }),
    }),

  updateCreditDays: (section: Section<{ creditDays: number }>): Task =>
    saveSection(section, {
      ask: (companyId) =>
        sendChanges(section, async (changes) => {
          if (isEmptyObject(changes)) return;
          await partiesApi.updateCreditDays(companyId, section.partyId, section.data);
          return section.data;
        }),
      storeReply: (dispatch, { creditDays }) => {
        dispatch({ type: parties.ADD_PARTY_UPDATE_CREDIT_DAYS, payload: creditDays });
        reloadForm(dispatch, section.partyId);
      },
    }),

  updateOpeningBalance:
    ({ partyId, data, filledWith, onSuccess, onFailure }: Section<OpeningBalance>): Task =>
    (dispatch) => {
      // Reports include the opening balance, so they have to reload as if a voucher had changed.
      const outdateReports = () => dispatch({ type: voucher.VOUCHERS_CHANGED });
      const saved = () => {
        outdateReports();
        onSuccess?.();
      };
      const section = {
        ask: (companyId: string) =>
          sendChanges({ data, filledWith }, async ({ balance, isDebit }) => {
            // The date is always today's, so a request is only needed if the amount or the side has changed.
            if (balance === undefined && isDebit === undefined) return;
            await partiesApi.updateOpeningBalance(companyId, partyId, data).catch(reloadIfUnanswered(outdateReports));
            return data;
          }),
        storeReply: () => {
          dispatch({ type: parties.ADD_PARTY_UPDATE_OPENING_BALANCE, payload: data });
          reloadForm(dispatch, partyId);
        },
      };
      return dispatch(saveSection({ partyId, onSuccess: saved, onFailure }, section));
    },

  addPartyShippingAddress: ({ data, form, ...options }: NewEntry<PartyShippingAddress>): Task =>
    saveSection(options, {
      ask: (companyId) => addAddress({ companyId, partyId: options.partyId, data }, form),
      storeReply: storeAddress,
    }),

  updatePartyShippingAddress: (section: Section<PartyShippingAddress> & { addressId: string }): Task =>
    saveSection(section, {
      ask: (companyId) =>
        sendChanges(section, (changes) =>
          partiesApi.updateShippingDetails(companyId, section.partyId, section.addressId, changes),
        ),
      storeReply: storeAddress,
    }),

  addPartyBankDetails: ({ data, form, ...options }: NewEntry<PartyBankAccount>): Task =>
    saveSection(options, {
      ask: (companyId) => addAccount({ companyId, partyId: options.partyId, data }, form),
      storeReply: storeAccount,
    }),

  updateBankDetails: (section: Section<PartyBankAccount> & { accountId: string }): Task =>
    saveSection(section, {
      ask: (companyId) =>
        sendChanges(section, (changes) =>
          partiesApi.updatePartyBankDetails(companyId, section.partyId, section.accountId, changes),
        ),
      storeReply: storeAccount,
    }),

  addPartySecondaryContacts: ({ data, form, ...options }: NewEntry<Contact>): Task =>
    saveSection(options, {
      ask: (companyId) => addContact({ companyId, partyId: options.partyId, data }, form),
      storeReply: (dispatch, { id }) =>
        dispatch({ type: parties.ADD_PARTY_UPDATE_SECONDARY_CONTACTS, payload: { ...data, id } }),
    }),

  updatePartySecondaryContacts: (section: Section<Contact> & { contactId: string }): Task =>
    saveSection(section, {
      ask: async (companyId) => {
        const contact = await updateContact(companyId, section.partyId, section);
        // Without a reply to store, the party is loaded again, and the former contact disappears from its list.
        return contact.id === section.contactId ? contact : undefined;
      },
      storeReply: (dispatch, contact) =>
        dispatch({ type: parties.ADD_PARTY_UPDATE_SECONDARY_CONTACTS, payload: contact }),
    }),

  addPartyTransporterDetails: ({ data, form, ...options }: NewEntry<TransporterLink>): Task =>
    saveSection(options, {
      ask: (companyId) => addTransporter({ companyId, partyId: options.partyId, data }, form),
      storeReply: (dispatch) => void dispatch({ type: parties.ADD_PARTY_UPDATE_TRANSPORTER_DETAILS, payload: data }),
    }),

  updatePartySalesDiscounts:
    ({ partyId, data, filledWith = [], record, onSuccess, onFailure }: Section<NamedDiscount[]>): Task =>
    (dispatch) => {
      const saved = (discounts: PartySalesDiscount[] | void) => {
        dispatch({ type: parties.SALES_DISCOUNTS_SAVED, payload: { partyId, saved: discounts || data } });
        onSuccess?.();
      };
      const section = {
        ask: (companyId: string) =>
          sendChanges({ data: byGroup(data), filledWith: byGroup(compact(filledWith)), record }, (changes) =>
            partiesApi.setPartySalesDiscount(companyId, partyId, compact(Object.values(changes)).map(withoutNames)),
          ),
        storeReply: (_: AppDispatch, discounts: PartySalesDiscount[]) =>
          dispatch({ type: parties.ADD_PARTY_UPDATE_SALES_DISCOUNT, payload: withIds(data, discounts) }),
      };
      return dispatch(saveSection({ partyId, onSuccess: saved, onFailure }, section));
    },
};

const byGroup = (discounts: readonly NamedDiscount[]): Record<string, NamedDiscount> =>
  keyBy(discounts, ({ itemgroupId }) => itemgroupId);

const withoutNames = ({
  id,
  itemgroupId,
  discountUnit,
  discountValue,
  useWholesalePrice,
}: PartySalesDiscount): PartySalesDiscount => ({
  discountUnit,
  discountValue,
  itemgroupId,
  useWholesalePrice,
  ...(id && { id }),
});

const withIds = (sent: NamedDiscount[], saved: PartySalesDiscount[]): NamedDiscount[] =>
  saved.map(({ id, itemgroupId }, position) => ({
    ...(sent.findLast((discount) => String(discount.itemgroupId) === String(itemgroupId)) ?? sent[position]),
    id,
  }));
