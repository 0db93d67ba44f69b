import type { PartyAppCompany } from '@/parties/types';
import { isMainApp } from '@/resources/environment';
import type { ScreenProps } from '@/screen/BaseScreen';
import { OwnPartyAccount, type OwnParty } from './OwnPartyAccount';
import { SharedAccount } from './SharedAccount';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    PartiesAccountDetailScreen: {
      /** In the party app a business, in the main app a party. Absent if the screen was opened through a link. */
      party?: PartyAppCompany | OwnParty;
      /** The share that contains the statement. If absent, the business's latest statement is shown. */
      sharedStatusId?: string;
    };
  }
}

/**
 * A party's account with a business. The main app shows the company's own books, the party app what the business has
 * shared. Opening another account reuses this screen, so `key` makes it start afresh.
 */
export const PartiesAccountDetailScreen = ({ navigation }: ScreenProps<'PartiesAccountDetailScreen'>) => {
  const { party, sharedStatusId } = navigation.state.params ?? {};
  const business = party && 'party' in party ? party : undefined;
  const key = [party?.id, business?.party.id, sharedStatusId].join();
  return isMainApp() ? (
    <OwnPartyAccount key={key} navigation={navigation} party={party} />
  ) : (
    <SharedAccount business={business} key={key} navigation={navigation} sharedStatusId={sharedStatusId} />
  );
};
