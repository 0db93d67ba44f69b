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
  /** Called when there is a link to the items. */
  onShared?: () => void;
}

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    ShareScreen: ShareScreenParams;
  }
}

/** There is only one share screen. If it is already open, it starts afresh with what is to be shared now. */
export const ShareScreen = ({ navigation }: { navigation: Navigation<ShareScreenParams> }) => {
  const target = navigation.state.params ?? {};
  const { type, accountId, voucherIds = [], items = [] } = target;
  const key = [type, accountId, ...voucherIds, ...items.map(({ id }) => id)].join();
  const Kind = isItems(target) ? CatalogueLinkScreen : LinkShareScreen;
  return <Kind key={key} navigation={navigation} />;
};
