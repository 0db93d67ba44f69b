import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import type { AppDispatch } from '@/services/state';
import { socialShareHelper, tellShareFailure } from '@/screen/socialShareHelper';
import type { ShareRecipient, ShareStatus } from '@/services/shares';
import { ContactShareRow, type ContactShareRowProps } from '../components/ContactShareRow';
import { explainNoLink, isItems, type ShareTarget, shareWith } from '../shareTarget';
import { channelsOf, marksOf, type UsedChannel } from '../usedChannels';

interface RecipientsParams extends ShareTarget {
  partyId?: string;
  /** The link that goes out by WhatsApp, with its sentence. */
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
  /** How people have been reached since the screen was opened. */
  usedChannels: UsedChannel[];
}

/** What both lists of people do with the one whose button is pressed. */
export class RecipientsScreen<Props extends RecipientsProps, State extends RecipientsState> extends BaseScreen<
  Props,
  State
> {
  protected get target(): RecipientsParams {
    return this.props.navigation.state.params ?? {};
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

  /** The server sends an email or a text message. */
  private shareWith = (recipient: ShareRecipient) =>
    this.letIn(recipient, () => {
      this.markUsed(channelsOf(recipient));
      this.showIMessageAlert('Shared Successfully');
    });

  private letIn(recipient: ShareRecipient, onDone: () => void) {
    this.showMessageLoader('Sharing...');
    void shareWith(this.props.dispatch, this.target, recipient, {
      onSuccess: () => {
        this.hideMessageLoader();
        onDone();
      },
      onFailure: this.endMessageLoader,
    });
  }

  /** The link to a voucher or a statement opens for its party, and for those whom it was shared with by name. */
  private openWhatsapp = (recipient: ShareRecipient) => {
    if (!this.target.shareDetails?.message) {
      return this.showErrorUI(explainNoLink(this.target, this.target.partyId));
    }
    if (isItems(this.target)) this.sendLink(recipient);
    else this.letIn(recipient, () => this.sendLink(recipient));
  };

  private sendLink({ phone: number = '' }: ShareRecipient) {
    const { shareDetails, voucherDetails } = this.target;
    const request = { number, defaultType: AppStrings.whatsapp, sharingData: shareDetails };
    if (isItems(this.target)) this.showMessageLoader('Sharing...');
    const sent = isItems(this.target)
      ? socialShareHelper.shareItemOnSocialPlatform({ ...request, hideLoader: this.hideMessageLoader })
      : socialShareHelper.socialShareStatementVoucher({ ...request, voucherDetails });
    sent.then(({ success }) => {
      if (success) this.markUsed([{ phone: number }]);
    }, tellShareFailure(this.showErrorUI));
  }

  private markUsed(channels: UsedChannel[]) {
    this.setState((state) => ({ ...state, usedChannels: [...state.usedChannels, ...channels] }));
  }
}
