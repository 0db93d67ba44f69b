import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { CheckBox } from '@/ui/selection/CheckBox';
import { internalNotesAsText } from '../model/drafts/internalNotes';
import type { VerifiedByEntry } from '../model/types';
import { SummaryDropdown } from './SummaryDropdown';
import { SummaryLink } from './SummaryLink';
import { summaryTexts } from './summaryTexts';

interface InternalPurposeSectionProps {
  canEdit: boolean;
  /** While one can choose, the company's team; else who has verified the voucher. */
  verifiedBy?: { id?: string; name: string }[];
  verifiedBySelected?: (verifier: VerifiedByEntry) => void;
  internalNotes?: string | string[];
  onAddInternalNotesPress?: () => void;
  /** Whether the party gets the voucher once it is saved. */
  sendReceipt?: boolean;
  onSendReceiptChange?: (sendReceipt: boolean) => void;
  showVerifiedBy?: boolean;
  showInternalNotes?: boolean;
  showSendReceipt?: boolean;
}

/** What the business notes about a voucher of any kind for itself. */
export const InternalPurposeSection = ({
  canEdit,
  verifiedBy = [],
  verifiedBySelected,
  internalNotes,
  onAddInternalNotesPress,
  sendReceipt,
  onSendReceiptChange,
  showVerifiedBy = true,
  showInternalNotes = true,
  showSendReceipt = true,
}: InternalPurposeSectionProps) => {
  const [chosen, setChosen] = useState('');
  const [team, setTeam] = useState<typeof verifiedBy>([]);
  // A team that could not be loaded anew stays as it was.
  if (canEdit && verifiedBy.length > 0 && verifiedBy !== team) setTeam(verifiedBy);
  const notes = internalNotesAsText(internalNotes);
  return (
    <View style={styles.section}>
      {showVerifiedBy && (
        <SummaryDropdown
          data={canEdit ? team.map(({ id = '', name }) => ({ value: name, refId: id })) : undefined}
          defaultValue={canEdit ? chosen : verifiedBy[0]?.name}
          label={AppStrings.verifiedBy}
          onChangeText={(name, index, choices) => {
            setChosen(name);
            verifiedBySelected?.({ name, refId: choices[index].refId });
          }}
        />
      )}
      {showInternalNotes &&
        (canEdit ? (
          <SummaryLink onPress={() => onAddInternalNotesPress?.()} title={AppStrings.navAddInternalNotes} />
        ) : (
          notes !== '' && <Text style={[summaryTexts.normal, styles.notes]}>{notes}</Text>
        ))}
      {showSendReceipt && (
        <CheckBox
          checkBoxColor={AppColors.themeColor}
          isChecked={sendReceipt}
          onClick={onSendReceiptChange}
          rightText={AppStrings.sendReceipt}
          style={styles.receipt}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  section: { paddingVertical: 4 },
  notes: { paddingHorizontal: 15, paddingVertical: 12 },
  receipt: { alignSelf: 'flex-start', marginHorizontal: 15 },
});
