import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { gstinActions, type GstinFill } from '@/services/gstinActions';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import type { AppDispatch } from '@/services/state';
import { OutlinedButton } from '@/ui/buttons/OutlinedButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { TextField } from '@/ui/fields/TextField';
import { AppImages } from '@/ui/images/AppImages';
import { BottomSheetHeader } from '@/ui/sheets/BottomSheetHeader';
import { ModalBottomSheet } from '@/ui/sheets/ModalBottomSheet';
import { AppTheme } from '@/ui/theme/AppTheme';
import { bottomSheetModalStyles } from '@/ui/theme/commonStyles';

interface GstinLookUpProps {
  onFound: (business: GstinFill) => void;
  onFailure: (message: string) => void;
}

/** Asks for a GSTIN and finds the business that has it. */
export const GstinLookUp = ({ onFound, onFailure }: GstinLookUpProps) => {
  const dispatch = useDispatch<AppDispatch>();
  const sheet = useRef<ModalBottomSheet>(null);
  const [gstin, setGstin] = useState('');
  const [isSearching, setIsSearching] = useState(false);
  const close = () => sheet.current?.closeSheet();

  const search = () => {
    setIsSearching(true);
    const end = () => {
      setIsSearching(false);
      close();
    };
    dispatch(
      gstinActions.getPartyGSTDetails({
        gstin: gstin.trim().toUpperCase(),
        onSuccess: (business) => {
          end();
          setGstin('');
          onFound(business);
        },
        // The typed number stays, so that the user can correct it or try again.
        onFailure: (message) => {
          end();
          onFailure(message);
        },
      }),
    );
  };

  return (
    <>
      <OutlinedButton
        borderColor={AppColors.blueGlossy}
        buttonStyle={styles.button}
        containerStyle={styles.buttonPlace}
        fontSize={AppTheme.extraLargeTextSize}
        onPress={() => sheet.current?.openSheet()}
        title={AppStrings.autoPopByGstin}
        titleColor={AppColors.blueGlossy}
      />
      <ModalBottomSheet label={AppStrings.autoPopByGstin} ref={sheet}>
        <BottomSheetHeader onClosePress={close} />
        <View style={styles.sheet}>
          <TextField
            autoCapitalize="characters"
            autoFocus
            leftSideImage={AppImages.MONEY_BAG}
            onTextChange={setGstin}
            placeHolderText={AppStrings.gstin}
            text={gstin}
          />
          <PrimaryButton
            containerStyle={bottomSheetModalStyles.btDoneBtn}
            disabled={gstin.trim() === ''}
            isLoading={isSearching}
            onPress={search}
            title={AppStrings.submit}
          />
        </View>
      </ModalBottomSheet>
    </>
  );
};

const styles = StyleSheet.create({
  buttonPlace: { alignSelf: 'center', marginTop: 16 },
  button: { paddingVertical: 8 },
  sheet: { paddingHorizontal: 10, paddingBottom: 24 },
});
