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
  /** True for a saved person, who is edited here. Otherwise, tapping the name or number opens the contact book. */
  isStored: boolean;
  /** Receives the picked contact. The callback has to close the contact book with `navigation.returnHere()`. */
  onPick: (contact: Contact) => void;
  /** Removes contacts that the user must not pick, such as the owner when adding a further contact. */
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
          <TextField {...mobile} keyboardType="numeric" mobileNumber placeHolderText={MOBILE} />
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

/** The fields for the owner of a party, or for one of its other contacts. */
export const PersonForm = connectScreen()(Fields);
