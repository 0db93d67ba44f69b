import { StyleSheet, View } from 'react-native';
import { AppStrings } from '@/resources/AppStrings';
import { FormImages } from '@/ui/images/FormImages';
import { TextLabel } from '@/ui/theme/TextLabel';
import { getDisplayFormat } from '@/utils/dates';
import { convertToCurrency } from '@/utils/format';
import { FilledSectionPanel } from '../../../components/FilledSectionPanel';
import { SectionTouchable } from '../../../components/SectionTouchable';
import { summaryTexts } from '../../../components/summaryTexts';
import { UnfilledSectionRow } from '../../../components/UnfilledSectionRow';
import type { ReferenceVoucher } from '../../../model/types';
import type { NoteKey } from '../../../model/voucherConfigurator';

interface ReferenceVoucherSectionProps {
  referenceVoucher?: ReferenceVoucher;
  canEdit: boolean;
  onPress: () => void;
  voucherType: NoteKey;
}

/** Shows the bill whose goods are returned with a credit or debit note. */
export const ReferenceVoucherSection = ({
  referenceVoucher,
  canEdit,
  onPress,
  voucherType,
}: ReferenceVoucherSectionProps) => {
  if (referenceVoucher?.voucherNo) {
    const { voucherNo, party, billFinalAmount, issueDate } = referenceVoucher;
    return (
      <FilledSectionPanel
        hasArrow={canEdit}
        icon={FormImages.REF_VOUCHER_INACTIVE}
        onPress={canEdit ? onPress : undefined}
      >
        <View style={styles.columns}>
          <View style={styles.left}>
            <TextLabel style={summaryTexts.normal} text={voucherNo} />
            <TextLabel style={summaryTexts.smallItalic} text={party?.name} />
          </View>
          {billFinalAmount !== undefined && (
            <View style={styles.right}>
              <TextLabel style={summaryTexts.normal} text={`Rs. ${convertToCurrency(billFinalAmount)}`} />
              <TextLabel style={summaryTexts.smallest} text={getDisplayFormat(issueDate)} />
            </View>
          )}
        </View>
      </FilledSectionPanel>
    );
  }
  if (!canEdit) return null;
  const { salesVoucherRefNumber, purchaseVoucherRefNumber } = AppStrings;
  return (
    <SectionTouchable onPress={onPress}>
      <UnfilledSectionRow
        icon={FormImages.REF_VOUCHER}
        title={voucherType === 'CREDIT_NOTE' ? salesVoucherRefNumber : purchaseVoucherRefNumber}
      />
    </SectionTouchable>
  );
};

const styles = StyleSheet.create({
  columns: { flexDirection: 'row', gap: 10 },
  left: { flex: 1 },
  right: { alignItems: 'flex-end' },
});
