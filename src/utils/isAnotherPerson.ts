import { toMobileNumber } from './mobileNumber';
import { isSameName } from './names';

interface Person {
  name: string;
  phone: string;
}

/**
 * Whether a contact has been replaced by somebody else, not corrected. People get a new number or a new name, but hardly
 * ever both at once.
 */
export const isAnotherPerson = (one: Person, other: Person): boolean =>
  !isSameName(one.name, other.name) && toMobileNumber(one.phone) !== toMobileNumber(other.phone);
