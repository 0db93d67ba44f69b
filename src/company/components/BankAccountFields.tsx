import { useRef } from 'react';
import { AppStrings } from '@/resources/AppStrings';
import { TextField, type TextFieldProps } from '@/ui/fields/TextField';
import { AppImages } from '@/ui/images/AppImages';
import { FormImages } from '@/ui/images/FormImages';
import type { BankAccount } from '../types';

interface BankAccountFieldsProps {
  /** Pass `BaseScreen.field` of the screen that contains the form. */
  field: (name: keyof Omit<BankAccount, 'id'>) => Pick<TextFieldProps, 'text' | 'error' | 'onTextChange'>;
  /** Called when the user leaves the IFSC code field. */
  onIfscCode?: (ifscCode: string) => void;
}

export const BankAccountFields = ({ field, onIfscCode }: BankAccountFieldsProps) => {
  const accountNumber = useRef<TextField>(null);
  const ifscCode = useRef<TextField>(null);
  const bankName = useRef<TextField>(null);
  const branch = useRef<TextField>(null);
  return (
    <>
      <TextField
        {...field('accountName')}
        leftSideImage={FormImages.MONEY_BAG_HAND}
        nextFocus={accountNumber}
        placeHolderText={AppStrings.accountName}
      />
      <TextField
        {...field('accountNumber')}
        keyboardType="numeric"
        leftSideImage={AppImages.MONEY_BAG}
        nextFocus={ifscCode}
        placeHolderText={AppStrings.accountNumber}
        ref={accountNumber}
      />
      <TextField
        {...field('ifscCode')}
        autoCapitalize="characters"
        leftSideImage={AppImages.MONEY_BAG}
        nextFocus={bankName}
        onEndEditing={onIfscCode}
        placeHolderText={AppStrings.ifscCode}
        ref={ifscCode}
      />
      <TextField
        {...field('bankName')}
        leftSideImage={AppImages.MONEY_BAG}
        nextFocus={branch}
        placeHolderText={AppStrings.bankName}
        ref={bankName}
      />
      <TextField
        {...field('branch')}
        leftSideImage={AppImages.MONEY_BAG}
        placeHolderText={AppStrings.branch}
        ref={branch}
      />
    </>
  );
};
