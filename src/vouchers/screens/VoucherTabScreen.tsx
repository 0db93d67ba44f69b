import { sortBy } from 'es-toolkit';
import { StyleSheet, View } from 'react-native';
import { companiesActions } from '@/company/companiesActions';
import { navigationActions } from '@/navigation/navigationActions';
import { partyActions } from '@/parties/partyActions';
import { showAlert } from '@/platform/showAlert';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import { TabScreenHeader } from '@/screen/TabScreenHeader';
import { YearLine } from '@/screen/YearLine';
import { AnalyticsEvents, sendTrackEvent } from '@/services/analytics';
import { localStorageHelper, StorageKeys } from '@/services/localStorage';
import { AHEAD } from '@/services/paging';
import type { AppDispatch } from '@/services/state';
import { CommonList } from '@/ui/lists/CommonList';
import { VoucherTypeRow } from '../components/VoucherTypeRow';
import type { VoucherTypeOverview } from '../model/saved/listTypes';
import { voucherActions } from '../model/saved/voucherActions';
import { getVoucherTypeKeyFromValue } from '../model/voucherConfigurator';

interface Props extends ScreenProps {
  dispatch: AppDispatch;
  voucherList: VoucherTypeOverview[];
}

interface State extends ScreenState {
  failure?: string;
}

class Screen extends BaseScreen<Props, State> {
  override state: State = { isLoading: true };

  override componentDidMount() {
    super.componentDidMount();
    void sendTrackEvent(AnalyticsEvents.voucherScreen);
    localStorageHelper.setStorageItem({ key: StorageKeys.FROM_LOGIN, value: '' }).catch(() => undefined);
    this.load();
  }

  override render() {
    const { navigation, voucherList } = this.props;
    const { isLoading, failure } = this.state;
    return (
      <View style={styles.screen}>
        <TabScreenHeader navigation={navigation} title={AppStrings.vouchers} />
        <YearLine />
        <CommonList
          data={sortBy(voucherList, ['orderBy'])}
          enableRefresh
          failure={voucherList.length === 0 ? failure : undefined}
          isRefreshing={isLoading}
          keyExtractor={({ _id }) => _id}
          onRefresh={this.onRefresh}
          onRetry={this.onRefresh}
          renderItem={this.renderRow}
        />
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  private renderRow = ({ item }: { item: VoucherTypeOverview }) => (
    <VoucherTypeRow onPress={this.onTypePress} type={item} />
  );

  private onRefresh = () => {
    this.setState({ isLoading: true, failure: undefined });
    this.load();
  };

  private load() {
    const { dispatch } = this.props;
    dispatch(
      voucherActions.getVoucherList({
        onSuccess: this.hideLoader,
        onFailure: (failure) => {
          this.setState({ isLoading: false, failure });
          if (this.props.voucherList.length > 0) this.showErrorUI(failure);
        },
      }),
    );
    dispatch(partyActions.getPartiesList({ loadedBy: AHEAD }));
    dispatch(companiesActions.getBranches({}));
  }

  private onTypePress = ({ _id }: VoucherTypeOverview) => {
    const { dispatch } = this.props;
    const voucherType = getVoucherTypeKeyFromValue(_id);
    if (!voucherType) return showAlert('', 'Unhooked');
    dispatch(voucherActions.updateSelectedVoucher(voucherType));
    dispatch(navigationActions.showVoucherSummaryListing({ voucherType }));
  };
}

/** Lists the voucher types that the company uses. A tap opens the vouchers of that type. */
export const VoucherTabScreen = connectScreen(({ voucher: { voucherList } }) => ({ voucherList }))(Screen);

const styles = StyleSheet.create({ screen: { flex: 1 } });
