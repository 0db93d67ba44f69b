import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { SearchHeader } from '@/ui/headers/SearchHeader';
import { PagedList } from '@/ui/lists/PagedList';
import { SectionHeader } from '@/ui/lists/SectionHeader';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { SearchNotFoundView } from '@/ui/lists/SearchNotFoundView';
import type { ReferenceVoucher } from '../../../model/types';
import type { NoteKey } from '../../../model/voucherConfigurator';
import { addCreditNoteVoucherActions } from '../addCreditNoteVoucherActions';
import { ReferenceVoucherRow } from '../components/ReferenceVoucherRow';
import { referencePages } from '../referencePages';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    RefrenceNumberSearchScreen: { voucherType: NoteKey };
  }
}

interface Props extends ScreenProps<'RefrenceNumberSearchScreen'> {
  dispatch: AppDispatch;
}

interface State extends ScreenState {
  searchText: string;
}

/**
 * A credit note refers to a sales bill, a debit note to a purchase. While the search text is empty, `numberStart` is
 * searched, because the numbers of all these bills begin with it.
 */
const searches = {
  CREDIT_NOTE: {
    voucherType: 'sales',
    numberStart: 'SA',
    placeholder: AppStrings.refNumberVoucherSalesSearchPlaceholder,
    title: AppStrings.listOfSalesVoucher,
  },
  DEBIT_NOTE: {
    voucherType: 'purchase',
    numberStart: 'PU',
    placeholder: AppStrings.refNumberVoucherPurchaseSearchPlaceholder,
    title: AppStrings.listOfPurchaseVoucher,
  },
} as const;

class Screen extends BaseScreen<Props, State> {
  override state: State = { isLoading: false, searchText: '' };

  private search = searches[this.getNavigationParam('voucherType')];

  override render() {
    const { searchText } = this.state;
    const { voucherType, numberStart, placeholder } = this.search;
    return (
      <View style={styles.screen}>
        <AppStatusBar />
        <SearchHeader
          onBackPress={this.goBack}
          onChangeText={(text) => this.setState({ searchText: text.trimStart() })}
          placeholder={placeholder}
          searchText={searchText}
        />
        <PagedList
          navigation={this.props.navigation}
          onFailure={this.showErrorUI}
          query={{ searchString: searchText || numberStart, voucherType }}
          renderEmptyList={this.renderNotFound}
          renderItem={this.renderRow}
          renderListHeader={this.renderTitle}
          source={referencePages}
        />
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  private renderTitle = () => <SectionHeader title={this.search.title} />;

  private renderNotFound = ({ searchString }: { searchString: string }) =>
    searchString === this.search.numberStart ? null : <SearchNotFoundView searchText={searchString} />;

  private renderRow = ({ item }: { item: ReferenceVoucher }) => (
    <ReferenceVoucherRow data={item} onPress={this.choose} />
  );

  private choose = (voucherDetails: ReferenceVoucher) => {
    const voucherType = this.getNavigationParam('voucherType');
    this.props.dispatch(addCreditNoteVoucherActions.addReferenceVoucher({ voucherDetails, voucherType }));
    this.goBack();
  };
}

/** Finds the bill that a credit or debit note refers to, by its number or party. */
export const RefrenceNumberSearchScreen = connectScreen()(Screen);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
});
