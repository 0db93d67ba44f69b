import { delay } from 'es-toolkit';
import { AppStrings } from '@/resources/AppStrings';
import { createPincodeLookUp, type GeocodedAddress } from '@/services/googleMapsService';
import { PATIENCE, waitingSignal } from '@/services/waiting';
import { type FieldError, type ValidationRule, validationRules } from '@/utils/validation';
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

const errorOf = (text: string): FieldError => ({ hasError: true, text, showImage: false });

/** Pincodes that stand for no place, as far as they have been looked up here. */
const unknownPincodes = new Set<string>();

/** What is wrong with a pincode. That it is none holds as long as it stands there, also once its form has been sent. */
export const pincodeError = ({ value, error }: FormField): FieldError | undefined =>
  !error?.hasError && unknownPincodes.has(value) ? errorOf(AppStrings.errFetchingCityUsingPincode) : error;

/**
 * Lets city, state and country of an address follow its pincode:
 *
 *   <TextField
 *     {...this.field('pincode', this.place.type)}
 *     error={pincodeError(this.state.pincode)}
 *     onEndEditing={this.place.leave}
 *   />
 *
 * `onFound` hears where the place lies, or nothing. Where nothing is found, city and state stay: the tax of a party's
 * bills depends on them. `clearsPlace` is for a form that must not go on with those of another pincode.
 */
export const pincodeLookUp = (
  form: AddressForm,
  onFound?: (address?: GeocodedAddress) => void,
  { clearsPlace = false } = {},
): FieldLookUp => {
  const lookUp = createPincodeLookUp();
  /** A pincode without an answer, and the form as it was asked for: its city and state are still those of another one. */
  let unanswered: { pincode: string; asked: Readonly<AddressFields> } | undefined;
  /** The pincode that the user has stopped waiting for. */
  let stopped: string | undefined;
  const ask = async (pincode: string) => {
    const before = unanswered?.pincode === pincode ? unanswered.asked : undefined;
    const hasTypedState = before !== undefined && before.state.value !== form.state.state.value;
    // Whoever does not depend on the answer any more is held up by a silent service for a moment only.
    const canGoOn = hasTypedState || stopped === pincode;
    const { city, state, country } = before ?? form.state;
    const asked = { ...form.state, city, state, country };
    let isGood = canGoOn;
    unanswered = { pincode, asked };
    onFound?.();
    const answer = lookUp(pincode, {
      onSuccess: (address) => {
        const { city, state, country } = address;
        isGood = true;
        unanswered = undefined;
        // The form holds another address by now.
        if (place.known !== pincode && form.state.pincode.value !== pincode) return;
        // Also once nobody waits for it any more.
        place.known = pincode;
        unknownPincodes.delete(pincode);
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
        const isUnknown = failure === AppStrings.errFetchingCityUsingPincode;
        if (isUnknown) unknownPincodes.add(pincode);
        isGood &&= !isUnknown;
        // A cleared form holds nothing of another place.
        if (isUnknown || clearsPlace) unanswered = undefined;
        if (waitingSignal().aborted) stopped = pincode;
        const error = errorOf(failure || 'Invalid pincode');
        form.fillIn({ pincode: { value: pincode, error }, ...(clearsPlace && { city: blank, state: blank }) }, asked);
      },
    });
    await (canGoOn ? Promise.race([answer, delay(PATIENCE / 2)]) : answer);
    return isGood;
  };
  const isWhole = (pincode: string) => /^\d{6}$/.test(pincode);
  // A whole one may bear the complaint of its look-up.
  const recheck = (pincode: string) => {
    if (!isWhole(pincode)) form.validation(validationRules.pincode, pincode, 'pincode');
  };
  const isMissing = () => {
    const { pincode, city, state } = form.state;
    return unanswered?.pincode === pincode.value || (city.value === '' && state.value === '');
  };
  const place = new FieldLookUp(form.state.pincode.value, ask, { isWhole, recheck, isMissing });
  return place;
};
