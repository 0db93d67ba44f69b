import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppButton } from '@/ui/buttons/AppButton';
import { Chip } from '@/ui/buttons/Chip';
import { FloatingActionButton } from '@/ui/buttons/FloatingActionButton';
import { ImageTextButton } from '@/ui/buttons/ImageTextButton';
import { OutlinedButton } from '@/ui/buttons/OutlinedButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { RoundedButton } from '@/ui/buttons/RoundedButton';
import { SvgIcons } from '@/ui/icons/SvgIcons';
import { AppImages } from '@/ui/images/AppImages';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { GalleryCase } from './GalleryCase';

export const ButtonsSection = () => {
  const [presses, setPresses] = useState(0);
  const [labels, setLabels] = useState(['Cotton', 'Silk', 'Festival season']);
  const press = () => setPresses((count) => count + 1);

  return (
    <View>
      <TextLabel text={`Presses: ${presses}`} containerStyle={styles.presses} />
      <GalleryCase name="PrimaryButton: ready, busy, disabled, wide" style={styles.row}>
        <PrimaryButton title="Save" onPress={press} />
        <PrimaryButton title="Save busy" onPress={press} isLoading />
        <PrimaryButton title="Save off" onPress={press} disabled />
        <PrimaryButton title="Verify" onPress={press} containerStyle={styles.wide} />
      </GalleryCase>
      <GalleryCase name="AppButton: plain, with icon and shadow, busy, disabled" style={styles.row}>
        <AppButton
          title="Agree and Continue"
          bgColor={AppColors.themeColor}
          titleColor={AppColors.white}
          titleStyle={styles.fourteen}
          onPress={press}
        />
        <AppButton
          title=" More options"
          bgColor={AppColors.offWhiteText}
          titleColor={AppTheme.primaryTextColor}
          titleStyle={styles.fourteen}
          icon={<Image source={AppImages.SHARE_BLACK_ICON} style={styles.icon} />}
          cornerRadius={4}
          showShadow
          onPress={press}
        />
        <AppButton title="Busy" bgColor={AppColors.white} titleColor={AppColors.themeColor} loading onPress={press} />
        <AppButton
          title="Disabled"
          bgColor={AppColors.themeColor}
          titleColor={AppColors.white}
          titleStyle={styles.fourteen}
          disabled
          onPress={press}
        />
      </GalleryCase>
      <GalleryCase name="RoundedButton" style={styles.row}>
        <RoundedButton title="Next" titleColor={AppColors.white} onPress={press} />
        <RoundedButton title="Logout" bgColor={AppTheme.chipColor} onPress={press} />
      </GalleryCase>
      <GalleryCase
        name="OutlinedButton: plain, with icons, coloured, busy, disabled, long, icon only"
        style={styles.row}
      >
        <OutlinedButton title="Copy link" onPress={press} />
        <OutlinedButton title="Share" leftIcon={AppImages.SHARE_BLACK_ICON} onPress={press} />
        <OutlinedButton title="Accounts" leftSvg={SvgIcons.BankBlack} onPress={press} />
        <OutlinedButton
          title="Fill from GSTIN"
          titleColor={AppColors.blueGlossy}
          borderColor={AppColors.blueGlossy}
          onPress={press}
        />
        <OutlinedButton title="Fill busy" borderColor={AppColors.blueGlossy} isLoading disabled onPress={press} />
        <OutlinedButton title="Disabled" disabled onPress={press} />
        <OutlinedButton
          title="A title too long for the room that its form leaves it"
          containerStyle={styles.narrow}
          onPress={press}
        />
        <OutlinedButton accessibilityLabel="Settings" leftSvg={SvgIcons.settingsIcon} onPress={press} />
      </GalleryCase>
      <GalleryCase name="ImageTextButton: ready, busy" style={styles.row}>
        <ImageTextButton
          title="Scan Barcode"
          leftImage={AppImages.PHOTO_CAMERA}
          rightImage={AppImages.BARCODE_WHITE_ICON}
          onPress={press}
        />
        <ImageTextButton title="Scan busy" isLoading onPress={press} />
      </GalleryCase>
      <GalleryCase name="Chip" style={styles.row}>
        {labels.map((label) => (
          <Chip
            key={label}
            title={label}
            data={label}
            crossBtnClick={(removed) => setLabels((all) => all.filter((each) => each !== removed))}
          />
        ))}
        <Chip title="Coloured" titleColor={AppColors.white} bgColor={AppTheme.tags.green} />
        <Chip title="Outlined" bgColor={AppColors.white} borderColor={AppTheme.primaryAppColor} />
      </GalleryCase>
      <GalleryCase name="FloatingActionButton: with picture, with title" style={styles.list}>
        <FloatingActionButton image={AppImages.FLOATING_PLUS} onPress={press} />
        <FloatingActionButton title="+" buttonPosition={styles.secondCorner} onPress={press} />
      </GalleryCase>
    </View>
  );
};

const styles = StyleSheet.create({
  presses: { margin: 10 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 10 },
  wide: { width: '100%' },
  narrow: { width: 180 },
  fourteen: { fontSize: 14 },
  icon: { width: 16, height: 16 },
  list: { height: 140, backgroundColor: AppTheme.footerColor },
  secondCorner: { bottom: '8%', right: '40%' },
});
