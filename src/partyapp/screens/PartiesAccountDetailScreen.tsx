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
      /** The share that contains the statement; by default the newest one of the business. */
      sharedStatusId?: string;
    };
  }
}

/**
 * A party's account with a business, as the business sees it in the main app and the party in the party app. This route
 * can only be open once, so the screen starts afresh (`key`) if another account is opened meanwhile.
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
