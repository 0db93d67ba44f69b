import { StyleSheet, View } from 'react-native';
import { navigationActions } from '@/navigation/navigationActions';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { CommonHeader } from '@/ui/headers/CommonHeader';
import { NavBarTextButton } from '@/ui/headers/NavBarTextButton';
import { ListSeparator } from '@/ui/lists/ListSeparator';
import { PagedList } from '@/ui/lists/PagedList';
import { SectionHeader } from '@/ui/lists/SectionHeader';
import { ConfirmDialog } from '@/ui/sheets/ConfirmDialog';
import type { VoucherTransaction } from '../../../model/types';
import type { SettlementKey } from '../../../model/voucherConfigurator';
import { addReceiptParticularsActions } from '../addReceiptParticularsActions';
import { AgainstVoucherListRow } from '../components/AgainstVoucherListRow';
import { AmountLeftFooter } from '../components/AmountLeftFooter';
import { PlainTextRow } from '../components/PlainTextRow';
import { openVoucherPages } from '../openVoucherPages';
import { unrecordedVouchersOf } from '../openVouchers';
import { receiptActions } from '../receiptActions';
import { getAgainstVoucherAmount, getAmountLeftToBeRecorded, idOf } from '../settledVouchers';
import type { AgainstVoucherRow } from '../types';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    NewAgainstVoucherScreen: {
      voucherType: SettlementKey;
      /** The ledger account whose vouchers are settled, not its party. */
      partyId: string;
      /** Its `receivedAmount` is what the account pays; without one, the settled vouchers say it. */
      transactionObj: VoucherTransaction;
    };
  }
}

interface Props extends ScreenProps<'NewAgainstVoucherScreen'> {
  dispatch: AppDispatch;
  recordedVouchers: AgainstVoucherRow[];
}

interface State extends ScreenState {
  /** Asked about before it is taken back. */
  selectedRecordedVoucher?: AgainstVoucherRow;
}

class Screen extends BaseScreen<Props, State> {
  override state: State = { isLoading: false };

  private voucherType = this.getNavigationParam('voucherType');
  private transaction = this.getNavigationParam('transactionObj');
  private accountId = this.getNavigationParam('partyId');
  private source = openVoucherPages(this.accountId, unrecordedVouchersOf(this.accountId));

  override render() {
    const { navigation, recordedVouchers } = this.props;
    return (
      <View style={styles.screen}>
        <CommonHeader
          enableBackButton
          navigation={navigation}
          rightComponents={
            <>
              {this.getNavBarSearchButton()}
              <NavBarTextButton onPress={this.done} title={AppStrings.navDone} />
            </>
          }
          title={AppStrings.navAgainstVouchers}
        />
        <PagedList
          extraData={recordedVouchers}
          keyExtractor={idOf}
          navigation={navigation}
          onFailure={this.showErrorUI}
          renderEmptyList={renderNothing}
          renderItem={this.renderOpenVoucher}
          renderListHeader={this.renderRecordedVouchers}
          source={this.source}
        />
        <AmountLeftFooter amountLeft={this.amountLeft} />
        {this.renderDialog()}
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  private renderRecordedVouchers = () => {
    const { recordedVouchers } = this.props;
    return (
      <>
        <SectionHeader title={AppStrings.recordedVouchers} />
        {recordedVouchers.length === 0 && <PlainTextRow text={AppStrings.noVoucherRecorded} />}
        {recordedVouchers.map((voucher, index) => (
          <View key={idOf(voucher)}>
            {index > 0 && <ListSeparator />}
            <AgainstVoucherListRow
              data={voucher}
              onRowDelete={this.askToDelete}
              onRowPress={this.onRecordedVoucherPress}
            />
          </View>
        ))}
        <SectionHeader title={AppStrings.againstVouchers} />
      </>
    );
  };

  private renderOpenVoucher = ({ item }: { item: AgainstVoucherRow }) => (
    <AgainstVoucherListRow data={item} onRowPress={this.onOpenVoucherPress} />
  );

  private renderDialog() {
    const { selectedRecordedVoucher } = this.state;
    const close = () => this.setState({ selectedRecordedVoucher: undefined });
    return (
      <ConfirmDialog
        message={AppStrings.recordedVoucherDeleteMessage}
        onCancelPress={close}
        onOkPress={() => {
          if (selectedRecordedVoucher) {
            this.props.dispatch(receiptActions.removeRecordedVoucher(selectedRecordedVoucher));
          }
          close();
        }}
        title={AppStrings.deleteAgainstVoucher}
        visible={selectedRecordedVoucher !== undefined}
      />
    );
  }

  private get amountLeft() {
    return getAmountLeftToBeRecorded(this.voucherType, this.transaction, this.props.recordedVouchers);
  }

  private askToDelete = (selectedRecordedVoucher: AgainstVoucherRow) => this.setState({ selectedRecordedVoucher });

  private onOpenVoucherPress = (voucher: AgainstVoucherRow) => this.openAmount(voucher, this.amountLeft, false);

  /** While its amount is changed, it is not recorded. */
  private onRecordedVoucherPress = (voucher: AgainstVoucherRow) =>
    this.openAmount(voucher, this.amountLeft + getAgainstVoucherAmount(this.voucherType, [voucher]), true);

  private openAmount(voucher: AgainstVoucherRow, amountLeft: number, isRecorded: boolean) {
    const { dispatch } = this.props;
    const { showAmountDueAgainstVoucherScreen } = navigationActions;
    dispatch(
      showAmountDueAgainstVoucherScreen(voucher, amountLeft, isRecorded, false, this.transaction, this.voucherType),
    );
  }

  override onNavBarSearchClick = () =>
    this.props.dispatch(
      navigationActions.showAgainstVoucherSearchScreen(this.amountLeft, this.accountId, this.voucherType),
    );

  private done = () => {
    const { dispatch, recordedVouchers } = this.props;
    if (recordedVouchers.length === 0) return;
    if (!Number(this.transaction.receivedAmount)) {
      const receivedAmount = getAgainstVoucherAmount(this.voucherType, recordedVouchers);
      dispatch(addReceiptParticularsActions.addParticularTransactionDetails({ ...this.transaction, receivedAmount }));
    }
    this.goBack();
  };
}

const renderNothing = () => <PlainTextRow />;

/** Which vouchers of an account a receipt or payment settles, and with how much. */
export const NewAgainstVoucherScreen = connectScreen(({ receipt: { recordedVouchers } }) => ({ recordedVouchers }))(
  Screen,
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
});
