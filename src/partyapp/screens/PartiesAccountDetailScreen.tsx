import type { PartyAppCompany } from '@/parties/types';
import { isMainApp } from '@/resources/environment';
import type { ScreenProps } from '@/screen/BaseScreen';
import { OwnPartyAccount, type OwnParty } from './OwnPartyAccount';
import { SharedAccount } from './SharedAccount';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    PartiesAccountDetailScreen: {
      /** In the party app the business, in the company's own app one of its parties. A shared link names neither. */
      party?: PartyAppCompany | OwnParty;
      /** The share through which a statement is read; else the newest one of the business counts. */
      sharedStatusId?: string;
    };
  }
}

/**
 * A party's account with a business, as either of the two reads it. The route is opened once only: asked for another
 * account meanwhile, it begins anew.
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
