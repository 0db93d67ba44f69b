import { navigationActions } from '@/navigation/navigationActions';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type FormField, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { required } from '@/utils/validation';
import type { Amount } from '../../types';
import { ItemGroupFields } from '../components/ItemGroupFields';
import { basicGroupName, rulesOfItemGroup } from '../itemGroupForm';
import type { HsnUsage } from './AddItemGroupHsnScreen';

interface GroupDetails {
  itemGrpName: string;
  itemGrpCode: string;
  /** Whether the backend generates the code. */
  autoGenCode: boolean;
  hsn: string;
  tax?: Amount;
}

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    AddItemGroupDetailsScreen: {
      itemGrpDetails?: GroupDetails & { isSet: boolean; desc: string };
      setItemGrpDetails: (details: GroupDetails & { description: string }) => void;
      isAdvance: boolean;
    };
  }
}

interface Props extends ScreenProps<'AddItemGroupDetailsScreen'> {
  dispatch: AppDispatch;
}

interface State extends ScreenState {
  itemGrpName: FormField;
  itemCodeTxt: FormField;
  itemCodeChecked: boolean;
  hsn: FormField;
  taxPerc: FormField<Amount | undefined>;
  description: FormField;
}

class Screen extends BaseScreen<Props, State> {
  private isAdvance = this.getNavigationParam('isAdvance');

  override state: State = this.openingState();

  override render() {
    const { itemCodeChecked, taxPerc, hsn } = this.state;
    return this.renderForm(
      { title: AppStrings.itemGroupDetails, action: AppStrings.done, onAction: this.onDoneClick },
      <ItemGroupFields
        code={this.isAdvance ? this.field('itemCodeTxt') : undefined}
        description={
          this.isAdvance ? { ...this.field('description'), placeHolderText: AppStrings.description } : undefined
        }
        dispatch={this.props.dispatch}
        hsn={hsn}
        isCodeGenerated={itemCodeChecked}
        isHsnRequired
        name={this.isAdvance ? this.field('itemGrpName') : undefined}
        onCodeToggle={this.toggleCode}
        onHsnPress={this.openHsn}
        onTax={(percentage) => this.setHsnAndTax(hsn.value, percentage)}
        tax={taxPerc}
      />,
    );
  }

  private openingState(): State {
    const given = this.getNavigationParam('itemGrpDetails');
    const details = given?.isSet ? given : undefined;
    return {
      isLoading: false,
      itemGrpName: { value: details?.itemGrpName ?? '' },
      itemCodeTxt: { value: details?.itemGrpCode ?? '' },
      itemCodeChecked: details?.autoGenCode ?? true,
      hsn: { value: details?.hsn ?? '' },
      taxPerc: { value: details?.tax },
      description: { value: details?.desc ?? '' },
    };
  }

  private toggleCode = () =>
    this.setState(({ itemCodeChecked, itemCodeTxt }) => ({
      itemCodeChecked: !itemCodeChecked,
      itemCodeTxt: itemCodeChecked ? itemCodeTxt : { value: '' },
    }));

  private openHsn = () =>
    this.props.dispatch(
      navigationActions.showAddItemGrpHsnScreen({
        hsnCode: this.state.hsn.value,
        setHsnDetails: ({ hsn, taxPercentage }: HsnUsage) => this.setHsnAndTax(hsn, taxPercentage),
      }),
    );

  /** A basic group is named after its HSN code and tax. */
  private setHsnAndTax = (hsn: string, percentage: Amount | undefined) =>
    this.setState(({ itemGrpName }) => ({
      hsn: { value: hsn },
      taxPerc: { value: percentage },
      itemGrpName: this.isAdvance ? itemGrpName : { value: basicGroupName(hsn, percentage) },
    }));

  private onDoneClick = () => {
    const { itemGrpName, itemCodeTxt, itemCodeChecked, hsn, taxPerc, description } = this.state;
    const rules = rulesOfItemGroup({ isAdvance: this.isAdvance, itemCodeChecked });
    if (!this.areValid({ hsn: required('Please Enter hsn code'), ...rules })) return;
    this.getNavigationParam('setItemGrpDetails')({
      itemGrpName: itemGrpName.value,
      itemGrpCode: itemCodeTxt.value,
      autoGenCode: itemCodeChecked,
      hsn: hsn.value,
      tax: taxPerc.value,
      description: description.value,
    });
    this.goBack();
  };
}

/** A form for the name, code, HSN and tax of an item group. It passes them back to the screen that opened it. */
export const AddItemGroupDetailsScreen = connectScreen()(Screen);
