import type { FormField } from '@/screen/BaseScreen';
import type { FilledForm } from '@/services/sendChanges';
import { needed } from '@/utils/validation';
import type { Amount, ItemAttribute, ItemGroup, RateCodeFormula, RoundOffRange } from '../types';
import { defaultRateCode } from './rateCodeFormula';
import { newRange, toStoredRanges } from './roundOffRanges';

/** The part of a group that is edited on a screen of its own. */
export interface RoundOffDetails {
  isSet: boolean;
  roundFunc: RoundOffRange[];
}

export interface RateCodeDetails {
  isSet: boolean;
  data: RateCodeFormula;
}

export interface AttributeDetails {
  isSet: boolean;
  attrs: ItemAttribute[];
}

/** An item group while it is being created or edited. */
export interface ItemGroupForm {
  /** Its items have attributes, round-off ranges and rate codes of their own, not only HSN and tax. */
  isAdvance: boolean;
  id?: string;
  itemGrpName: FormField;
  /** The backend makes the code. */
  itemCodeChecked: boolean;
  itemCodeTxt: FormField;
  hsn: FormField;
  taxPerc: FormField<Amount | undefined>;
  description: FormField;
  /** Absent until the user has chosen some: what is stored then stays as it is. */
  chosenAttributes?: ItemAttribute[];
  storedOrder: string[];
  roundOffDetails: RoundOffDetails;
  rateCodeDetails: RateCodeDetails;
}

export const newItemGroup: ItemGroupForm = {
  isAdvance: false,
  itemGrpName: { value: '' },
  itemCodeChecked: true,
  itemCodeTxt: { value: '' },
  hsn: { value: '' },
  taxPerc: { value: undefined },
  description: { value: '' },
  storedOrder: [],
  roundOffDetails: { isSet: false, roundFunc: [newRange()] },
  rateCodeDetails: { isSet: false, data: defaultRateCode },
};

export const formOfItemGroup = (group: ItemGroup): ItemGroupForm => ({
  isAdvance: !group.isBasicGroup,
  id: group.id,
  itemGrpName: { value: group.name },
  itemCodeChecked: group.autoGenerateCode ?? false,
  itemCodeTxt: { value: group.code },
  hsn: { value: group.hsn ?? '' },
  taxPerc: { value: group.taxPercentage },
  description: { value: group.description ?? '' },
  storedOrder: (group.itemAttributeConfig?.attributeOrder ?? []).map(String),
  roundOffDetails: group.roundOff?.length ? { isSet: true, roundFunc: group.roundOff } : newItemGroup.roundOffDetails,
  rateCodeDetails: group.rateCode ? { isSet: true, data: group.rateCode } : newItemGroup.rateCodeDetails,
});

/** What the group's items are told apart by, as far as the company's attributes are known. */
export const attributesOf = (
  { chosenAttributes, storedOrder }: ItemGroupForm,
  known: readonly ItemAttribute[],
): ItemAttribute[] =>
  chosenAttributes ?? storedOrder.flatMap((id) => known.filter((attribute) => String(attribute.id) === id));

const orderOf = ({ chosenAttributes, storedOrder }: ItemGroupForm): string[] =>
  chosenAttributes?.map(({ id }) => id) ?? storedOrder;

/** "GST 5% ", or nothing until a tax is chosen. */
export const taxText = (percentage: Amount | undefined): string => {
  if (percentage === undefined || percentage === '') return '';
  return `GST ${percentage}% ${Number(percentage) === 0 ? '(Tax Free)' : ''}`;
};

/** The name of a group that is nothing but its HSN code and tax. What is called a group adds nothing to its items' names. */
export const basicGroupName = (hsn: string, percentage: Amount | undefined): string =>
  [hsn, `${taxText(percentage).trim()} group`.trim()].filter(Boolean).join(' - ');

/** Whether the name was made that way, and not typed. */
export const isNamedByTax = (name: string): boolean => /GST [\d.]+%( \(Tax Free\))?( group)?\s*$/.test(name);

/** What another tax changes: a name that was made of the former one would go on telling that. */
export const changeTax = (
  { isAdvance, itemGrpName, hsn }: ItemGroupForm,
  percentage: Amount,
): Pick<ItemGroupForm, 'taxPerc' | 'itemGrpName'> => ({
  taxPerc: { value: percentage },
  itemGrpName:
    !isAdvance && isNamedByTax(itemGrpName.value) ? { value: basicGroupName(hsn.value, percentage) } : itemGrpName,
});

/** The fields that such a group cannot do without. */
export const rulesOfItemGroup = ({
  isAdvance,
  itemCodeChecked,
}: Pick<ItemGroupForm, 'isAdvance' | 'itemCodeChecked'>) => ({
  taxPerc: needed('Please Select tax'),
  ...(isAdvance && { itemGrpName: needed('Please Enter Item Group Name') }),
  ...(isAdvance && !itemCodeChecked && { itemCodeTxt: needed('Please Enter Item code') }),
});

export const lacksAttribute = (form: ItemGroupForm): boolean => form.isAdvance && orderOf(form).length === 0;

/** What is sent. A new basic group gets name, code and attribute from the backend. */
export const itemGroupBody = (form: ItemGroupForm): Omit<ItemGroup, 'id' | 'name' | 'code'> & Partial<ItemGroup> => {
  const { isAdvance, id, itemGrpName, itemCodeChecked, itemCodeTxt, hsn, taxPerc, description } = form;
  return {
    hsn: hsn.value,
    taxPercentage: Number(taxPerc.value),
    // Without the field for a code of its own, an empty one cannot be meant.
    autoGenerateCode: itemCodeChecked || (!isAdvance && itemCodeTxt.value === ''),
    description: description.value,
    wholesaleMarkupBase: 'unitPurchasePrice',
    wholesaleMarkup: 0,
    retailMarkupBase: 'unitSellWholeSalePrice',
    retailMarkup: 0,
    isBasicGroup: !isAdvance,
    roundOff: toStoredRanges(form.roundOffDetails.roundFunc),
    rateCode: { ...form.rateCodeDetails.data },
    ...((isAdvance || id !== undefined) && {
      name: itemGrpName.value,
      code: itemCodeTxt.value,
      itemAttributeConfig: { attributeOrder: orderOf(form) },
    }),
  };
};

/**
 * Of a stored group only what has been changed is sent. A new name that is made of HSN and tax is left to the backend, as
 * another phone may have changed the tax.
 */
export const filledItemGroup = (form: ItemGroupForm, stored: ItemGroup): FilledForm<Partial<ItemGroup>> => {
  const [data, filledWith] = [itemGroupBody(form), itemGroupBody(formOfItemGroup(stored))];
  const made = !form.isAdvance && basicGroupName(form.hsn.value, form.taxPerc.value);
  const isMade = data.name === made && made !== filledWith.name;
  return { data: isMade ? { ...data, name: '' } : data, filledWith, record: stored };
};
