import { StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { HeaderBar } from '@/ui/headers/HeaderBar';
import { RadioButton } from '@/ui/selection/RadioButton';
import { AppTheme } from '@/ui/theme/AppTheme';
import {
  financialYearText,
  type FinancialYearRange,
  getFinancialYear,
  getNextFinancialYear,
  getPrevFinancialYear,
} from '@/utils/financialYear';
import { companiesActions } from '../companiesActions';

interface Props extends ScreenProps {
  dispatch: AppDispatch;
  financialYear: FinancialYearRange;
}

class Screen extends BaseScreen<Props> {
  static navigationOptions = ({ navigation }: ScreenProps) => ({
    header: <HeaderBar enableBackButton navigation={navigation} title={AppStrings.financialYear} />,
  });

  private readonly years: [string, FinancialYearRange][] = [
    ['Current Year', getFinancialYear()],
    ['Prev Year', getPrevFinancialYear()],
    ['Next Year', getNextFinancialYear()],
  ];

  override componentDidMount() {
    super.componentDidMount();
    this.props.dispatch(companiesActions.getCompanySettings({ onFailure: this.showErrorUI }));
  }

  override render() {
    return (
      <View style={styles.screen}>
        <View accessibilityRole="radiogroup">
          {this.years.map(([label, year]) => (
            <RadioButton
              isChecked={this.isChosen(year)}
              key={label}
              name={`${financialYearText(year)} (${label})`}
              onChange={() => this.choose(year)}
              radioCheckedColor={AppColors.blueGlossy}
            />
          ))}
        </View>
        {this.renderMesssageBarAlert()}
        {this.renderMessageLoader()}
      </View>
    );
  }

  private isChosen(year: FinancialYearRange) {
    return financialYearText(year) === financialYearText(this.props.financialYear);
  }

  private choose(financialYear: FinancialYearRange) {
    if (this.isChosen(financialYear)) return;
    this.showMessageLoader();
    this.props.dispatch(
      companiesActions.changeFinancialYear({
        financialYear,
        onSuccess: () => this.endMessageLoader('Updated Successfully'),
        onFailure: this.endMessageLoader,
      }),
    );
  }
}

/** Selects the financial year that the user works in. It is the default period of lists and reports. */
export const FinancialYearScreen = connectScreen(({ companies }) => ({
  financialYear: companies.companySettings.financialYear,
}))(Screen);

const styles = StyleSheet.create({
  screen: { flex: 1, paddingVertical: 8, paddingHorizontal: AppTheme.edge, backgroundColor: AppColors.white },
});
