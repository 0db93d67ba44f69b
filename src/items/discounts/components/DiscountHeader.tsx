import { AppStrings } from '@/resources/AppStrings';
import { SectionHeader } from '@/ui/lists/SectionHeader';
import { sectionHeaderTextStyle } from '@/ui/theme/commonStyles';
import { TextLabel } from '@/ui/theme/TextLabel';
import { startCase } from '@/utils/format';

const upperCase = (text: string) => text.toUpperCase();

/** The column titles above a party's terms. Voucher screens show them in capitals. */
export const DiscountHeader = ({ inCapitals = false }: { inCapitals?: boolean }) => {
  const write = inCapitals ? upperCase : startCase;
  return (
    <SectionHeader title={write(AppStrings.itemGroup)}>
      <TextLabel style={sectionHeaderTextStyle} text={write(AppStrings.discount)} />
    </SectionHeader>
  );
};
