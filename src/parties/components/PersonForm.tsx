import type { Contact } from '@/company/types';
import { navigationActions } from '@/navigation/navigationActions';
import { AppStrings } from '@/resources/AppStrings';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { TappableTextField } from '@/ui/fields/TappableTextField';
import { TextField } from '@/ui/fields/TextField';
import type { FieldError } from '@/utils/validation';

interface Field {
  text: string;
  error?: FieldError;
  onTextChange: (text: string) => void;
}

interface PersonFormProps {
  mobile: Field;
  name: Field;
  email: Field;
  /** A saved person is edited in this form. Anyone else is picked from the company's contact book, or added there. */
  isStored: boolean;
  /** Receives the picked person, and has to close the contact book with `navigation.returnHere()`. */
  onPick: (contact: Contact) => void;
  /** Leaves out contacts that the form cannot use. */
  filterFunc?: (contacts: Contact[]) => Contact[];
  dispatch: AppDispatch;
}

const MOBILE = `${AppStrings.mobileNo} *`;
const NAME = `${AppStrings.name} *`;

const Fields = ({ mobile, name, email, isStored, onPick, filterFunc, dispatch }: PersonFormProps) => {
  const search = (searchBy: 'phone' | 'name') => () =>
    dispatch(
      navigationActions.showContactSearchScreen({
        searchBy,
        onRowSelect: onPick,
        onNewContactClick: onPick,
        filterFunc,
      }),
    );
  return (
    <>
      {isStored ? (
        <>
          <TextField {...mobile} keyboardType="numeric" placeHolderText={MOBILE} />
          <TextField {...name} placeHolderText={NAME} />
        </>
      ) : (
        <>
          <TappableTextField
            error={mobile.error}
            onPress={search('phone')}
            placeHolderText={MOBILE}
            text={mobile.text}
          />
          <TappableTextField error={name.error} onPress={search('name')} placeHolderText={NAME} text={name.text} />
        </>
      )}
      <TextField {...email} editable={isStored} keyboardType="email-address" placeHolderText={AppStrings.email} />
    </>
  );
};

/** The mobile number, name and e-mail address of one of a party's contacts. */
export const PersonForm = connectScreen()(Fields);
