import type { Navigation } from '@/navigation/types';
import { isItems, type ShareTarget } from '../shareTarget';
import { CatalogueLinkScreen } from './CatalogueLinkScreen';
import { LinkShareScreen } from './LinkShareScreen';

interface ShareScreenParams extends ShareTarget {
  /** The party, where there is one. */
  businessId?: string;
  /** The period of a statement. A share is not bound to it. */
  startTime?: string;
  endTime?: string;
  /** There is a link to the items. */
  onShared?: () => void;
}

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    ShareScreen: ShareScreenParams;
  }
}

/** Opened once only: asked to share something else meanwhile, it begins anew. */
export const ShareScreen = ({ navigation }: { navigation: Navigation<ShareScreenParams> }) => {
  const target = navigation.state.params ?? {};
  const { type, accountId, voucherIds = [], items = [] } = target;
  const key = [type, accountId, ...voucherIds, ...items.map(({ id }) => id)].join();
  const Kind = isItems(target) ? CatalogueLinkScreen : LinkShareScreen;
  return <Kind key={key} navigation={navigation} />;
};
