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
import type { VoucherTransaction } from '../../../model/types';

interface TransactionDetailsSectionProps {
  transaction: VoucherTransaction;
  canEdit: boolean;
  onPress: () => void;
}

/** Shows how a receipt or payment was paid, such as in cash or by cheque. */
export const TransactionDetailsSection = ({ transaction, canEdit, onPress }: TransactionDetailsSectionProps) => {
  const { transactionType, receivedAmount, receivedFrom, transactionRefNo = '', date } = transaction;
  if (!transactionType) {
    return canEdit ? (
      <SectionTouchable onPress={onPress}>
        <UnfilledSectionRow icon={FormImages.TRANSACTION_DETAILS_ACTIVE} title={AppStrings.addTransactionDetails} />
      </SectionTouchable>
    ) : null;
  }
  return (
    <FilledSectionPanel
      hasArrow={canEdit}
      icon={FormImages.TRANSACTION_INACTIVE}
      onPress={canEdit ? onPress : undefined}
    >
      <View style={styles.line}>
        <TextLabel containerStyle={styles.left} style={summaryTexts.normal} text={transactionType} />
        <TextLabel style={summaryTexts.normal} text={`Rs. ${convertToCurrency(receivedAmount)}`} />
      </View>
      {receivedFrom || transactionRefNo ? (
        <View style={styles.line}>
          <TextLabel
            containerStyle={styles.left}
            style={summaryTexts.smallItalic}
            text={`${transactionRefNo} | ${getDisplayFormat(date)}`}
          />
          <TextLabel containerStyle={styles.right} style={[summaryTexts.small, styles.text]} text={receivedFrom} />
        </View>
      ) : null}
    </FilledSectionPanel>
  );
};

const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: 10 },
  left: { flex: 1 },
  right: { maxWidth: '50%' },
  text: { textAlign: 'right' },
});
