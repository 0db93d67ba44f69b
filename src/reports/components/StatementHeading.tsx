import { use } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ScreenTitleId } from '@/navigation/screenTitle';
import { AppColors } from '@/resources/AppColors';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppImages } from '@/ui/images/AppImages';
import { RoundPicture } from '@/ui/images/RoundPicture';
import { AppTheme, DENSE_TEXT } from '@/ui/theme/AppTheme';
import { balanceText } from '@/utils/format';

interface StatementHeadingProps {
  name: string;
  picture?: string;
  /** An account's current balance, once it has loaded. Negative for a credit balance. */
  balance?: number;
  onPress?: () => void;
}

/** Shows in the header which account or item the statement belongs to, and an account's current balance. */
export const StatementHeading = ({ name, picture, balance, onPress }: StatementHeadingProps) => {
  const titleId = use(ScreenTitleId);
  const content = (
    <>
      <RoundPicture placeholder={AppImages.PARTY_PLACEHOLDER} size={35} url={picture} />
      <View style={styles.texts}>
        <Text accessibilityRole={onPress ? undefined : 'header'} id={titleId} numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        {balance !== undefined && (
          // Wraps on a narrow phone, because an amount must not be cut off.
          <Text maxFontSizeMultiplier={DENSE_TEXT} style={styles.balance}>
            {`Current Balance : Rs. ${balanceText(balance)}`}
          </Text>
        )}
      </View>
    </>
  );
  if (!onPress) return <View style={styles.heading}>{content}</View>;
  return (
    <Touchable accessibilityRole="button" onPress={onPress} style={styles.heading}>
      {content}
    </Touchable>
  );
};

const styles = StyleSheet.create({
  heading: { flex: 1, flexDirection: 'row', alignItems: 'center', minHeight: 44, paddingVertical: 4 },
  texts: { flex: 1, marginLeft: 8 },
  name: { color: AppColors.white, fontFamily: AppTheme.appMediumFont, fontSize: AppTheme.largeTextSize },
  balance: { color: AppColors.white, fontFamily: AppTheme.appRegularFont, fontSize: AppTheme.mediumTextSize },
});
