import { AppStrings } from '@/resources/AppStrings';
import { TextLabel } from '@/ui/theme/TextLabel';
import { roundOff } from '@/utils/roundOff';
import type { RoundOffCandidate } from '../model/calculation/types';
import { SummaryDropdown } from './SummaryDropdown';
import { summaryTexts } from './summaryTexts';

interface RoundingOffRowProps {
  /** The total of the bill, with two decimals. */
  finalBillAmount: string;
  /** The chosen round-off in rupees. */
  adjustment: number;
  candidates?: RoundOffCandidate[];
  onChoose: (candidate: RoundOffCandidate) => void;
}

/** Offers to round a bill to one of the nearest whole amounts. */
export const RoundingOffRow = ({ finalBillAmount, adjustment, candidates, onChoose }: RoundingOffRowProps) => (
  <SummaryDropdown
    data={candidates?.map((candidate) => ({ ...candidate, value: String(roundOff(candidate.outputValue)) }))}
    defaultValue={finalBillAmount}
    dropdownPosition={1.3}
    isSmall
    label={AppStrings.roundingOff}
    onChangeText={(_value, index, choices) => onChoose(choices[index])}
  >
    <TextLabel style={summaryTexts.smallItalic} text={`Rs. ${adjustment || 0}`} />
  </SummaryDropdown>
);
