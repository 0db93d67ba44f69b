import { AppStrings } from '@/resources/AppStrings';
import { SectionHeader } from '@/ui/lists/SectionHeader';
import { sectionHeaderTextStyle } from '@/ui/theme/commonStyles';
import { TextLabel } from '@/ui/theme/TextLabel';
import { startCase } from '@/utils/format';

/** Names the columns of a party's terms. */
export const DiscountHeader = () => (
  <SectionHeader title={startCase(AppStrings.itemGroup)}>
    <TextLabel style={sectionHeaderTextStyle} text={AppStrings.discount} />
  </SectionHeader>
);
