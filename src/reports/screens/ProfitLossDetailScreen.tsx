import { connectScreen } from '@/screen/connectScreen';
import { ActionTypes } from '@/services/ActionTypes';
import { reportsActions } from '../reportsActions';
import { GroupScreen } from './GroupScreen';

export const ProfitLossDetailScreen = connectScreen(({ profitOrLoss, profitOrLossDetails }) => ({
  statement: profitOrLoss,
  opened: profitOrLossDetails,
  fetchGroup: reportsActions.fetchProfitLossDetail,
  dateType: ActionTypes.reports.PROFIT_OR_LOSS_DATE,
  totalPrefix: 'Rs. ',
}))(GroupScreen);
