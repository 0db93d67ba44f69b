import { createRef } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { companiesActions } from '@/company/companiesActions';
import type { Branch } from '@/company/types';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { Touchable } from '@/ui/buttons/Touchable';
import { TextField } from '@/ui/fields/TextField';
import { AppImages } from '@/ui/images/AppImages';
import { SectionHeader } from '@/ui/lists/SectionHeader';
import { OnOffSwitch } from '@/ui/selection/OnOffSwitch';
import { ChoiceSheet, type ChoiceSheetHandle } from '@/ui/sheets/ChoiceSheet';
import type { ModalBottomSheet } from '@/ui/sheets/ModalBottomSheet';
import { AppTheme } from '@/ui/theme/AppTheme';
import { highlightContainer, highlightTitle } from '@/ui/theme/commonStyles';
import { TextLabel } from '@/ui/theme/TextLabel';
import type { ItemGroup, OpeningStockEntry } from '../../types';
import { MarkupBlock } from '../components/MarkupBlock';
import { OpeningStockSheet } from '../components/OpeningStockSheet';
import { TintedTick } from '../components/TintedTick';
import { formStyles } from '../formStyles';
import { WRONG_PRICE } from '../itemForm';
import {
  arePricesValid,
  canRoundPrice,
  changePurchasePrice,
  changeRetailBase,
  changeRetailPrice,
  changeWholesalePrice,
  deriveRetail,
  deriveSelling,
  detailsOf,
  endPurchasePrice,
  type ItemPrices,
  markupText,
  pricesOf,
  type RetailBase,
  toggleMarkup,
  toggleRetailRounding,
  toggleWholesaleRounding,
} from '../itemPrices';
import { changeStock, stockOfBranches, totalQuantity } from '../openingStock';
import { getRateCode } from '../rateCodeFormula';
import type { ItemPriceDetails } from '../types';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    AdditemPricingScreen: {
      itemPriceDetails: ItemPriceDetails;
      setPriceDetail: (details: ItemPriceDetails) => void;
      /** Whether a stored item is being edited. */
      isEditMode: boolean;
      /** The opening stock of the stored item. That of `itemPriceDetails` may have been entered since. */
      storedStock?: OpeningStockEntry[];
    };
  }
}

interface Props extends ScreenProps<'AdditemPricingScreen'> {
  dispatch: AppDispatch;
  itemGroup?: Partial<ItemGroup>;
  branches: Branch[];
}

interface State extends ScreenState, ItemPrices {
  /** The opening stock as entered in the sheet, and the purchase price at that time. */
  entered?: Pick<ItemPriceDetails, 'openingStock' | 'purchasePrice'>;
}

const { pp, wsp, rsp, purchasePrice: purchaseLabel, wholesalePrice, retailPrice, openingStock } = AppStrings;

class Screen extends BaseScreen<Props, State> {
  private given = this.getNavigationParam('itemPriceDetails');
  private isEditMode = this.getNavigationParam('isEditMode');
  private baseSheet = createRef<ChoiceSheetHandle>();
  private stockSheet = createRef<Pick<ModalBottomSheet, 'openSheet'>>();

  override state: State = { isLoading: false, ...pricesOf(this.given, this.isEditMode) };

  override componentDidMount() {
    super.componentDidMount();
    this.props.dispatch(companiesActions.getBranches({ onFailure: this.showErrorUI }));
  }

  override render() {
    const { incMarkup, purchasePrice } = this.state;
    return this.renderForm(
      {
        title: AppStrings.priceOpeningStockdetails,
        action: AppStrings.done,
        onAction: this.onDoneClick,
        footer: incMarkup && (
          <View style={highlightContainer}>
            <TextLabel style={highlightTitle} text={`${AppStrings.rateCode}: ${this.rateCode()}`} />
          </View>
        ),
      },
      <>
        <SectionHeader containerStyle={formStyles.firstHeader} title={AppStrings.itemPurchaseDetail} />
        <View style={formStyles.pair}>
          <TextField
            autoFocus
            bgStyle={formStyles.half}
            currency
            keyboardType="numeric"
            leftSideImage={AppImages.PRICE_ICON}
            onEndEditing={() => this.change(endPurchasePrice)}
            onTextChange={this.setPurchasePrice}
            placeHolderText={purchaseLabel}
            text={String(purchasePrice)}
          />
          {this.renderStockLink()}
        </View>
        <SectionHeader containerStyle={formStyles.header} title={AppStrings.itemSalesPrice}>
          <TintedTick isOn={incMarkup} onPress={() => this.change(toggleMarkup)} text={AppStrings.includeMarkup} />
        </SectionHeader>
        {incMarkup ? this.renderMarkups() : this.renderPrices()}
      </>,
      <>
        <ChoiceSheet
          choices={['PP', 'WSP'] satisfies RetailBase[]}
          onChoose={(base) => this.change((prices) => changeRetailBase(prices, base, this.ranges))}
          ref={this.baseSheet}
          textOf={this.baseText}
          title={AppStrings.selectPrice}
        />
        <OpeningStockSheet
          entries={this.stock()}
          onDone={(stock) => this.setState({ entered: { openingStock: stock, purchasePrice } })}
          ref={this.stockSheet}
        />
      </>,
    );
  }

  private renderStockLink() {
    const total = totalQuantity(this.stock());
    return (
      <Touchable
        accessibilityRole="button"
        onPress={() => this.stockSheet.current?.openSheet()}
        style={[formStyles.half, styles.stock]}
      >
        <Image source={AppImages.UNITS_ICON} style={styles.stockIcon} />
        {total === 0 && <TextLabel style={styles.link} text={`+ ${openingStock}`} />}
        {total > 0 && (
          <>
            <View style={styles.total}>
              <TextLabel style={styles.caption} text={openingStock} />
              <TextLabel text={String(total)} />
            </View>
            <TextLabel style={styles.link} text={AppStrings.Edit} />
          </>
        )}
      </Touchable>
    );
  }

  private renderPrices() {
    const { wholeSalePrice, retailSalePrice } = this.state;
    const field = { bgStyle: formStyles.half, currency: true, keyboardType: 'numeric' } as const;
    return (
      <View style={formStyles.pair}>
        <TextField
          {...field}
          onTextChange={this.setWholesalePrice}
          placeHolderText={wholesalePrice}
          text={String(wholeSalePrice)}
        />
        <TextField
          {...field}
          onTextChange={this.setRetailPrice}
          placeHolderText={retailPrice}
          text={String(retailSalePrice)}
        />
      </View>
    );
  }

  private renderMarkups() {
    const { isSalePriceLocked: isLocked, retailSelectPrice, ...prices } = this.state;
    const canRound = canRoundPrice(this.ranges);
    return (
      <>
        {this.isEditMode && (
          <View style={styles.lock}>
            <TextLabel containerStyle={formStyles.half} text={AppStrings.salesPriceLocked} />
            <OnOffSwitch
              accessibilityLabel={AppStrings.salesPriceLocked}
              onValueChange={(isSalePriceLocked) => this.setState({ isSalePriceLocked })}
              value={isLocked}
            />
          </View>
        )}
        <MarkupBlock
          adjustment={prices.roundOffValWSP}
          base={this.baseText('PP')}
          canRound={canRound}
          isAuto={prices.wspAuto}
          isLocked={isLocked}
          markup={{
            label: `Markup % of ${pp}`,
            text: markupText(prices.markupPP),
            onTextChange: (markupPP) => this.change((before) => deriveSelling({ ...before, markupPP }, this.ranges)),
            onEndEditing: () => this.fillEmptyMarkup('markupPP'),
          }}
          onAutoPress={() => this.change((before) => toggleWholesaleRounding(before, this.ranges))}
          price={{ label: wsp, text: prices.wholeSalePrice, onTextChange: this.setWholesalePrice }}
          title={wholesalePrice}
        />
        <MarkupBlock
          adjustment={prices.roundOffValRsp}
          base={this.baseText(retailSelectPrice)}
          canRound={canRound}
          isAuto={prices.rspAuto}
          isLocked={isLocked}
          markup={{
            label: `Markup % of ${AppStrings[retailSelectPrice === 'WSP' ? 'wsp' : 'pp']}`,
            text: markupText(prices.markupRetailPP),
            onTextChange: (markupRetailPP) =>
              this.change((before) => deriveRetail({ ...before, markupRetailPP }, this.ranges)),
            onEndEditing: () => this.fillEmptyMarkup('markupRetailPP'),
          }}
          onAutoPress={() => this.change((before) => toggleRetailRounding(before, this.ranges))}
          onBasePress={() => this.baseSheet.current?.openSheet()}
          price={{ label: rsp, text: prices.retailSalePrice, onTextChange: this.setRetailPrice }}
          title={retailPrice}
        />
      </>
    );
  }

  private get ranges() {
    return this.props.itemGroup?.roundOff;
  }

  private baseText = (base: RetailBase): string => {
    const { purchasePrice, wholeSalePrice } = this.state;
    return base === 'PP' ? `${pp}(${purchasePrice})` : `${wsp}(${wholeSalePrice})`;
  };

  private rateCode(): string {
    const { wholeSalePrice, retailSalePrice } = this.state;
    const formula = this.props.itemGroup?.rateCode;
    return formula ? getRateCode(Number(wholeSalePrice), Number(retailSalePrice), formula) : '';
  }

  // Prices

  private change = (rule: (prices: ItemPrices) => ItemPrices) =>
    this.setState((state) => ({ ...state, ...rule(state) }));

  private setPurchasePrice = (price: string) =>
    this.change((prices) => changePurchasePrice(prices, price, this.ranges));

  private setWholesalePrice = (price: string) =>
    this.change((prices) => changeWholesalePrice(prices, price, this.ranges));

  private setRetailPrice = (price: string) => this.change((prices) => changeRetailPrice(prices, price));

  private fillEmptyMarkup = (name: 'markupPP' | 'markupRetailPP') =>
    this.change((prices) => (prices[name] === '' ? { ...prices, [name]: '0' } : prices));

  // Opening stock

  private stock(): OpeningStockEntry[] {
    const { entered, purchasePrice } = this.state;
    const { openingStock, purchasePrice: before } = entered ?? this.given;
    const storedStock = this.getNavigationParam('storedStock') ?? [];
    // Booked stock keeps its unit price, unless there was no purchase price yet.
    const isBooked = (branchId: string) =>
      storedStock.some(({ refBranchId, unitPrice }) => refBranchId === branchId && Number(unitPrice) !== 0);
    // If the unit price differs from the purchase price, the user has typed it, so it stays as well.
    const isFixed = ({ refBranchId, qty, unitPrice }: OpeningStockEntry) =>
      Number(qty) !== 0 && (isBooked(refBranchId) || Number(unitPrice) !== Number(before));
    return stockOfBranches(openingStock, this.props.branches).map((entry) =>
      isFixed(entry) ? entry : changeStock(entry, { unitPrice: purchasePrice }),
    );
  }

  private onDoneClick = () => {
    if (!arePricesValid(this.state)) return this.showErrorUI(WRONG_PRICE);
    this.getNavigationParam('setPriceDetail')({
      ...detailsOf(this.state, this.rateCode()),
      exclusiveTax: this.given.exclusiveTax ?? true,
      openingStock: this.stock(),
    });
    this.goBack();
  };
}

/** A form for an item's prices, typed or calculated from markups, and for its opening stock. */
export const AdditemPricingScreen = connectScreen(({ itemCreation, companies }) => ({
  itemGroup: itemCreation.itemGroup,
  branches: companies.branches,
}))(Screen);

const styles = StyleSheet.create({
  stock: { flexDirection: 'row', alignItems: 'center', minHeight: 44, paddingHorizontal: 10 },
  stockIcon: { width: 20, height: 20, marginRight: 8, resizeMode: 'contain' },
  total: { flex: 1, marginRight: 8 },
  caption: { color: AppTheme.floatingLabelColor, fontSize: AppTheme.mediumTextSize },
  link: { flexShrink: 1, color: AppColors.blueGlossy },
  lock: { flexDirection: 'row', alignItems: 'center', marginTop: 10, marginHorizontal: AppTheme.edge },
});
