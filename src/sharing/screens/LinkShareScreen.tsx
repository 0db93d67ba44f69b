import { Image, StyleSheet, View } from 'react-native';
import { navigationActions } from '@/navigation/navigationActions';
import { partyStatementActions } from '@/parties/partyStatementActions';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { Touchable } from '@/ui/buttons/Touchable';
import { CommonHeader } from '@/ui/headers/CommonHeader';
import { AppImages } from '@/ui/images/AppImages';
import { ListFailure } from '@/ui/lists/ListFailure';
import { SectionHeader } from '@/ui/lists/SectionHeader';
import { TextLabel } from '@/ui/theme/TextLabel';
import { toMobileNumber } from '@/utils/mobileNumber';
import { voucherSharingActions } from '@/vouchers/model/saved/voucherSharingActions';
import { socialShareHelper, tellShareFailure } from '@/screen/socialShareHelper';
import { type ShareRecipient, type ShareStatus, type ShareStatusPage, UNKNOWN } from '@/services/shares';
import { AppTheme } from '@/ui/theme/AppTheme';
import { NumberRow } from '../components/NumberRow';
import { PublicLink } from '../components/PublicLink';
import { SharedContactsList } from '../components/SharedContactsList';
import { shareActions } from '../shareActions';
import { canHaveLink, createLink, isStatement, LINK_FAILED, NO_LINK, shareWith } from '../shareTarget';
import { channelsOf, marksOf, type UsedChannel } from '../usedChannels';

interface Props extends ScreenProps<'ShareScreen'> {
  dispatch: AppDispatch;
  shareContacts: ShareStatus[];
  shareSuccess?: boolean;
}

/**
 * Tells an empty list from one that could not be loaded. Otherwise the user might not notice that someone still has
 * access.
 */
interface LoadStatus {
  isLoading: boolean;
  failure?: string;
}

const LOADING: LoadStatus = { isLoading: true };
const LOADED: LoadStatus = { isLoading: false };
const failed = (failure: string): LoadStatus => ({ isLoading: false, failure });

interface State extends ScreenState {
  links: LoadStatus;
  people: LoadStatus;
  /** The newest public link that is enabled, or the newest one if all are disabled. */
  publicLink?: ShareStatus;
  /**
   * Set if no link could be created, for example for a statement without a party. The user can still share with a
   * number.
   */
  isLinkRefused: boolean;
  whatsappNo: string;
  contactsShared: UsedChannel[];
}

class Screen extends BaseScreen<Props, State> {
  private target = this.props.navigation.state.params ?? {};
  private canHaveLink = canHaveLink(this.target, this.target.businessId);

  override state: State = {
    isLoading: false,
    links: LOADING,
    people: LOADING,
    isLinkRefused: !this.canHaveLink,
    whatsappNo: '',
    contactsShared: [],
  };

  override componentDidMount() {
    super.componentDidMount();
    const { dispatch } = this.props;
    dispatch(voucherSharingActions.clearShareList());
    dispatch(shareActions.clearSharePublicLinkHistory());
    if (this.canHaveLink) this.loadPublicLink();
    this.loadSharedList();
  }

  /** On the contacts screen, the user may have shared with more people or created a link. */
  protected override onReturn = () => {
    if (this.canHaveLink) this.readLinks(1);
    this.loadSharedList();
  };

  override componentDidUpdate() {
    // Clears the result of sharing, which the callbacks have already handled.
    if (this.props.shareSuccess !== undefined) this.props.dispatch(voucherSharingActions.clearSuccessStatus());
  }

  override componentWillUnmount() {
    this.props.dispatch(shareActions.clearSharePublicLinkHistory());
    super.componentWillUnmount();
  }

  override render() {
    const { contactsShared, people } = this.state;
    return (
      <View style={styles.screen}>
        <CommonHeader enableBackButton navigation={this.props.navigation} title="Share" />
        <SharedContactsList
          changeVoucherAccess={this.switchPersonAccess}
          failure={people.failure}
          heading={<SectionHeader title="Shared List">{arrow}</SectionHeader>}
          isLoading={people.isLoading}
          onEmailClick={this.shareWith}
          onPhoneClick={this.shareWith}
          onRetry={this.loadSharedList}
          onWhatsappClick={this.openWhatsapp}
          renderTop={this.renderTop}
          sharedContacts={this.props.shareContacts.map((share) => ({
            ...share,
            ...marksOf(share.toContactDetail ?? {}, contactsShared),
          }))}
        />
        {this.renderMesssageBarAlert()}
        {this.renderMessageLoader()}
      </View>
    );
  }

  private renderTop = () => {
    const { whatsappNo, isLinkRefused } = this.state;
    return (
      <>
        {this.canHaveLink && this.renderLink()}
        {(this.isLinkReady || isLinkRefused) && (
          <NumberRow
            number={whatsappNo}
            onChange={(text) => this.setState({ whatsappNo: text })}
            onMessage={() => this.shareWithNumber(this.shareWith)}
            onWhatsapp={() => this.shareWithNumber(this.openWhatsapp)}
          />
        )}
        <Touchable accessibilityRole="button" onPress={this.openContacts} style={styles.contacts}>
          <TextLabel text={AppStrings.shareContacts} />
          {arrow}
        </Touchable>
      </>
    );
  };

  private renderLink() {
    const { publicLink, links } = this.state;
    if (links.isLoading) return <View style={styles.waiting}>{this.renderLoaderView()}</View>;
    if (links.failure !== undefined) return <ListFailure message={links.failure} onRetry={this.loadPublicLink} />;
    return (
      <PublicLink
        isReady={this.isLinkReady}
        link={publicLink}
        onAccess={this.switchLinkAccess}
        onCopy={this.copyLink}
        onGenerate={() => this.generateLink()}
        onMore={this.openSheet}
        onWhatsapp={() => this.openWhatsapp()}
        text={this.shareText}
      />
    );
  }

  /** The text to send. A newly created link comes with a message that contains it. */
  private get shareText() {
    const { publicLink } = this.state;
    return publicLink?.message || publicLink?.url || '';
  }

  private get isLinkReady() {
    return Boolean(this.shareText && this.state.publicLink?.accessEnabled);
  }

  // The link

  private loadPublicLink = () => {
    this.setState({ links: LOADING });
    this.readLinks(1, (failure) => this.setState({ links: failed(failure) }));
  };

  private readLinks(page: number, onFailure?: (message: string) => void) {
    const { accountId, voucherIds: [voucherId = ''] = [] } = this.target;
    const callbacks = {
      page,
      onSuccess: ({ data, totalPages }: ShareStatusPage<ShareStatus>) => {
        if (page < totalPages) return this.readLinks(totalPages, onFailure);
        // The newest link may be disabled, and an earlier one enabled again on another phone.
        this.setPublicLink(data.findLast(({ accessEnabled }) => accessEnabled) ?? data.at(-1));
      },
      onFailure,
    };
    this.props.dispatch(
      isStatement(this.target)
        ? shareActions.getAllAccountPublicLink({ accountId: accountId ?? '', ...callbacks })
        : shareActions.getAllVoucherPublicLink({ voucherId, ...callbacks }),
    );
  }

  /** Keeps the message of a new link, as the backend does not send it again when the link is reloaded. */
  private setPublicLink = (link?: ShareStatus, onDone?: () => void) =>
    this.setState(
      ({ publicLink }) => ({
        links: LOADED,
        publicLink: link && { ...(publicLink?.id === link.id && publicLink), ...link },
      }),
      onDone,
    );

  private generateLink = (onDone?: () => void) => {
    this.showMessageLoader(AppStrings.generateLink);
    void createLink(this.props.dispatch, this.target, {
      onSuccess: (link) => {
        this.hideMessageLoader();
        this.setPublicLink(link, onDone);
      },
      onFailure: (message) => {
        this.setState({ isLinkRefused: true });
        this.endMessageLoader(message || LINK_FAILED);
        this.loadPublicLink();
      },
    });
  };

  private copyLink = () => {
    socialShareHelper.copyToClipboard(this.shareText);
    this.showIMessageAlert('Link copied ');
  };

  /** Gives the recipient access before sending the link, as it only opens for the party and for people with access. */
  private openWhatsapp = (recipient?: ShareRecipient) => {
    if (!this.canHaveLink) return this.showErrorUI(NO_LINK);
    const send = () => this.sendLink(recipient?.phone);
    const sendReady = () => (this.isLinkReady ? send() : this.generateLink(send));
    const hasAccess = this.props.shareContacts.some(
      ({ accessEnabled, toContactDetail }) => accessEnabled && toContactDetail?.phone === recipient?.phone,
    );
    if (!recipient || hasAccess) sendReady();
    else this.giveAccess(recipient, sendReady);
  };

  private sendLink(number = '') {
    socialShareHelper
      .socialShareStatementVoucher({
        number,
        defaultType: AppStrings.whatsapp,
        sharingData: { message: this.shareText },
        voucherDetails: this.target.voucherDetails,
      })
      .catch(tellShareFailure(this.showErrorUI));
  }

  private openSheet = () => {
    const { voucherNo, totalAmount } = this.target.voucherDetails ?? {};
    const details = this.target.voucherDetails
      ? ` \n Voucher Details: Voucher No: ${voucherNo}, Total Amount: ${totalAmount}`
      : '';
    socialShareHelper
      .openSheet({
        title: AppStrings.pavora,
        message: this.shareText + details,
        subject: `Share information from  ${AppStrings.pavora}`,
      })
      .catch(tellShareFailure(this.showErrorUI));
  };

  // The people with access

  private loadSharedList = () => {
    const { accountId, voucherIds: [voucherId = ''] = [] } = this.target;
    const callbacks = {
      onSuccess: () => this.setState({ people: LOADED }),
      onFailure: (failure: string) => this.setState({ people: failed(failure) }),
    };
    this.setState({ people: LOADING });
    this.props.dispatch(
      isStatement(this.target)
        ? partyStatementActions.getPartyAccountStatementSharedStatus(accountId ?? '', callbacks)
        : voucherSharingActions.getVoucherShareList(voucherId, callbacks),
    );
  };

  private shareWithNumber(share: (recipient: ShareRecipient) => void) {
    const phone = toMobileNumber(this.state.whatsappNo);
    // Only mobile numbers with ten digits can receive the link.
    if (!/^\d{10}$/.test(phone)) return this.showErrorUI(AppStrings.invalid_mobile_no_text);
    share({ id: '', name: UNKNOWN, phone });
  }

  private shareWith = (recipient: ShareRecipient) =>
    this.giveAccess(recipient, () => {
      this.setState(({ contactsShared }) => ({ contactsShared: [...contactsShared, ...channelsOf(recipient)] }));
      this.showIMessageAlert('Shared Successfully');
    });

  /** Gives a recipient access. Reloads the list even after a failure, as perhaps only the reply was lost. */
  private giveAccess(recipient: ShareRecipient, onDone: () => void) {
    this.showMessageLoader('Sharing...');
    void shareWith(this.props.dispatch, this.target, recipient, {
      onSuccess: () => {
        this.hideMessageLoader();
        this.loadSharedList();
        onDone();
      },
      onFailure: (message) => {
        this.endMessageLoader(message || 'Share failed. Please try again later');
        this.loadSharedList();
      },
    });
  }

  private openContacts = () => {
    const { type, accountId, voucherIds, items, voucherDetails, businessId: partyId } = this.target;
    const { publicLink } = this.state;
    this.props.dispatch(
      navigationActions.showShareContactScreen({
        type,
        partyId,
        accountId,
        voucherIds,
        items,
        voucherDetails,
        shareDetails: {
          ...publicLink,
          sharingLink: publicLink?.url ?? '',
          message: this.isLinkReady ? this.shareText : '',
        },
      }),
    );
  };

  private switchLinkAccess = (link: ShareStatus) =>
    this.switchAccess(link, {
      onSuccess: () => {
        this.setPublicLink({ ...link, accessEnabled: !link.accessEnabled });
        // Loads the current number of views. If that fails, the link is shown with its new access all the same.
        this.readLinks(1);
      },
      onFailure: this.loadPublicLink,
    });

  private switchPersonAccess = (share: ShareStatus) =>
    this.switchAccess(share, {
      onSuccess: this.loadSharedList,
      onFailure: () => {
        this.props.dispatch(voucherSharingActions.clearShareList());
        this.loadSharedList();
      },
    });

  /**
   * Enables or disables access. After a failure it may have changed all the same, as perhaps only the reply was lost.
   */
  private switchAccess(
    { id, iCompanyId, accessEnabled }: ShareStatus,
    { onSuccess, onFailure }: Record<'onSuccess' | 'onFailure', () => void>,
  ) {
    this.showMessageLoader(AppStrings.changingAccess);
    this.props.dispatch(
      voucherSharingActions.enableDiableVoucherAccess({
        companyId: iCompanyId,
        statusId: id,
        accessEnabled: { accessEnabled: !accessEnabled },
        onSuccess: () => {
          this.endMessageLoader('Access updated successfully');
          onSuccess();
        },
        onFailure: (message) => {
          this.endMessageLoader(message);
          onFailure();
        },
      }),
    );
  }
}

/** Shares a voucher or a statement: by a link, with a number, or with contacts. */
export const LinkShareScreen = connectScreen(({ voucher: { shareContacts, shareSuccess } }) => ({
  shareContacts,
  shareSuccess,
}))(Screen);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
  waiting: { height: 100 },
  contacts: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 52,
    paddingHorizontal: AppTheme.edge,
  },
  arrow: { width: 14, height: 14 },
});

const arrow = <Image resizeMode="contain" source={AppImages.GREY_RIGHT_ARROW} style={styles.arrow} />;
