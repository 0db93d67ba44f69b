import { AppStrings } from '@/resources/AppStrings';
import { isMainApp } from '@/resources/environment';
import { FormImages } from '@/ui/images/FormImages';
import { TextLabel } from '@/ui/theme/TextLabel';
import { balanceText } from '@/utils/format';
import type { VoucherParty } from '../model/types';
import { addressLine } from './addressLine';
import { FilledSectionPanel } from './FilledSectionPanel';
import { SectionTouchable } from './SectionTouchable';
import { summaryTexts } from './summaryTexts';
import { UnfilledSectionRow } from './UnfilledSectionRow';

interface PartyDetailsSectionProps {
  partyResult?: VoucherParty;
  canEdit?: boolean;
  onPress: () => void;
}

/** Shows the party of a voucher, or a link to add one. */
export const PartyDetailsSection = ({ partyResult, canEdit = true, onPress }: PartyDetailsSectionProps) => {
  if (partyResult) return <PartyResultView canEdit={canEdit} onPress={onPress} party={partyResult} />;
  if (!canEdit) return null;
  return (
    <SectionTouchable onPress={onPress}>
      <UnfilledSectionRow icon={FormImages.ADD_PARTY_DETAILS} title={AppStrings.addParty} />
    </SectionTouchable>
  );
};

interface PartyResultViewProps {
  party: VoucherParty;
  canEdit: boolean;
  onPress: () => void;
}

const PartyResultView = ({ party, canEdit, onPress }: PartyResultViewProps) => (
  <FilledSectionPanel hasArrow={canEdit} icon={FormImages.ADD_PARTY_GRAY} onPress={canEdit ? onPress : undefined}>
    <TextLabel style={summaryTexts.normal} text={party.name} />
    <TextLabel style={summaryTexts.small} text={addressLine(party)} />
    {/* Only the business sees the balance here. Customers find it in their statement. */}
    {isMainApp() && (
      <TextLabel style={summaryTexts.smallItalic} text={`Current Balance: Rs. ${balanceText(party.currentBalance)}`} />
    )}
  </FilledSectionPanel>
);
