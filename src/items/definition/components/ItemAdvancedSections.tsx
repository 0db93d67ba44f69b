import { useRef } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { Chip } from '@/ui/buttons/Chip';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppImages } from '@/ui/images/AppImages';
import type { ModalBottomSheet } from '@/ui/sheets/ModalBottomSheet';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { labelBorderColor, labelTextColor } from '../../labelColor';
import type { CatalogueLabel } from '../../types';
import type { ItemPriceDetails, VendorLink } from '../types';
import { FormSection } from './FormSection';
import { HeaderLink } from './HeaderLink';
import { LabelsInfoSheet } from './LabelsInfoSheet';
import { PricingSummary } from './PricingSummary';

interface ItemAdvancedSectionsProps {
  prices: ItemPriceDetails;
  onPricesPress: () => void;
  labels: readonly CatalogueLabel[];
  onLabelsPress: () => void;
  onLabelRemove: (label: CatalogueLabel) => void;
  /** Absent if an existing item has no vendor. Vendors can only be linked to new items. */
  vendor?: VendorLink;
  onVendorPress: () => void;
  onUnlink?: () => void;
}

const { plusAdd, catalogue_label, catalogue_labels, vendorDesignCode } = AppStrings;

/** The sections that "Show More Fields" adds. */
export const ItemAdvancedSections = ({
  prices,
  onPricesPress,
  labels,
  onLabelsPress,
  onLabelRemove,
  vendor,
  onVendorPress,
  onUnlink,
}: ItemAdvancedSectionsProps) => {
  const info = useRef<Pick<ModalBottomSheet, 'openSheet'>>(null);
  return (
    <>
      <FormSection
        icon={AppImages.PRICE_ICON}
        onPress={onPricesPress}
        prompt=""
        title={AppStrings.priceOpeningStockdetails}
      >
        <PricingSummary prices={prices} />
      </FormSection>
      <FormSection
        headerEnd={
          <Touchable
            accessibilityLabel={`Use of ${catalogue_label}`}
            accessibilityRole="button"
            onPress={() => info.current?.openSheet()}
          >
            <Image source={AppImages.FILLED_INFO_ICON} style={styles.info} />
          </Touchable>
        }
        holdsButtons
        icon={AppImages.LABELS_BLUE_ICON}
        onPress={onLabelsPress}
        prompt={`${plusAdd} ${catalogue_labels}`}
        title={catalogue_label}
      >
        {labels.length > 0 && (
          <View style={styles.labels}>
            {labels.map((label) => (
              <Chip
                bgColor={label.bgColor}
                borderColor={labelBorderColor(label.bgColor)}
                crossBtnClick={onLabelRemove}
                crossIcon={labelTextColor(label.bgColor) === AppColors.white ? AppImages.WHITE_CROSS : undefined}
                data={label}
                key={label.id}
                title={label.name}
                titleColor={labelTextColor(label.bgColor)}
              />
            ))}
          </View>
        )}
      </FormSection>
      {vendor && (
        <FormSection
          headerEnd={onUnlink && <HeaderLink onPress={onUnlink} text="Unlink" />}
          icon={AppImages.ADD_PARTY_BLUE_ICON}
          onPress={onVendorPress}
          prompt={AppStrings.addParty}
          title={`${AppStrings.linkItemWithParty} (Advance Details)`}
        >
          {vendor.party && (
            <>
              <TextLabel style={styles.party} text={vendor.party.name} />
              {vendor.partyCode !== '' && <TextLabel text={`${vendorDesignCode}: ${vendor.partyCode}`} />}
            </>
          )}
        </FormSection>
      )}
      <LabelsInfoSheet ref={info} />
    </>
  );
};

const styles = StyleSheet.create({
  info: { width: 18, height: 18 },
  labels: { flexDirection: 'row', flexWrap: 'wrap' },
  party: { fontFamily: AppTheme.appMediumFont },
});
