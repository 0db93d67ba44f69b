import { navigationActions } from '@/navigation/navigationActions';
import { AppStrings } from '@/resources/AppStrings';
import { isMainApp } from '@/resources/environment';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { convertToCurrency } from '@/utils/format';
import { getExclusiveDiscountSummary } from '../model/calculation/groupDiscounts';
import { getTaxAnalysis } from '../model/calculation/taxAnalysis';
import { calculateVoucher } from '../model/calculation/totals';
import { valuesOf } from '../model/deriveTotals';
import { whyUntaxed } from '../model/gstBusinessType';
import { addPurchaseSalesVoucherActions } from '../model/drafts/purchaseSalesVoucherActions';
import type { PurchaseSalesVoucherDraft } from '../model/types';
import { isSalesRelatedVoucher, type PurchaseSalesVoucherKey } from '../model/voucherConfigurator';
import { AdditionalDiscountSection } from './AdditionalDiscountSection';
import { ExclusiveDiscountRow } from './ExclusiveDiscountRow';
import { NarrationField } from './NarrationField';
import { OtherChargesList } from './OtherChargesList';
import { RoundingOffRow } from './RoundingOffRow';
import { SummaryLink } from './SummaryLink';
import { SummaryRow } from './SummaryRow';
import { TotalAmountRow } from './TotalAmountRow';
import { TotalTaxRow } from './TotalTaxRow';

interface OtherChargesSectionProps {
  /** Passed in by the screen. If this component read it from the store, the narration would lag behind the typing. */
  voucher: PurchaseSalesVoucherDraft;
  voucherType: PurchaseSalesVoucherKey;
  canEdit: boolean;
  /** Shows a message about what has to be entered first, such as a party. */
  onRefusal: (message: string) => void;
  /** Opens the supplier's GST details. Purchases from a supplier without a GST registration have no tax. */
  onSupplierGst: () => void;
  dispatch: AppDispatch;
}

const { addRoundingoff, applyExclusiveDiscount, clearAdditionalDiscount, clearOtherCharges } =
  addPurchaseSalesVoucherActions;

const Section = ({ voucher, voucherType, canEdit, onRefusal, onSupplierGst, dispatch }: OtherChargesSectionProps) => {
  const taxNote = whyUntaxed(voucherType, voucher);
  const { party, discountBreakup, otherCharges, salesDiscounts, hasExclusiveDiscount, adjustments } = voucher;
  const { branch } = voucher.voucherDetails;
  const finalBillAmount = convertToCurrency(voucher.billFinalAmount);
  // For a bill in whole rupees there is nothing to round off. But if its estimations brought a round-off with them,
  // offer to remove that.
  const withoutRoundOff = { offset: 0, outputValue: voucher.billFinalAmount - adjustments };
  const roundOffs = voucher.roundOffValue?.length || !adjustments ? voucher.roundOffValue : [withoutRoundOff];

  const chargesOf = (isAfterTax: boolean) => (
    <OtherChargesList
      canEdit={canEdit}
      isAfterTax={isAfterTax}
      onAdd={() => {
        if (!branch) return onRefusal(`${AppStrings.voucherDependencyError} ${AppStrings.errAddOtherCharges}`);
        dispatch(navigationActions.showApplyOtherChargesScreen({ afterTax: isAfterTax, voucherType, branch }));
      }}
      onDelete={(name) => dispatch(clearOtherCharges({ chargeToRemove: name, afterTax: isAfterTax, voucherType }))}
      otherCharges={isAfterTax ? voucher.otherChargesAfterTax : otherCharges}
    />
  );

  const viewPartyTerms = () => {
    if (party) dispatch(navigationActions.showExclusiveDiscountScreen({ party, canEdit }));
    else onRefusal(`${AppStrings.partyDependencyError} ${AppStrings.exclusiveDiscount}`);
  };
  const viewAppliedTerms = () => {
    if (!hasExclusiveDiscount || salesDiscounts.length === 0) return;
    const discountSummary = getExclusiveDiscountSummary(calculateVoucher(valuesOf(voucher)).buckets);
    dispatch(navigationActions.showAppliedExclusiveDiscountDetailScreen({ discountSummary }));
  };
  const viewTaxAnalysis = () => {
    const { buckets, items } = calculateVoucher(valuesOf(voucher));
    dispatch(navigationActions.showViewTaxAnalysisScreen(getTaxAnalysis(buckets, items, otherCharges)));
  };

  return (
    <>
      <AdditionalDiscountSection
        amount={discountBreakup.additionalDiscountSumAmount}
        canEdit={canEdit}
        discount={voucher.additionalDiscount}
        onAdd={() => dispatch(navigationActions.showApplyAdditionalDiscountScreen({ voucherType }))}
        onDelete={() => dispatch(clearAdditionalDiscount({ voucherType }))}
      />
      {/* In the party app, customers see only the amount of their discount, without links to the business's own
          screens. */}
      {!isMainApp() && hasExclusiveDiscount && (
        <SummaryRow
          label={AppStrings.exclusiveDiscount}
          value={`Rs.${convertToCurrency(discountBreakup.exclusiveDiscountSumAmount)}`}
        />
      )}
      {isMainApp() && isSalesRelatedVoucher(voucherType) && (
        <ExclusiveDiscountRow
          amount={discountBreakup.exclusiveDiscountSumAmount}
          canEdit={canEdit}
          isApplied={hasExclusiveDiscount}
          onSwitch={(isApplied) => dispatch(applyExclusiveDiscount(isApplied))}
          onViewApplied={viewAppliedTerms}
          onViewTerms={viewPartyTerms}
        />
      )}
      {chargesOf(false)}
      <TotalTaxRow amount={voucher.billTaxAmount} onViewAnalysis={viewTaxAnalysis} />
      {taxNote && <SummaryLink note={`  (${AppStrings.gstBillingDetails})`} onPress={onSupplierGst} title={taxNote} />}
      {chargesOf(true)}
      <RoundingOffRow
        adjustment={adjustments}
        candidates={canEdit ? roundOffs : undefined}
        finalBillAmount={finalBillAmount}
        onChoose={({ offset }) => dispatch(addRoundingoff({ roundoffValue: offset, voucherType }))}
      />
      <TotalAmountRow finalBillAmount={finalBillAmount} />
      <NarrationField canEdit={canEdit} narration={voucher.narration} voucherType={voucherType} />
    </>
  );
};

/** Shows what follows the lines of a sales or purchase voucher: discounts, charges, tax, round-off and total. */
export const OtherChargesSection = connectScreen()(Section);
