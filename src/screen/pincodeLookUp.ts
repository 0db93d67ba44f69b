import { createPincodeLookUp, type GeocodedAddress } from '@/services/googleMapsService';
import { type ValidationRule, validationRules } from '@/utils/validation';
import { FieldLookUp } from './FieldLookUp';
import { type FormField, found } from './FieldScreen';

interface AddressFields {
  pincode: FormField;
  city: FormField;
  state: FormField;
  country?: FormField;
}

/** A form with an address, as a screen derived from `BaseScreen` is one. */
interface AddressForm {
  state: Readonly<AddressFields>;
  validation(rule: ValidationRule, value: string, fieldName: 'pincode'): void;
  fillIn(fields: Partial<AddressFields>, asked: Readonly<AddressFields>): void;
}

const blank = { value: '' };

/**
 * Lets city, state and country of an address follow its pincode:
 *
 *   <TextField {...this.field('pincode', this.place.type)} onEndEditing={this.place.leave} />
 *
 * `onFound` hears where the place lies, or nothing.
 * `keepsPlace` is for addresses that are there already: a look-up in vain leaves them their city and state.
 */
export const pincodeLookUp = (
  form: AddressForm,
  onFound?: (address?: GeocodedAddress) => void,
  { keepsPlace = false } = {},
): FieldLookUp => {
  const lookUp = createPincodeLookUp();
  const ask = async (pincode: string) => {
    const asked = form.state;
    let isFound = false;
    onFound?.();
    await lookUp(pincode, {
      onSuccess: (address) => {
        const { city, state, country } = address;
        isFound = true;
        onFound?.(address);
        form.fillIn(
          {
            pincode: { value: pincode },
            ...(city && { city: found(city) }),
            ...(state && { state: found(state) }),
            ...(country && asked.country && { country: found(country) }),
          },
          asked,
        );
      },
      onFailure: (failure) => {
        const error = { hasError: true, text: failure || 'Invalid pincode', showImage: false };
        form.fillIn({ pincode: { value: pincode, error }, ...(!keepsPlace && { city: blank, state: blank }) }, asked);
      },
    });
    return isFound;
  };
  const isWhole = (pincode: string) => /^\d{6}$/.test(pincode);
  // A whole one may bear the complaint of its look-up.
  const recheck = (pincode: string) => {
    if (!isWhole(pincode)) form.validation(validationRules.pincode, pincode, 'pincode');
  };
  const isMissing = () => form.state.city.value === '' && form.state.state.value === '';
  return new FieldLookUp(form.state.pincode.value, ask, { isWhole, recheck, isMissing });
};
