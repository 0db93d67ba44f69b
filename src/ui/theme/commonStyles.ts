import { Dimensions, StyleSheet } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppTheme } from './AppTheme';

const lightShadow = {
  shadowOpacity: 0.25,
  shadowRadius: 3.84,
};

const fillParent = {
  position: 'absolute',
  top: 0,
  right: 0,
  bottom: 0,
  left: 0,
} as const;

const shared = StyleSheet.create({
  emptyListComponentContainer: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
  emptyListText: {
    fontSize: 16,
    color: AppColors.textGray,
    textAlign: 'center',
    padding: '5%',
  },
  SpinnerStyle: {
    position: 'absolute',
    left: '45%',
    top: '40%',
  },
  floatingStyle: {
    position: 'absolute',
    bottom: '5%',
    right: '7%',
  },
  darkViewStyle: {
    ...fillParent,
    width: Dimensions.get('window').width,
    height: Dimensions.get('window').height,
    // The size above is read only once, when the app starts, but a browser window can grow.
    minWidth: '100%',
    minHeight: '100%',
    backgroundColor: AppColors.listDividorColor,
    opacity: 0.8,
    elevation: 9,
    zIndex: 9,
  },
  highlightContainer: {
    padding: 12,
    backgroundColor: AppTheme.sectionHeaderColor,
    ...lightShadow,
    shadowColor: AppTheme.sectionHeaderColor,
    shadowOffset: { width: 0, height: 5 },
    elevation: 2,
  },
  highlightTitle: {
    fontFamily: AppTheme.appMediumFont,
    fontSize: AppTheme.mediumTextSize,
  },
  highlightValue: {
    fontFamily: AppTheme.appRegularFont,
    fontSize: AppTheme.mediumTextSize,
  },
  sectionHeaderTextStyle: {
    color: AppTheme.sectionHeaderTxtColor,
    fontSize: 14,
    fontFamily: AppTheme.appMediumFont,
  },
  keyboardScrollViewContainer: {
    flex: 1,
    flexDirection: 'column',
    backgroundColor: AppColors.white,
  },
  /** A text field without a border, as wide as its row allows. */
  bareInput: {
    flex: 1,
    minHeight: 48,
    minWidth: 0,
    outlineStyle: 'solid',
    outlineWidth: 0,
    color: AppTheme.primaryTextColor,
    fontFamily: AppTheme.appRegularFont,
    fontSize: AppTheme.largeTextSize,
  },
  carouselCont: {
    ...fillParent,
    backgroundColor: 'rgba(0, 0, 0, 0.7)',
    alignItems: 'center',
    justifyContent: 'center',
    elevation: 8,
    zIndex: 8,
  },
});

export const {
  emptyListComponentContainer,
  emptyListText,
  SpinnerStyle,
  floatingStyle,
  darkViewStyle,
  highlightContainer,
  highlightTitle,
  highlightValue,
  sectionHeaderTextStyle,
  keyboardScrollViewContainer,
  bareInput,
  carouselCont,
} = shared;

const dropDownList = {
  position: 'absolute',
  width: 150,
  left: undefined,
  right: 0,
  marginRight: 8,
  marginTop: 24,
} as const;

export const navBarDropDown = StyleSheet.create({
  dropdownPicker: dropDownList,
  dropdownPickerNav: dropDownList,
  dropDownContainer: { height: 18 },
  dropDownContainerNav: { width: 25, height: 18, marginRight: 10 },
  dropdownText: {},
  dropdownImage: { width: 14, height: 18 },
});

export const bottomSheetModalStyles = StyleSheet.create({
  btDoneBtn: { width: '50%', alignSelf: 'center', marginTop: 15 },
});

export const bottomSheetStyles = StyleSheet.create({
  bottomHeaderStyle: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: 15,
    paddingHorizontal: AppTheme.edge,
  },
  headerText: { fontFamily: AppTheme.appMediumFont },
  crossIcon: { width: 15, height: 15 },
  btDoneBtn: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    height: 50,
    justifyContent: 'center',
    borderRadius: 0,
  },
  searchContainer: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: AppTheme.edge,
    marginBottom: 20,
    paddingHorizontal: 10,
    backgroundColor: AppTheme.sectionHeaderColor,
    borderRadius: 5,
  },
  searchIcon: { width: 20, height: 20, resizeMode: 'contain' },
  searchBox: { flex: 1, maxHeight: 40, paddingHorizontal: 10, borderRadius: 25 },
});
