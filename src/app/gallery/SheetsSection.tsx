import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { showAlert } from '@/platform/showAlert';
import { AppColors } from '@/resources/AppColors';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { ActionRow } from '@/ui/lists/ActionRow';
import { BottomSheet } from '@/ui/sheets/BottomSheet';
import { BottomSheetHeader } from '@/ui/sheets/BottomSheetHeader';
import { BottomSheetSearchHeader } from '@/ui/sheets/BottomSheetSearchHeader';
import { ChoiceSheet, type ChoiceSheetHandle } from '@/ui/sheets/ChoiceSheet';
import { ConfirmDialog } from '@/ui/sheets/ConfirmDialog';
import { ModalBottomSheet } from '@/ui/sheets/ModalBottomSheet';
import { OptionActionSheet } from '@/ui/sheets/OptionActionSheet';
import { TextLabel } from '@/ui/theme/TextLabel';

const GROUPS = ['Cotton', 'Silk', 'Linen', 'Wool'];

/** Every kind of sheet and dialog. They cover this section as they would cover a screen. */
export const SheetsSection = () => {
  const sheet = useRef<BottomSheet>(null);
  const modalSheet = useRef<ModalBottomSheet>(null);
  const choiceSheet = useRef<ChoiceSheetHandle>(null);
  const actionSheet = useRef<OptionActionSheet>(null);
  const [chosen, setChosen] = useState('nothing');
  const [searchText, setSearchText] = useState('');
  const [dialog, setDialog] = useState<'closed' | 'open' | 'waiting'>('closed');

  const deleteSlowly = () => {
    setDialog('waiting');
    setTimeout(() => setDialog('closed'), 2000);
  };
  const askToContinue = () =>
    showAlert('Continue?', 'The system asks on a phone, the app itself in a browser.', [
      { text: 'Cancel', onPress: () => setChosen('Cancel') },
      { text: 'Continue', onPress: () => setChosen('Continue') },
    ]);

  return (
    <View style={styles.section}>
      <TextLabel text={`Chosen: ${chosen}`} />
      <PrimaryButton onPress={() => sheet.current?.openSheet()} title="Bottom sheet" />
      <PrimaryButton onPress={() => modalSheet.current?.openSheet()} title="Modal bottom sheet" />
      <PrimaryButton onPress={() => choiceSheet.current?.openSheet()} title="Choice sheet" />
      <PrimaryButton onPress={() => actionSheet.current?.show()} title="Action sheet" />
      <PrimaryButton onPress={() => setDialog('open')} title="Confirm dialog" />
      <PrimaryButton onPress={askToContinue} title="Alert" />

      <BottomSheet label="Actions" ref={sheet}>
        <BottomSheetHeader onClosePress={() => sheet.current?.closeSheet()} title="Actions" />
        {GROUPS.map((group) => (
          <ActionRow item={group} key={group} onClickItem={setChosen} value={group} />
        ))}
      </BottomSheet>
      <ModalBottomSheet label="Select Item Group" ref={modalSheet}>
        <BottomSheetSearchHeader
          addBtnTitle="Group"
          onAddBtnClick={() => setChosen(searchText)}
          onChangeSearchText={setSearchText}
          onCloseClick={() => modalSheet.current?.closeSheet()}
          searchText={searchText}
          showAddBtn
          title="Select Item Group"
        />
        {GROUPS.filter((group) => group.toUpperCase().includes(searchText.toUpperCase())).map((group) => (
          <ActionRow item={group} key={group} onClickItem={setChosen} value={group} />
        ))}
      </ModalBottomSheet>
      <ChoiceSheet
        choices={GROUPS}
        onChoose={setChosen}
        ref={choiceSheet}
        textOf={(group) => group}
        title="Select Item Group"
      />
      <OptionActionSheet onActionSelect={setChosen} options={['Camera', 'Gallery', 'Cancel']} ref={actionSheet} />
      <ConfirmDialog
        isLoading={dialog === 'waiting'}
        message="Are you sure you want to delete the voucher?"
        okLabel="Delete"
        onCancelPress={() => setDialog('closed')}
        onOkPress={deleteSlowly}
        title="Delete Voucher?"
        visible={dialog !== 'closed'}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  section: { gap: 12, height: 600, padding: 12, overflow: 'hidden', backgroundColor: AppColors.white },
});
