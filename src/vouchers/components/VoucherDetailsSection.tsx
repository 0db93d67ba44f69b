import { upperFirst } from 'es-toolkit';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { navigationActions } from '@/navigation/navigationActions';
import { AppStrings } from '@/resources/AppStrings';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { FormImages } from '@/ui/images/FormImages';
import { TextLabel } from '@/ui/theme/TextLabel';
import { getDisplayFormat } from '@/utils/dates';
import type { AccountTypeRef, SupplierDetails, VoucherDetails, VoucherDraft } from '../model/types';
import type { VoucherTypeKey } from '../model/voucherConfigurator';
import { FilledSectionPanel } from './FilledSectionPanel';
import { SectionTouchable } from './SectionTouchable';
import { summaryTexts } from './summaryTexts';
import { UnfilledSectionRow } from './UnfilledSectionRow';

interface VoucherDetailsSectionProps {
  draft: Pick<VoucherDraft, 'voucherDetails'> & SupplierDetails;
  voucherType: VoucherTypeKey;
  canEdit: boolean;
  unfilledRowTitle?: string;
  dispatch: AppDispatch;
}

const Details = ({
  draft: { voucherDetails, supplierInvoiceDate, supplierInvoiceNo },
  voucherType,
  canEdit,
  unfilledRowTitle = AppStrings.addVoucherDetails,
  dispatch,
}: VoucherDetailsSectionProps) => {
  const supplierData = { supplierInvoiceDate, supplierInvoiceNo };
  const edit = () =>
    dispatch(navigationActions.showAddVoucherDetails({ voucherData: voucherDetails, voucherType, supplierData }));

  if (voucherDetails.accountType || voucherDetails.issueDate) {
    return (
      <VoucherDetailsResultView
        canEdit={canEdit}
        onPress={edit}
        supplierData={supplierData}
        voucherData={voucherDetails}
      />
    );
  }
  if (!canEdit) return null;
  return (
    <SectionTouchable onPress={edit}>
      <UnfilledSectionRow icon={FormImages.ADD_VOUCHER_DETAILS} title={unfilledRowTitle} />
    </SectionTouchable>
  );
};

/** Shows a voucher's number, dates, branch and ledger account. */
export const VoucherDetailsSection = connectScreen()(Details);

/** If a saved note lacks its account's name, `name` contains the voucher type. Show the usual account instead. */
const accountsOfNotes: Record<string, string> = { credit_note: 'Sales Account', debit_note: 'Purchase Account' };

const accountText = ({ name = '' }: AccountTypeRef = {}): string =>
  upperFirst((accountsOfNotes[name] ?? name).toLowerCase());

interface VoucherDetailsResultViewProps {
  voucherData: VoucherDetails;
  supplierData?: SupplierDetails;
  canEdit: boolean;
  onPress: () => void;
}

const VoucherDetailsResultView = ({ voucherData, supplierData, canEdit, onPress }: VoucherDetailsResultViewProps) => {
  const { voucherNo, issueDate, branch, accountType } = voucherData;
  return (
    <FilledSectionPanel
      hasArrow={canEdit}
      icon={FormImages.VOUCHER_DETAILS_GRAY}
      onPress={canEdit ? onPress : undefined}
    >
      <View style={styles.columns}>
        <View style={styles.left}>
          <Line style={summaryTexts.small} text={voucherNo} />
          <Line style={summaryTexts.smallItalic} text={branch?.name && `(${branch.name})`} />
          <Line style={summaryTexts.small} text={supplierData?.supplierInvoiceNo} />
        </View>
        <View style={styles.right}>
          <Line style={summaryTexts.smallest} text={getDisplayFormat(issueDate)} />
          <Line style={[summaryTexts.normal, styles.text]} text={accountText(accountType)} />
          <Line style={summaryTexts.smallest} text={getDisplayFormat(supplierData?.supplierInvoiceDate)} />
        </View>
      </View>
    </FilledSectionPanel>
  );
};

const Line = ({ text, style }: { text?: string | null; style: StyleProp<TextStyle> }) =>
  text ? <TextLabel style={style} text={text} /> : null;

const styles = StyleSheet.create({
  columns: { flexDirection: 'row', gap: 10 },
  left: { flex: 1 },
  right: { maxWidth: '62%', alignItems: 'flex-end' },
  text: { textAlign: 'right' },
});
