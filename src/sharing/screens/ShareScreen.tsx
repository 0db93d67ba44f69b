import type { Navigation } from '@/navigation/types';
import { isItems, type ShareTarget } from '../shareTarget';
import { CatalogueLinkScreen } from './CatalogueLinkScreen';
import { LinkShareScreen } from './LinkShareScreen';

interface ShareScreenParams extends ShareTarget {
  /** Id of the party, if there is one. */
  businessId?: string;
  /** The period of a statement. It does not limit what is shared. */
  startTime?: string;
  endTime?: string;
  /** Called when a link to the items has been created. */
  onShared?: () => void;
}

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    ShareScreen: ShareScreenParams;
  }
}

/** Only one share screen can be open. If it is opened again for something else, a new key makes it start afresh. */
export const ShareScreen = ({ navigation }: { navigation: Navigation<ShareScreenParams> }) => {
  const target = navigation.state.params ?? {};
  const { type, accountId, voucherIds = [], items = [] } = target;
  const key = [type, accountId, ...voucherIds, ...items.map(({ id }) => id)].join();
  const Kind = isItems(target) ? CatalogueLinkScreen : LinkShareScreen;
  return <Kind key={key} navigation={navigation} />;
};
