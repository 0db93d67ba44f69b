import { View } from 'react-native';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type FormField, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import { createRequestCounter } from '@/services/latestRequest';
import { AppSpinner } from '@/ui/feedback/AppSpinner';
import { TextField } from '@/ui/fields/TextField';
import { AppImages } from '@/ui/images/AppImages';
import { ActionRow } from '@/ui/lists/ActionRow';
import { SectionHeader } from '@/ui/lists/SectionHeader';
import { TextLabel } from '@/ui/theme/TextLabel';
import type { Amount } from '../../types';
import { getHsnCodeListBySearch } from '../../itemsActions';
import { formStyles } from '../formStyles';

/** An HSN code and the tax that it has been used with. A code that was only typed has no tax. */
export interface HsnUsage {
  hsn: string;
  taxPercentage?: Amount;
}

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    AddItemGroupHsnScreen: {
      hsnCode?: string;
      setHsnDetails: (chosen: HsnUsage) => void;
      isAdvance?: boolean;
    };
  }
}

interface State extends ScreenState {
  hsn: FormField;
  hsnList: HsnUsage[];
}

const TYPING_PAUSE_MS = 500;

/**
 * One row for each tax, because the chosen row also sets the tax of the group. A code that has not been used before has
 * no tax: if it were listed with 0 %, choosing it would make the group tax free.
 */
const rowsOf = ({ hsn, hsnList }: State): HsnUsage[] => {
  const rows = hsnList.filter(
    ({ taxPercentage }, position) =>
      hsnList.findIndex((other) => Number(other.taxPercentage) === Number(taxPercentage)) === position,
  );
  return rows.length === 0 && hsn.value !== '' ? [{ hsn: hsn.value }] : rows;
};

class Screen extends BaseScreen<ScreenProps<'AddItemGroupHsnScreen'>, State> {
  override state: State = {
    isLoading: true,
    hsn: { value: this.getNavigationParam('hsnCode') ?? '' },
    hsnList: [],
  };

  private countSearch = createRequestCounter();
  private pause?: ReturnType<typeof setTimeout>;

  override componentDidMount() {
    super.componentDidMount();
    this.searchSoon();
  }

  override componentWillUnmount() {
    super.componentWillUnmount();
    clearTimeout(this.pause);
    this.countSearch();
  }

  override render() {
    const rows = rowsOf(this.state);
    return this.renderForm(
      { title: 'HSN', action: AppStrings.done, onAction: this.onDoneClick, leavesWithoutAsking: true },
      <>
        <TextField
          {...this.field('hsn')}
          autoFocus
          leftSideImage={AppImages.HSN_CODE_ITEM_ICON}
          onSubmitEditing={this.onDoneClick}
          onTextChange={(value) => this.setState({ hsn: { value } }, this.searchSoon)}
          placeHolderText="HSN *"
        />
        <SectionHeader containerStyle={formStyles.header} title={AppStrings.prevUsed} />
        {this.state.isLoading ? (
          <View style={formStyles.spinner}>
            <AppSpinner />
          </View>
        ) : (
          rows.map((row) => (
            <ActionRow
              item={row}
              key={`${row.hsn} ${row.taxPercentage}`}
              onClickItem={this.choose}
              value={row.taxPercentage === undefined ? row.hsn : `${row.hsn} - ${row.taxPercentage}%`}
            />
          ))
        )}
        {!this.state.isLoading && rows.length === 0 && (
          <TextLabel containerStyle={formStyles.spinner} text="No codes yet. Type the first one above." />
        )}
      </>,
    );
  }

  private searchSoon = () => {
    clearTimeout(this.pause);
    this.pause = setTimeout(() => void this.search(), TYPING_PAUSE_MS);
  };

  private async search() {
    const isLatest = this.countSearch();
    this.showLoader();
    // If the codes cannot be loaded, the user can still type one.
    const hsnList = await getHsnCodeListBySearch({ searchText: this.state.hsn.value }).catch(() => []);
    if (isLatest()) this.setState({ hsnList, isLoading: false });
  }

  private choose = (chosen: HsnUsage) => {
    this.getNavigationParam('setHsnDetails')(chosen);
    this.goBack();
  };

  private onDoneClick = () => {
    const { value } = this.state.hsn;
    if (value === '') return this.refuseField('hsn', 'Please Enter hsn code');
    this.choose({ hsn: value });
  };
}

/** Lets the user choose an HSN code that the company already uses, or type a new one. */
export const AddItemGroupHsnScreen = connectScreen()(Screen);
