import { StyleSheet, Text, View } from 'react-native';
import { navigationActions } from '@/navigation/navigationActions';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { Touchable } from '@/ui/buttons/Touchable';
import { CommonList } from '@/ui/lists/CommonList';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { hasOwnTerms } from '@/vouchers/model/drafts/voucherHelpers';
import { partyActions } from '@/parties/partyActions';
import { withGroupName } from '@/parties/partyFormData';
import type { PartySalesDiscount } from '@/parties/types';
import { DiscountDisplayRow } from '../components/DiscountDisplayRow';
import { DiscountHeader } from '../components/DiscountHeader';
import { type DiscountedParty, idOfParty } from '../discountTerms';
import type { ItemGroup } from '../../types';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    ExclusiveDiscountScreen: { party: DiscountedParty; canEdit?: boolean };
  }
}

interface Props extends ScreenProps<'ExclusiveDiscountScreen'> {
  dispatch: AppDispatch;
  discounts: PartySalesDiscount[];
  /** The voucher's own terms. Absent if those of the party apply. */
  billed?: PartySalesDiscount[];
  itemGroups: ItemGroup[];
}

interface State extends ScreenState {
  failure?: string;
}

class Screen extends BaseScreen<Props, State> {
  override state: State = { isLoading: !this.props.billed };

  override componentDidMount() {
    super.componentDidMount();
    this.props.dispatch(partyActions.clearPartySalesDiscount());
    if (!this.props.billed) this.load();
  }

  override render() {
    const { isLoading, failure } = this.state;
    const { discounts, billed = discounts, itemGroups } = this.props;
    const named = billed.map((discount) => withGroupName(discount, itemGroups));
    const canEdit = this.getNavigationParam('canEdit') && named.length > 0;
    return this.renderForm(
      { title: AppStrings.navAddSalesDiscount, isList: true },
      isLoading ? (
        this.renderLoaderView()
      ) : (
        <CommonList
          data={named}
          failure={failure}
          footerComponent={() =>
            canEdit ? (
              <Touchable
                accessibilityRole="button"
                onPress={() =>
                  this.props.dispatch(
                    navigationActions.showDiscountDetailScreen({
                      salesDicounts: named,
                      party: this.getNavigationParam('party'),
                    }),
                  )
                }
                style={styles.more}
              >
                <Text style={styles.moreText}>{AppStrings.addMoreItemGroupDiscount}</Text>
              </Touchable>
            ) : null
          }
          onRetry={this.load}
          renderEmptyList={this.renderNone}
          renderItem={({ item }) => <DiscountDisplayRow data={item} />}
          renderListHeader={() => (named.length > 0 ? <DiscountHeader inCapitals /> : null)}
        />
      ),
    );
  }

  private renderNone = () => (
    <View style={styles.none}>
      <TextLabel
        maxLines={2}
        style={styles.noneText}
        text={`${AppStrings.noSalesDiscount} ${this.getNavigationParam('party').name ?? ''}`}
      />
    </View>
  );

  private load = () => {
    this.setState({ isLoading: true, failure: undefined });
    this.props.dispatch(
      partyActions.getPartySalesDiscount({
        partyId: idOfParty(this.getNavigationParam('party')),
        onSuccess: this.hideLoader,
        onFailure: (failure) => this.setState({ isLoading: false, failure }),
      }),
    );
  };
}

/** Shows the terms of a voucher's party for each item group. */
export const ExclusiveDiscountScreen = connectScreen(({ parties, items, purchaseVoucherSummary }) => ({
  discounts: parties.partySalesDicount,
  billed: hasOwnTerms(purchaseVoucherSummary) ? purchaseVoucherSummary.salesDiscounts : undefined,
  itemGroups: items.itemsGroupListing,
}))(Screen);

const styles = StyleSheet.create({
  more: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 12 },
  moreText: { color: AppTheme.textButtonColor, fontFamily: AppTheme.appRegularFont, fontSize: AppTheme.largeTextSize },
  none: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 20 },
  noneText: { textAlign: 'center' },
});
