import type { ImageSourcePropType } from 'react-native';
import { AppStrings } from '@/resources/AppStrings';
import { FormImages } from '@/ui/images/FormImages';
import { TextLabel } from '@/ui/theme/TextLabel';
import type { ShippingAddress } from '../model/types';
import { addressLine } from './addressLine';
import { FilledSectionPanel } from './FilledSectionPanel';
import { SectionTouchable } from './SectionTouchable';
import { summaryTexts } from './summaryTexts';
import { UnfilledSectionRow } from './UnfilledSectionRow';

interface ShippingDetailsSectionProps {
  shippingResult?: ShippingAddress;
  canEdit?: boolean;
  /** Also adds a missing address while `canEdit` is false. Absent for users who may not add one. */
  onPress?: () => void;
}

/** A party without an address still has a `ShippingAddress`, but its fields are empty. */
export const hasAddress = ({ address, city, state, pincode }: ShippingAddress = {}): boolean =>
  Boolean(address || city || state || pincode);

export const ShippingDetailsSection = ({ shippingResult, canEdit = true, onPress }: ShippingDetailsSectionProps) => {
  if (shippingResult && hasAddress(shippingResult)) {
    return (
      <ShippingResultView
        canEdit={canEdit}
        icon={FormImages.SHIPPING_DETAILS_GRAY}
        onPress={onPress}
        shippingResult={shippingResult}
      />
    );
  }
  return onPress ? (
    <SectionTouchable onPress={onPress}>
      <UnfilledSectionRow icon={FormImages.ADD_SHIPPING_DETAILS} title={AppStrings.addShippingDetails} />
    </SectionTouchable>
  ) : null;
};

interface ShippingResultViewProps {
  shippingResult: ShippingAddress;
  icon: ImageSourcePropType;
  canEdit: boolean;
  onPress?: () => void;
}

const ShippingResultView = ({ shippingResult, icon, canEdit, onPress }: ShippingResultViewProps) => (
  <FilledSectionPanel hasArrow={canEdit} icon={icon} onPress={canEdit ? onPress : undefined}>
    <TextLabel style={summaryTexts.small} text={addressLine(shippingResult)} />
  </FilledSectionPanel>
);
