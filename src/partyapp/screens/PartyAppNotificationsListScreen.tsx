import { StyleSheet, View } from 'react-native';
import { navigationActions } from '@/navigation/navigationActions';
import type { PartyAppCompany } from '@/parties/types';
import { onFirstReturn } from '@/platform/onFirstReturn';
import { AppColors } from '@/resources/AppColors';
import { AppConstants } from '@/resources/AppConstants';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import type { ShareStatus } from '@/services/shares';
import { HeaderBar } from '@/ui/headers/HeaderBar';
import { CommonList } from '@/ui/lists/CommonList';
import { showVoucherSummary } from '@/vouchers/model/saved/showVoucherSummary';
import { voucherActions } from '@/vouchers/model/saved/voucherActions';
import { NoNotifications } from '../components/NoNotifications';
import { NotificationRow } from '../components/NotificationRow';
import { notificationActions } from '../notificationActions';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    PartyAppNotificationsListScreen: {
      selectedCompany: PartyAppCompany;
      /** If set, tapping a notification does nothing. */
      fromVoucherScreen?: boolean;
    };
  }
}

interface Props extends ScreenProps<'PartyAppNotificationsListScreen'> {
  dispatch: AppDispatch;
  notifications: ShareStatus[];
}

interface State extends ScreenState {
  failure?: string;
}

class Screen extends BaseScreen<Props, State> {
  override state: State = { isLoading: true };

  private business = this.getNavigationParam('selectedCompany');
  private stopWaiting?: () => void;

  override componentDidMount() {
    super.componentDidMount();
    this.load({ isRefresh: false });
    this.stopWaiting = onFirstReturn(this.reload);
  }

  /** Reloads the list, since the user may have found out that a shared voucher or statement no longer exists. */
  protected override onReturn = () => this.load();

  override componentWillUnmount() {
    super.componentWillUnmount();
    this.stopWaiting?.();
  }

  override render() {
    const { isLoading, failure } = this.state;
    return (
      <View style={styles.screen}>
        <HeaderBar enableBackButton navigation={this.props.navigation} title="Notifications" />
        <CommonList
          data={this.props.notifications}
          enableRefresh
          failure={failure}
          isRefreshing={isLoading}
          onRefresh={this.reload}
          onRetry={this.reload}
          renderEmptyList={renderEmpty}
          renderItem={this.renderRow}
        />
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  private renderRow = ({ item }: { item: ShareStatus }) => (
    <NotificationRow businessName={this.business.name} notification={item} onPress={this.open} />
  );

  private reload = () => {
    this.setState({ isLoading: true, failure: undefined });
    this.load();
  };

  private load({ isRefresh } = { isRefresh: true }) {
    const end = (failure?: string) => this.setState({ isLoading: false, failure });
    this.props.dispatch(
      notificationActions.getPartyAppNotifications({
        companyId: this.business.id,
        partyId: this.business.party.id,
        isRefresh,
        onSuccess: () => end(),
        // An empty message is not an error: the business has not shared anything.
        onFailure: (message) => end(message || undefined),
      }),
    );
  }

  private open = ({ id, contentType, metaData, filterData }: ShareStatus) => {
    if (this.getNavigationParam('fromVoucherScreen')) return;
    const { dispatch } = this.props;
    dispatch(voucherActions.updateReadFlagOfShareStatus(id));
    if (contentType === 'PartyStatement') {
      dispatch(navigationActions.showPartiesAccountDetailScreen({ party: this.business, sharedStatusId: id }));
      return;
    }
    if (contentType !== 'Voucher' || !metaData?.voucherType) return;
    const opening = showVoucherSummary(metaData.voucherType.toUpperCase(), {
      mode: AppConstants.VOUCHER_DETAIL_MODE.VIEW,
      voucherNo: metaData.voucherNo,
      selectedVoucherId: filterData && 'voucherId' in filterData ? filterData.voucherId : undefined,
      sharedStatusId: id,
    });
    if (opening) dispatch(opening);
  };
}

const renderEmpty = () => <NoNotifications text={AppStrings.noPendingNotifications} />;

/** What one business has shared with the signed-in user. */
export const PartyAppNotificationsListScreen = connectScreen(({ notificationReducer }) => ({
  notifications: notificationReducer.notificationList,
}))(Screen);

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: AppColors.white } });
