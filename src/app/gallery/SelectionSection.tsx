import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { SvgIcons } from '@/ui/icons/SvgIcons';
import { BottomTabBar, TabItemTypeEnum } from '@/ui/selection/BottomTabBar';
import { CheckBox } from '@/ui/selection/CheckBox';
import { OnOffSwitch } from '@/ui/selection/OnOffSwitch';
import { RadioButton } from '@/ui/selection/RadioButton';
import { AppTheme } from '@/ui/theme/AppTheme';
import { GalleryCase } from './GalleryCase';

export const SelectionSection = () => {
  const [isTicked, setTicked] = useState(true);
  const [side, setSide] = useState('Credit');
  const [isOn, setOn] = useState(true);
  const color = AppTheme.primaryAppColor;

  return (
    <View>
      <GalleryCase name="CheckBox: with text, left text, some, disabled, alone" style={styles.row}>
        <CheckBox checkBoxColor={color} isChecked={isTicked} onClick={setTicked} rightText="Show price" />
        <CheckBox checkBoxColor={color} isChecked={!isTicked} onClick={(value) => setTicked(!value)} leftText="Hide " />
        <CheckBox checkBoxColor={color} isIndeterminate rightText="Some" />
        <CheckBox checkBoxColor={color} isChecked disabled rightText="Disabled" />
        <CheckBox accessibilityLabel="Alone" checkBoxColor={color} isChecked={isTicked} onClick={setTicked} />
      </GalleryCase>
      <GalleryCase name="RadioButton" style={styles.row}>
        {['Credit', 'Debit'].map((name) => (
          <RadioButton
            key={name}
            name={name}
            isChecked={side === name}
            onChange={() => setSide(name)}
            radioCheckedColor={color}
            radioCircleBorderColor={color}
          />
        ))}
        <RadioButton name="Grey ring" isChecked radioCheckedColor={AppColors.selectionBlue} />
      </GalleryCase>
      <GalleryCase name="OnOffSwitch: on and off, with text, of its own colours, refused, disabled" style={styles.row}>
        <OnOffSwitch accessibilityLabel="Visible" value={isOn} onValueChange={setOn} />
        <OnOffSwitch accessibilityLabel="Invisible" value={!isOn} onValueChange={(value) => setOn(!value)} />
        <OnOffSwitch accessibilityLabel="With text" value={isOn} onValueChange={setOn} renderActiveText />
        <OnOffSwitch
          accessibilityLabel="Discount"
          value={isOn}
          onValueChange={setOn}
          trueStateBGColor={AppColors.blueLink}
          trueStateCircleColor={AppColors.blueLink}
          falseStateBGColor={AppColors.textGray}
        />
        <OnOffSwitch accessibilityLabel="Refused" value={false} />
        <OnOffSwitch accessibilityLabel="Disabled" value disabled />
      </GalleryCase>
      <GalleryCase name="BottomTabBar: titles, subtitles, icons">
        <ScreenFoot>
          <BottomTabBar tabItemType={TabItemTypeEnum.OnlyTitle} tabs={[{ title: 'Income' }, { title: 'Expense' }]} />
        </ScreenFoot>
        <ScreenFoot>
          <BottomTabBar
            defaultSelectedTab={2}
            tabItemType={TabItemTypeEnum.TitleNSubtitle}
            tabs={[
              { title: 'All', subTitle: '128' },
              { title: 'Unpaid', subTitle: '₹ 12,40,000.00' },
              { title: 'Paid', subTitle: '₹ 98,000.50' },
            ]}
          />
        </ScreenFoot>
        <ScreenFoot>
          <BottomTabBar
            tabItemType={TabItemTypeEnum.ImageNTitle}
            tabs={[
              { title: 'Unreconciled Statement', svg: SvgIcons.statement_icon },
              { title: 'Full Statement', svg: SvgIcons.statement_icon },
            ]}
          />
        </ScreenFoot>
      </GalleryCase>
    </View>
  );
};

/** A tab bar is a tenth as high as its screen, so this renders a whole screen but shows only its lower end. */
const ScreenFoot = ({ children }: { children: ReactNode }) => (
  <View style={styles.foot}>
    <View style={styles.screen}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 20 },
  foot: { height: 85, marginBottom: 10, justifyContent: 'flex-end', overflow: 'hidden' },
  screen: { height: 850, flexShrink: 0, justifyContent: 'flex-end' },
});
