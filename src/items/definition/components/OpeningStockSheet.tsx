import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { AppStrings } from '@/resources/AppStrings';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { TextField } from '@/ui/fields/TextField';
import { BottomSheetHeader } from '@/ui/sheets/BottomSheetHeader';
import { ModalBottomSheet } from '@/ui/sheets/ModalBottomSheet';
import { AppTheme } from '@/ui/theme/AppTheme';
import { bottomSheetModalStyles } from '@/ui/theme/commonStyles';
import { TextLabel } from '@/ui/theme/TextLabel';
import type { OpeningStockEntry } from '../../types';
import { formStyles } from '../formStyles';
import { changeStock, isStockValid } from '../openingStock';

interface OpeningStockSheetProps {
  /** The stock entered so far, one entry for each branch. */
  entries: readonly OpeningStockEntry[];
  onDone: (entries: OpeningStockEntry[]) => void;
  ref?: Ref<Pick<ModalBottomSheet, 'openSheet'>>;
}

type Edited = Partial<Pick<OpeningStockEntry, 'qty' | 'unitPrice'>>;

const TITLE = `${AppStrings.openingStock} Details`;

/**
 * Asks for the opening stock of each branch. "Done" keeps the entries and the cross discards them. A tap beside the
 * sheet only hides it: when it opens again, the entries are still there.
 */
export const OpeningStockSheet = ({ entries, onDone, ref }: OpeningStockSheetProps) => {
  const sheet = useRef<ModalBottomSheet>(null);
  const [edited, setEdited] = useState<Record<string, Edited>>({});
  const [isRefused, setRefused] = useState(false);
  useImperativeHandle(ref, () => ({ openSheet: () => sheet.current?.openSheet() }), []);

  const working = entries.map((entry) => changeStock(entry, edited[entry.refBranchId] ?? {}));
  const change = ({ refBranchId }: OpeningStockEntry, changed: Edited) => {
    setRefused(false);
    setEdited((before) => ({ ...before, [refBranchId]: { ...before[refBranchId], ...changed } }));
  };
  const leave = () => {
    setRefused(false);
    setEdited({});
    sheet.current?.closeSheet();
  };
  const finish = () => {
    if (!working.every(isStockValid)) return setRefused(true);
    // Stock that the user has only looked at goes on following the purchase price.
    if (Object.keys(edited).length > 0) onDone(working);
    leave();
  };

  return (
    <ModalBottomSheet label={TITLE} ref={sheet}>
      <BottomSheetHeader onClosePress={leave} title={TITLE} />
      <ScrollView keyboardShouldPersistTaps="handled" style={styles.entries}>
        {working.map((entry) => (
          <View key={entry.refBranchId}>
            <TextLabel containerStyle={styles.branch} style={styles.branchName} text={`${entry.refBranchName}:`} />
            <View style={formStyles.sum}>
              <TextField
                bgStyle={formStyles.term}
                currency
                keyboardType="numeric"
                onTextChange={(qty) => change(entry, { qty })}
                placeHolderText={AppStrings.quantity}
                text={String(entry.qty)}
              />
              <TextLabel containerStyle={formStyles.sign} text="*" />
              <TextField
                bgStyle={formStyles.term}
                currency
                keyboardType="numeric"
                onTextChange={(unitPrice) => change(entry, { unitPrice })}
                placeHolderText={AppStrings.unitPrice}
                text={String(entry.unitPrice)}
              />
              <TextLabel containerStyle={formStyles.sign} text="=" />
              <TextField
                bgStyle={formStyles.term}
                editable={false}
                onTextChange={() => {}}
                placeHolderText="Value"
                text={String(entry.qtyPrice)}
              />
            </View>
          </View>
        ))}
      </ScrollView>
      {isRefused && (
        <TextLabel containerStyle={styles.error} style={styles.errorText} text={ErrorTexts.plzAddValuesProperly} />
      )}
      <PrimaryButton containerStyle={[bottomSheetModalStyles.btDoneBtn, styles.done]} onPress={finish} title="Done" />
    </ModalBottomSheet>
  );
};

const styles = StyleSheet.create({
  entries: { flexGrow: 0 },
  branch: { marginTop: 10, marginHorizontal: AppTheme.edge },
  branchName: { fontFamily: AppTheme.appMediumFont },
  error: { alignItems: 'center', marginTop: 10 },
  errorText: { color: AppTheme.errorTextColor },
  done: { marginBottom: 25 },
});
