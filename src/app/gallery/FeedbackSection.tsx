import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { AppSpinner } from '@/ui/feedback/AppSpinner';
import { FullScreenLoader } from '@/ui/feedback/FullScreenLoader';
import { TopMessageBar } from '@/ui/feedback/TopMessageBar';

const LONG_MESSAGE = 'The voucher could not be saved, because its date lies outside the financial year. '.repeat(4);

/** Spinner, message bar and blocking loader. The last two cover this section as they would cover a screen. */
export const FeedbackSection = () => {
  const messageBar = useRef<TopMessageBar>(null);
  const loader = useRef<FullScreenLoader>(null);

  const showMessage = (message: string) => messageBar.current?.showMessageBar(message);
  const load = () => {
    loader.current?.showLoader();
    setTimeout(() => loader.current?.hideLoader(), 2000);
  };

  return (
    <View style={styles.section}>
      <AppSpinner style={styles.spinner} />
      <PrimaryButton onPress={() => showMessage('Updated Successfully')} title="Short message" />
      <PrimaryButton onPress={() => showMessage(LONG_MESSAGE)} title="Long message" />
      <PrimaryButton onPress={load} title="Block for two seconds" />
      <TopMessageBar ref={messageBar} />
      <FullScreenLoader ref={loader} />
    </View>
  );
};

const styles = StyleSheet.create({
  section: { gap: 12, height: 480, padding: 12, overflow: 'hidden', backgroundColor: AppColors.white },
  spinner: { width: 80, alignSelf: 'center' },
});
