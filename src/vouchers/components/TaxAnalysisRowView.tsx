import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppTheme, DENSE_TEXT } from '@/ui/theme/AppTheme';
import type { TaxAnalysisRow } from '../model/calculation/types';
import { summaryTexts } from './summaryTexts';

interface TaxColumnsProps {
  name: ReactNode;
  price: ReactNode;
  tax: ReactNode;
  isSmall?: boolean;
}

/** One row with the columns particulars, price and tax. The title row uses it too, so that the columns line up. */
export const TaxColumns = ({ name, price, tax, isSmall = false }: TaxColumnsProps) => {
  const text = isSmall ? summaryTexts.small : summaryTexts.normal;
  return (
    <View style={styles.row}>
      <Text style={[text, styles.name]}>{name}</Text>
      <Text maxFontSizeMultiplier={DENSE_TEXT} style={[text, styles.price]}>
        {price}
      </Text>
      <Text maxFontSizeMultiplier={DENSE_TEXT} style={[text, styles.tax]}>
        {tax}
      </Text>
    </View>
  );
};

/** Shows how the tax of one voucher line was calculated. */
export const TaxAnalysisRowView = ({ row }: { row: TaxAnalysisRow }) => (
  <View style={styles.block}>
    <TaxColumns name={`${row.index + 1}) ${row.itemName ?? ''}`} price={row.itemPrice} tax={row.itemTaxAmount} />
    {row.otherChargesTaxBreakup.map(({ accountName, priceWeightage, formulaToDisplay, taxWeightage }) => (
      <TaxColumns
        isSmall
        key={accountName}
        name={`+ ${accountName}`}
        price={
          <>
            {priceWeightage}
            <Text style={styles.formula}>{`\n${formulaToDisplay}`}</Text>
          </>
        }
        tax={taxWeightage}
      />
    ))}
    <TaxColumns name="Total" price={row.totalPriceWeightage} tax={row.totalTaxWeightage} />
  </View>
);

const styles = StyleSheet.create({
  block: { paddingVertical: 5, backgroundColor: AppColors.white },
  row: { flexDirection: 'row', gap: 8, paddingHorizontal: AppTheme.edge, paddingVertical: 5 },
  name: { flex: 1, minWidth: 0 },
  // Wide enough for an amount of several crores.
  price: { flex: 1, textAlign: 'center' },
  tax: { flex: 1, textAlign: 'right' },
  formula: { fontSize: AppTheme.smallTextSize },
});
