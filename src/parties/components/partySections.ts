import { navigationActions } from '@/navigation/navigationActions';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import type { Action } from '@/services/state';
import { AppImages } from '@/ui/images/AppImages';
import { convertToCurrency } from '@/utils/format';
import { isSameName } from '@/utils/names';
import type { PartyBasicData, PartyFormState } from '../addPartyDetailReducer';
import type { PartySectionSummaryProps } from './PartySectionSummary';
import type { EntryParams } from '../entryParams';
import type { PartySalesDiscount } from '../types';

interface SectionRow {
  /** What the user has entered. If absent, the row shows a prompt to add something. */
  summary?: PartySectionSummaryProps;
  /** Returns the action that opens the screen on which the user edits this row. */
  editor: () => Action;
}

interface PartySection {
  title: string;
  prompt?: string;
  rows: SectionRow[];
}

const { edit: mode, basicDetails, transportation } = AppStrings;

const nameOf = ({ name, aliasName }: PartyBasicData) =>
  aliasName && !isSameName(name, aliasName) ? `${name} ( ${aliasName} )` : name;

const billingAddressOf = ({ addr, city, state, pin }: PartyBasicData) => {
  const place = [addr, city, state].filter(Boolean).join(', ');
  return [place, pin].filter(Boolean).join(' ') || 'Address not added';
};

/** Hides the GSTIN of an unregistered party. It stays stored, in case the party registers again. */
const gstinOf = ({ buisnessType, gst }: PartyBasicData) =>
  gst && buisnessType !== AppStrings.unregisteredBusinessKey ? `GST - ${gst}` : '';

const openingBalanceOf = ({ openingBalance, balanceType }: PartyBasicData) => {
  const amount = Number(openingBalance) ? convertToCurrency(openingBalance) : '0';
  return `Rs ${amount} ${balanceType === AppStrings.credit ? 'Cr' : 'Dr'}`;
};

const termsOf = ({ discountValue, discountUnit, useWholesalePrice }: PartySalesDiscount) => {
  const isPercentage = discountUnit === AppConstants.DISCOUNT_UNIT_PERCENT;
  const discount = isPercentage ? `${discountValue}%` : `Rs. ${discountValue}`;
  return `${discount}   ${useWholesalePrice ? AppStrings.wsp : AppStrings.rsp}`;
};

/** One row for each entry, and a last row that adds another. */
const listRows = <Entry>(
  entries: readonly Entry[],
  summaryOf: (entry: Entry) => PartySectionSummaryProps,
  editorOf: (params: EntryParams) => Action,
): SectionRow[] => [
  ...entries.map((entry, index) => ({
    summary: summaryOf(entry),
    editor: () => editorOf({ action: 'update', index }),
  })),
  { editor: () => editorOf({ action: 'new' }) },
];

/** The sections of a party's profile, in the order in which they are shown. */
export const partySections = ({
  basicData,
  primaryContact,
  logoImage,
  shippingDetails,
  secondaryContactData,
  bankDetails,
  salesDiscount,
  transportersList,
}: PartyFormState): PartySection[] => {
  const {
    showAddPartyBasicDetails,
    showAddGstBillingDetails,
    showAddCreditDays,
    showAddOpeningBalance,
    showAddPartyShippingAddr,
    showAddPartySecondaryContact,
    showAddPartyBankDetails,
    showAddPartySalesDiscount,
    showAddPartyTransporterScreen,
  } = navigationActions;

  const basicRow = (summary: PartySectionSummaryProps, editor: SectionRow['editor']): SectionRow => ({
    summary: basicData.isSet ? summary : undefined,
    editor,
  });
  const showBasicDetails = () => showAddPartyBasicDetails({ title: `Add ${basicDetails}`, mode });

  return [
    {
      title: basicDetails,
      rows: [
        basicRow(
          {
            title: nameOf(basicData),
            subtitle: basicData.partyType,
            picture: { url: logoImage?.url, placeholder: AppImages.PARTY_PLACEHOLDER },
          },
          showBasicDetails,
        ),
        ...(primaryContact.mobile
          ? [
              basicRow(
                {
                  title: primaryContact.name,
                  number: primaryContact.mobile,
                  subtitle: primaryContact.email,
                  picture: { url: primaryContact.profileImage?.url, placeholder: AppImages.PROFILE_PIC_PLACEHOLDER },
                },
                showBasicDetails,
              ),
            ]
          : []),
      ],
    },
    {
      title: AppStrings.gstBillingDetails,
      rows: [
        basicRow(
          {
            subtitle: billingAddressOf(basicData),
            details: [gstinOf(basicData), basicData.panCard && `PAN - ${basicData.panCard}`],
            icon: AppImages.BILLING_DETAILS_ICON,
          },
          () => showAddGstBillingDetails({ mode }),
        ),
      ],
    },
    {
      title: AppStrings.creditDays,
      rows: [
        basicRow({ subtitle: `${basicData.creditDays || 0} Days`, icon: AppImages.CREDIT_DAYS_ICON }, () =>
          showAddCreditDays({ mode }),
        ),
      ],
    },
    {
      title: AppStrings.openingBalance,
      rows: [
        basicRow({ subtitle: openingBalanceOf(basicData), icon: AppImages.BALANCE_DETAILS_ICON }, () =>
          showAddOpeningBalance({ mode }),
        ),
      ],
    },
    {
      title: AppStrings.shippingAddr,
      rows: listRows(
        shippingDetails.address,
        ({ address = '', city, state }) => ({
          details: [address, [city, state].filter(Boolean).join(', ')],
          icon: AppImages.SHIPPING_DETAILS_ICON,
        }),
        showAddPartyShippingAddr,
      ),
    },
    {
      title: AppStrings.secondaryCont,
      rows: listRows(
        secondaryContactData.contacts,
        ({ name, phone, email, profileImage }) => ({
          title: name,
          number: phone,
          subtitle: email,
          picture: { url: profileImage?.url, placeholder: AppImages.PROFILE_PIC_PLACEHOLDER },
        }),
        showAddPartySecondaryContact,
      ),
    },
    {
      title: AppStrings.bankDetails,
      rows: listRows(
        bankDetails.accounts,
        ({ accountName, accountNumber, bankName, ifscCode }) => ({
          details: [
            `Account Name - ${accountName}`,
            `Account No - ${accountNumber}`,
            `Bank Name - ${bankName}`,
            `IFSC - ${ifscCode}`,
          ],
          icon: AppImages.BANK_DETAILS_ICON,
        }),
        showAddPartyBankDetails,
      ),
    },
    {
      title: AppStrings.salesDisc,
      rows: listRows(
        salesDiscount.discounts,
        (discount) => ({ title: discount.groupName, number: termsOf(discount), icon: AppImages.SALES_DETAILS_ICON }),
        showAddPartySalesDiscount,
      ),
    },
    {
      title: transportation,
      prompt: `${transportation} Details`,
      rows: listRows(
        transportersList.transporters,
        ({ name }) => ({ title: name, icon: AppImages.SHIPPING_DETAILS_ICON }),
        showAddPartyTransporterScreen,
      ),
    },
  ];
};
