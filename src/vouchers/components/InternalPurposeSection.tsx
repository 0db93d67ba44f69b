import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { companiesActions } from '@/company/companiesActions';
import type { TeamMember } from '@/company/types';
import { navigationActions } from '@/navigation/navigationActions';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { CheckBox } from '@/ui/selection/CheckBox';
import { AppTheme } from '@/ui/theme/AppTheme';
import { internalNotesAsText } from '../model/drafts/internalNotes';
import { purchaseSalesVoucherEdits } from '../model/drafts/purchaseSalesVoucherEdits';
import type { VoucherDraft } from '../model/types';
import type { VoucherTypeKey } from '../model/voucherConfigurator';
import { SummaryDropdown } from './SummaryDropdown';
import { SummaryLink } from './SummaryLink';
import { summaryTexts } from './summaryTexts';

interface InternalPurposeSectionProps {
  draft: Pick<VoucherDraft, 'verifiedBy'> & {
    internalNotes?: string | string[];
    /** Whether to send the voucher to the party when it is saved. */
    sendReceipt?: boolean;
  };
  voucherType: VoucherTypeKey;
  canEdit: boolean;
  showVerifiedBy?: boolean;
  showInternalNotes?: boolean;
  showSendReceipt?: boolean;
  /** The user selects one of them as the person who verified the voucher. */
  teamMembers: TeamMember[];
  dispatch: AppDispatch;
}

const { addVerifyBy, sendReceipt } = purchaseSalesVoucherEdits;

const InternalPurpose = ({
  draft,
  voucherType,
  canEdit,
  showVerifiedBy = true,
  showInternalNotes = true,
  showSendReceipt = true,
  teamMembers,
  dispatch,
}: InternalPurposeSectionProps) => {
  const [team, setTeam] = useState(teamMembers);
  // A failed reload empties `teamMembers`. Keep offering the names that were loaded before.
  if (teamMembers.length > 0 && teamMembers !== team) setTeam(teamMembers);
  const { verifiedBy, internalNotes } = draft;
  const notes = internalNotesAsText(internalNotes);
  return (
    <View style={styles.section}>
      {showVerifiedBy && (
        <SummaryDropdown
          data={canEdit ? team.map(({ id, name }) => ({ value: name, refId: id })) : undefined}
          defaultValue={verifiedBy.map(({ name }) => name).join(', ')}
          label={AppStrings.verifiedBy}
          onChangeText={(name, index, choices) =>
            dispatch(addVerifyBy({ verify: { name, refId: choices[index].refId }, voucherType }))
          }
          onReload={canEdit ? (callbacks) => dispatch(companiesActions.getTeamNames(callbacks)) : undefined}
        />
      )}
      {showInternalNotes &&
        (canEdit ? (
          <SummaryLink
            onPress={() => dispatch(navigationActions.showAddInternalNotesScreen({ internalNotes, voucherType }))}
            title={notes || AppStrings.navAddInternalNotes}
          />
        ) : (
          notes !== '' && <Text style={[summaryTexts.normal, styles.notes]}>{notes}</Text>
        ))}
      {showSendReceipt && (
        <CheckBox
          checkBoxColor={AppColors.themeColor}
          // The voucher is sent when it is saved, so the choice only matters while editing.
          disabled={!canEdit}
          isChecked={draft.sendReceipt}
          onClick={(send) => dispatch(sendReceipt({ send, voucherType }))}
          rightText={AppStrings.sendReceipt}
          style={styles.receipt}
        />
      )}
    </View>
  );
};

/** The part of a voucher that only the business sees: who verified it, internal notes, and whether to send it. */
export const InternalPurposeSection = connectScreen(({ companies: { teamMembers } }) => ({ teamMembers }))(
  InternalPurpose,
);

const styles = StyleSheet.create({
  section: { paddingVertical: 4 },
  notes: { paddingHorizontal: AppTheme.edge, paddingVertical: 12 },
  receipt: { alignSelf: 'flex-start', marginHorizontal: AppTheme.edge },
});
