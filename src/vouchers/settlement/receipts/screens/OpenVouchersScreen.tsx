import { StyleSheet, View } from 'react-native';
import { navigationActions } from '@/navigation/navigationActions';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenState } from '@/screen/BaseScreen';
import type { AnyScreenProps } from '@/screen/BaseTabScreen';
import type { PageSource } from '@/services/paging';
import type { AppDispatch } from '@/services/state';
import { CommonHeader } from '@/ui/headers/CommonHeader';
import { NavBarTextButton } from '@/ui/headers/NavBarTextButton';
import { ListSeparator } from '@/ui/lists/ListSeparator';
import { PagedList } from '@/ui/lists/PagedList';
import { SectionHeader } from '@/ui/lists/SectionHeader';
import { ConfirmDialog } from '@/ui/sheets/ConfirmDialog';
import type { VoucherTransaction } from '../../../model/types';
import type { SettlementKey } from '../../../model/voucherConfigurator';
import { askForAmount } from '../askForAmount';
import { AgainstVoucherListRow } from '../components/AgainstVoucherListRow';
import { AmountLeftFooter } from '../components/AmountLeftFooter';
import { PlainTextRow } from '../components/PlainTextRow';
import { receiptActions } from '../receiptActions';
import { getAmountLeftToBeRecorded, idOf } from '../settledVouchers';
import type { AgainstVoucherRow } from '../types';

export interface OpenVouchersParams {
  voucherType: SettlementKey;
  /** `receivedAmount` is the amount paid. Without it, the amount is the sum of the settled vouchers. */
  transactionObj?: VoucherTransaction;
}

export interface OpenVouchersProps extends AnyScreenProps {
  navigation: AnyScreenProps['navigation'] & {
    getParam: <Name extends keyof OpenVouchersParams>(name: Name) => OpenVouchersParams[Name];
  };
  dispatch: AppDispatch;
  recordedVouchers: AgainstVoucherRow[];
}

export interface OpenVouchersState extends ScreenState {
  /** The selected voucher that the user is about to delete. Set while the app asks for confirmation. */
  selectedRecordedVoucher?: AgainstVoucherRow;
}

/**
 * Lets the user select the open vouchers that a receipt or payment settles, and the amounts. Derived screens define
 * whose vouchers are listed.
 */
export abstract class OpenVouchersScreen<
  Props extends OpenVouchersProps,
  State extends OpenVouchersState = OpenVouchersState,
> extends BaseScreen<Props, State> {
  protected voucherType = this.props.navigation.getParam('voucherType');
  protected transaction = this.props.navigation.getParam('transactionObj') ?? {};

  protected abstract action: string;
  /** The ledger account, once it is known. */
  protected abstract accountId?: string;
  protected abstract source: PageSource<AgainstVoucherRow>;
  protected abstract done: () => void;
  /**
   * If true, the form for a voucher's amount starts with the amount entered before, or 0, instead of a proposed one.
   */
  protected isEditing = false;

  override render() {
    const { navigation } = this.props;
    return (
      <View style={styles.screen}>
        <CommonHeader
          enableBackButton
          navigation={navigation}
          rightComponents={
            <>
              {this.getNavBarSearchButton()}
              <NavBarTextButton onPress={() => this.done()} title={this.action} />
            </>
          }
          title={AppStrings.navAgainstVouchers}
        />
        {this.renderVouchers()}
        <AmountLeftFooter amountLeft={this.amountLeft} />
        {this.renderDialog()}
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  protected renderVouchers() {
    return (
      <PagedList
        extraData={this.props.recordedVouchers}
        keyExtractor={idOf}
        navigation={this.props.navigation}
        onFailure={this.showErrorUI}
        renderEmptyList={renderNothing}
        renderItem={this.renderOpenVoucher}
        renderListHeader={this.renderRecordedVouchers}
        source={this.source}
      />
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
            <AgainstVoucherListRow data={voucher} onRowDelete={this.askToDelete} onRowPress={this.openAmount} />
          </View>
        ))}
        <SectionHeader title={AppStrings.againstVouchers} />
      </>
    );
  };

  private renderOpenVoucher = ({ item }: { item: AgainstVoucherRow }) => (
    <AgainstVoucherListRow data={item} onRowPress={this.openAmount} />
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

  /** What remains of the amount paid. */
  private get amountLeft() {
    return getAmountLeftToBeRecorded(this.voucherType, this.transaction, this.props.recordedVouchers);
  }

  private askToDelete = (selectedRecordedVoucher: AgainstVoucherRow) => this.setState({ selectedRecordedVoucher });

  private openAmount = (voucher: AgainstVoucherRow) => {
    const { amountLeft, isEditing, transaction, voucherType } = this;
    this.props.dispatch(askForAmount({ voucher, amountLeft, isEditing, transaction, voucherType }));
  };

  override onNavBarSearchClick = () => {
    const { amountLeft, accountId, voucherType } = this;
    if (!accountId) return;
    this.props.dispatch(navigationActions.showAgainstVoucherSearchScreen(amountLeft, accountId, voucherType));
  };
}

const renderNothing = () => <PlainTextRow />;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
});
