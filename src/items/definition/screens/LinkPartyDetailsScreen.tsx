import { createRef } from 'react';
import { Image, Keyboard, StyleSheet } from 'react-native';
import { navigationActions } from '@/navigation/navigationActions';
import { partyActions } from '@/parties/partyActions';
import type { Party, PartyDesignCodeEntry } from '@/parties/types';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type FormField, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { Touchable } from '@/ui/buttons/Touchable';
import { TappableTextField } from '@/ui/fields/TappableTextField';
import { TextField } from '@/ui/fields/TextField';
import { AppImages } from '@/ui/images/AppImages';
import { ActionRow } from '@/ui/lists/ActionRow';
import { CommonList } from '@/ui/lists/CommonList';
import { BottomSheet } from '@/ui/sheets/BottomSheet';
import { BottomSheetSearchHeader } from '@/ui/sheets/BottomSheetSearchHeader';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { nameIncludes } from '@/utils/names';
import { validationRules } from '@/utils/validation';
import type { VendorLink } from '../types';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    LinkPartyDetailsScreen: {
      partyDetails: VendorLink;
      onPartyDetailDone: (linked: VendorLink) => void;
      /** If set, a vendor that is already linked cannot be changed, only the vendor's code. */
      isEditMode: boolean;
    };
  }
}

interface Props extends ScreenProps<'LinkPartyDetailsScreen'> {
  dispatch: AppDispatch;
  partyDesignCode: PartyDesignCodeEntry[];
}

interface State extends ScreenState {
  selectedParty: FormField<VendorLink['party']>;
  designCode: FormField;
  searchText: string;
  /** Why the vendor's codes could not be loaded. */
  failure?: string;
}

const CODE_TAKEN = 'Party Code Already Exist';

const { party, vendor, codes, partyCodes, vendorDesignCode, linkItemWithParty } = AppStrings;

class Screen extends BaseScreen<Props, State> {
  private given = this.getNavigationParam('partyDetails');
  private isEditMode = this.getNavigationParam('isEditMode');
  private codesSheet = createRef<BottomSheet>();

  override state: State = {
    isLoading: false,
    selectedParty: { value: this.given.party },
    designCode: { value: this.given.partyCode },
    searchText: '',
  };

  override componentDidMount() {
    super.componentDidMount();
    this.loadCodes();
  }

  protected override readonly nonFormState = ['searchText', 'failure'] as const;

  override render() {
    const { designCode, searchText, isLoading, failure } = this.state;
    const { value: selectedParty, error } = this.state.selectedParty;
    const isFixed = this.isEditMode && this.given.party !== undefined;
    return this.renderForm(
      { title: linkItemWithParty, action: AppStrings.done, onAction: this.onDoneClick },
      <>
        <TappableTextField
          disabled={isFixed}
          error={error}
          isPrompt={!selectedParty}
          leftSideImage={AppImages.ADD_PARTY_GREY_ICON}
          onPress={this.searchParty}
          opensList={!isFixed}
          placeHolderText={`${party} (${vendor})*`}
          text={selectedParty ? (selectedParty.name ?? '') : 'Select Party'}
        />
        <TextField
          {...this.field('designCode')}
          error={this.isTaken() ? { hasError: true, text: CODE_TAKEN, showImage: false } : designCode.error}
          leftSideImage={AppImages.ATTRIBUTE_ICON}
          placeHolderText={`${vendorDesignCode}*`}
          text={designCode.value}
        />
        {selectedParty && (
          <Touchable
            accessibilityRole="button"
            onPress={() => this.codesSheet.current?.openSheet()}
            style={styles.codes}
          >
            <TextLabel style={styles.link} text={`${party} (${vendor}) ${codes}`} />
            <Image source={AppImages.BLUE_RIGHT_ARROW_ICON} style={styles.arrow} />
          </Touchable>
        )}
      </>,
      <BottomSheet label={partyCodes} onClickClose={this.closeCodes} ref={this.codesSheet}>
        <BottomSheetSearchHeader
          onChangeSearchText={(text) => this.setState({ searchText: text })}
          onCloseClick={this.closeCodes}
          searchPlaceHolder={AppStrings.search}
          searchText={searchText}
          title={partyCodes}
        />
        <CommonList
          data={this.usedCodes().filter((code) => nameIncludes(code, searchText))}
          failure={failure}
          isRefreshing={isLoading}
          keyExtractor={(code) => code}
          onRetry={this.loadCodes}
          renderItem={({ item }) => <ActionRow value={item} />}
        />
      </BottomSheet>,
    );
  }

  /** The vendor's codes for other items. While they are loading, the slice may still hold those of another vendor. */
  private usedCodes(): string[] {
    if (this.state.isLoading) return [];
    return this.props.partyDesignCode.map(({ partyDesignCode }) => partyDesignCode);
  }

  /** Removes the space that phone keyboards add after a suggested word. */
  private get code() {
    return this.state.designCode.value.trim();
  }

  private isTaken(): boolean {
    const isOwn = this.isEditMode && this.code === this.given.partyCode;
    return !isOwn && this.usedCodes().includes(this.code);
  }

  private searchParty = () =>
    this.props.dispatch(
      navigationActions.showPartySearchScreen({
        relationType: 'vendor',
        onRowSelect: (chosen: Party) => this.setState({ selectedParty: { value: chosen } }, this.loadCodes),
      }),
    );

  private loadCodes = () => {
    const { value: selectedParty } = this.state.selectedParty;
    if (!selectedParty) return;
    this.setState({ isLoading: true, failure: undefined });
    this.props.dispatch(
      partyActions.getPartyDesignCodes({
        partyId: selectedParty.id,
        onSuccess: this.hideLoader,
        onFailure: (failure) => this.setState({ isLoading: false, failure }),
      }),
    );
  };

  private closeCodes = () => {
    this.setState({ searchText: '' });
    this.codesSheet.current?.closeSheet();
    Keyboard.dismiss();
  };

  private onDoneClick = () => {
    const { notEmpty } = validationRules;
    if (!this.areValid({ selectedParty: notEmpty, designCode: notEmpty })) return;
    if (this.isTaken()) return this.refuseForm();
    this.getNavigationParam('onPartyDetailDone')({ party: this.state.selectedParty.value, partyCode: this.code });
    this.goBack();
  };
}

/** Links an item to its vendor and to the vendor's code for it. */
export const LinkPartyDetailsScreen = connectScreen(({ parties: { partyDesignCode } }) => ({ partyDesignCode }))(
  Screen,
);

const styles = StyleSheet.create({
  codes: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 20, marginHorizontal: AppTheme.edge },
  link: { color: AppColors.blueGlossy },
  arrow: { width: 12, height: 12, resizeMode: 'contain' },
});
