import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import type { AppDispatch } from '@/services/state';
import { socialShareHelper, tellShareFailure } from '@/screen/socialShareHelper';
import type { ShareRecipient, ShareStatus } from '@/services/shares';
import { ContactShareRow, type ContactShareRowProps } from '../components/ContactShareRow';
import { canHaveLink, createLink, isItems, LINK_FAILED, NO_LINK, type ShareTarget, shareWith } from '../shareTarget';
import { channelsOf, marksOf, type UsedChannel } from '../usedChannels';

interface RecipientsParams extends ShareTarget {
  partyId?: string;
  /** The link to send by WhatsApp, with its message. */
  shareDetails?: Partial<ShareStatus> & { sharingLink?: string };
}

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    ShareContactScreen: RecipientsParams;
    ShareDirContactScreen: RecipientsParams;
  }
}

export interface RecipientsProps extends ScreenProps<'ShareContactScreen'> {
  dispatch: AppDispatch;
}

export interface RecipientsState extends ScreenState {
  /** The channels that the user has used since the screen was opened. */
  usedChannels: UsedChannel[];
  /** The link that this screen has created, if there was none before. */
  newLink?: ShareStatus;
}

/** Base class of the two screens that list people to share with. */
export class RecipientsScreen<Props extends RecipientsProps, State extends RecipientsState> extends BaseScreen<
  Props,
  State
> {
  /** The phone numbers of the people who have just got access, until the link is sent to them. */
  private numbersWithAccess = new Set<string | undefined>();

  protected get target(): RecipientsParams {
    const { params = {} } = this.props.navigation.state;
    return { ...params, shareDetails: this.state.newLink ?? params.shareDetails };
  }

  protected renderPerson = ({ item }: { item: ContactShareRowProps['data'] }) => (
    <ContactShareRow
      data={item}
      marks={marksOf(item, this.state.usedChannels)}
      onEmailClick={this.shareWith}
      onPhoneClick={this.shareWith}
      onWhatsappClick={this.openWhatsapp}
    />
  );

  /** Gives the person access. In production, the backend also notifies them by email or text message. */
  private shareWith = (recipient: ShareRecipient) =>
    this.giveAccess(recipient, () => {
      this.markUsed(channelsOf(recipient));
      this.showIMessageAlert('Shared Successfully');
    });

  private giveAccess(recipient: ShareRecipient, onDone: () => void) {
    this.showMessageLoader('Sharing...');
    void shareWith(this.props.dispatch, this.target, recipient, {
      onSuccess: () => {
        this.numbersWithAccess.add(recipient.phone);
        this.hideMessageLoader();
        onDone();
      },
      onFailure: this.endMessageLoader,
    });
  }

  /**
   * Gives the person access before sending the link. Links to vouchers and statements only open for the party and for
   * people with access. Safari refuses to open WhatsApp after a request, so the next tap for the same person needs none.
   */
  private openWhatsapp = (recipient: ShareRecipient) => {
    const send = () => this.sendLink(recipient);
    const sendReady = () => (this.target.shareDetails?.message ? send() : this.makeLink(send));
    if (isItems(this.target)) send();
    else if (!canHaveLink(this.target, this.target.partyId)) this.showErrorUI(NO_LINK);
    else if (this.numbersWithAccess.has(recipient.phone)) sendReady();
    else this.giveAccess(recipient, sendReady);
  };

  private makeLink(onDone: () => void) {
    this.showMessageLoader(AppStrings.generateLink);
    void createLink(this.props.dispatch, this.target, {
      onSuccess: (link) => {
        const newLink = { ...link, message: link.message || link.url };
        this.hideMessageLoader();
        this.setState((state) => ({ ...state, newLink }), onDone);
      },
      onFailure: (message) => this.endMessageLoader(message || LINK_FAILED),
    });
  }

  private sendLink({ phone: number = '' }: ShareRecipient) {
    const { shareDetails, voucherDetails } = this.target;
    const request = { number, defaultType: AppStrings.whatsapp, sharingData: shareDetails };
    if (isItems(this.target)) this.showMessageLoader('Sharing...');
    const sent = isItems(this.target)
      ? socialShareHelper.shareItemOnSocialPlatform({ ...request, hideLoader: this.hideMessageLoader })
      : socialShareHelper.socialShareStatementVoucher({ ...request, voucherDetails });
    sent.then(({ success }) => {
      if (!success) return;
      this.numbersWithAccess.delete(number);
      this.markUsed([{ phone: number }]);
    }, tellShareFailure(this.showErrorUI));
  }

  private markUsed(channels: UsedChannel[]) {
    this.setState((state) => ({ ...state, usedChannels: [...state.usedChannels, ...channels] }));
  }
}
