import { useState } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppImages } from '@/ui/images/AppImages';
import { PopupDialog } from '@/ui/sheets/PopupDialog';
import { TextLabel } from '@/ui/theme/TextLabel';
import type { VoucherParty } from '../model/types';

interface OnePartySelectionDialogProps {
  /** The parties of the selected vouchers. */
  parties: VoucherParty[];
  onConfirm: (party: VoucherParty) => void;
  onClose: () => void;
}

/** Asks which party's estimations to combine, because a voucher can only have one party. */
export const OnePartySelectionDialog = ({ parties, onConfirm, onClose }: OnePartySelectionDialogProps) => {
  const [chosen, setChosen] = useState(parties[0]);
  return (
    <PopupDialog label={AppStrings.selectVoucherOfOneParty} onClose={onClose} visible>
      <View style={styles.dialog}>
        <TextLabel style={styles.question} text={AppStrings.selectVoucherOfOneParty} />
        <ScrollView
          accessibilityLabel={AppStrings.selectVoucherOfOneParty}
          keyboardShouldPersistTaps="handled"
          role="radiogroup"
          scrollEnabled={parties.length > 3}
          style={styles.parties}
        >
          {parties.map((party) => {
            const isChosen = party.refId === chosen.refId;
            return (
              <Touchable
                accessibilityRole="radio"
                aria-checked={isChosen}
                key={party.refId}
                onPress={() => setChosen(party)}
                style={styles.party}
              >
                <Image source={isChosen ? AppImages.RADIO_SELECTED : AppImages.RADIO_UNSELECTED} style={styles.radio} />
                <TextLabel maxLines={1} text={party.name} />
              </Touchable>
            );
          })}
        </ScrollView>
        <View style={styles.buttons}>
          <Touchable accessibilityRole="button" onPress={() => onConfirm(chosen)} style={styles.button}>
            <TextLabel style={styles.yes} text={AppStrings.yes} />
          </Touchable>
          <Touchable accessibilityRole="button" onPress={onClose} style={styles.button}>
            <TextLabel style={styles.no} text={AppStrings.no} />
          </Touchable>
        </View>
      </View>
    </PopupDialog>
  );
};

const styles = StyleSheet.create({
  dialog: { padding: 20, backgroundColor: AppColors.white, borderRadius: 4 },
  question: { fontSize: 16 },
  parties: { flexGrow: 0, maxHeight: 180, marginVertical: 10 },
  party: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48 },
  radio: { width: 20, height: 20 },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end' },
  button: { minWidth: 60, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  yes: { color: AppColors.themeColor },
  no: { color: AppColors.textGray },
});
