import { Component } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, Text, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppFonts } from '@/resources/AppFonts';
import { Touchable } from '@/ui/buttons/Touchable';
import { type SvgDrawing, SvgIcon } from '@/ui/icons/SvgIcon';
import { AppTheme, DENSE_TEXT } from '@/ui/theme/AppTheme';

export const TabItemTypeEnum = { OnlyTitle: 0, TitleNSubtitle: 1, OnlyImage: 2, ImageNTitle: 3 } as const;

export interface TabItem {
  title: string;
  subTitle?: string;
  image?: { selected: ImageSourcePropType; unselected: ImageSourcePropType };
  svg?: SvgDrawing;
}

interface BottomTabBarProps {
  tabs?: readonly TabItem[];
  tabItemType: (typeof TabItemTypeEnum)[keyof typeof TabItemTypeEnum];
  /** Read once, when the bar is created. */
  defaultSelectedTab?: number;
  onChangeTab?: (index: number) => void;
}

/** The tabs across the bottom of a report, a statement or a list. */
export class BottomTabBar extends Component<BottomTabBarProps, { selectedTab: number }> {
  override state = { selectedTab: this.props.defaultSelectedTab ?? 0 };

  private select = (index: number) => {
    this.props.onChangeTab?.(index);
    this.setState({ selectedTab: index });
  };

  private renderTab = (tab: TabItem, index: number) => {
    const isSelected = index === this.state.selectedTab;
    const color = isSelected ? AppTheme.selectedTabColor : AppTheme.unSelectedTabColor;
    const hasPictures = this.props.tabItemType === TabItemTypeEnum.ImageNTitle;
    return (
      <Touchable
        key={index}
        accessibilityRole="tab"
        aria-selected={isSelected}
        onPress={() => this.select(index)}
        style={[styles.tab, isSelected && styles.selectedTab]}
      >
        {hasPictures && tab.image && (
          <Image source={isSelected ? tab.image.selected : tab.image.unselected} style={styles.picture} />
        )}
        {hasPictures && tab.svg && <SvgIcon source={tab.svg} fillColor={color} style={styles.picture} />}
        <Text maxFontSizeMultiplier={DENSE_TEXT} style={[styles.title, { color }]}>
          {tab.title}
        </Text>
        {!hasPictures && tab.subTitle ? (
          <Text style={[styles.subTitle, isSelected && styles.selectedSubTitle]}>{tab.subTitle}</Text>
        ) : null}
      </Touchable>
    );
  };

  override render() {
    return (
      <View style={styles.bar}>
        <View accessibilityRole="tablist" style={styles.tabs}>
          {this.props.tabs?.map(this.renderTab)}
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  bar: { height: '10%', minHeight: 50, marginBottom: 0, backgroundColor: '#F6F6F6' },
  tabs: {
    flex: 1,
    flexDirection: 'row',
    backgroundColor: '#F6F6F6',
    shadowColor: AppTheme.sectionHeaderColor,
    shadowOffset: { width: 0, height: 50 },
    shadowOpacity: 0.5,
    shadowRadius: 3.84,
    elevation: 9,
  },
  tab: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'space-evenly',
    borderTopWidth: 2,
    borderTopColor: 'transparent',
  },
  selectedTab: { borderTopColor: AppTheme.selectedTabColor },
  picture: { width: 20, height: 20, marginBottom: 5, resizeMode: 'contain' },
  title: { fontFamily: AppTheme.appRegularFont, fontSize: AppTheme.mediumTextSize, textAlign: 'center' },
  subTitle: { fontFamily: AppFonts.ROBOTO_REGULAR, fontSize: 10, color: AppTheme.primaryTextColor },
  selectedSubTitle: { color: AppColors.black },
});
