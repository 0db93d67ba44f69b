import { Image, StyleSheet, View } from 'react-native';
import { navigationActions } from '@/navigation/navigationActions';
import { partyStatementActions } from '@/parties/partyStatementActions';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { Touchable } from '@/ui/buttons/Touchable';
import { FormListView } from '@/ui/fields/FormListView';
import { CommonHeader } from '@/ui/headers/CommonHeader';
import { AppImages } from '@/ui/images/AppImages';
import { SectionHeader } from '@/ui/lists/SectionHeader';
import { TextLabel } from '@/ui/theme/TextLabel';
import { toMobileNumber } from '@/utils/mobileNumber';
import { voucherSharingActions } from '@/vouchers/model/saved/voucherSharingActions';
import { NumberRow } from '../components/NumberRow';
import { PublicLink } from '../components/PublicLink';
import { SharedContactsList } from '../components/SharedContactsList';
import { shareActions } from '../shareActions';
import { askForLink, isStatement, shareWith } from '../shareTarget';
import { socialShareHelper, tellShareFailure } from '../socialShareHelper';
import { type ShareRecipient, type ShareStatus, type ShareStatusPage, UNKNOWN } from '../types';
import { channelsOf, marksOf, type UsedChannel } from '../usedChannels';

interface Props extends ScreenProps<'ShareScreen'> {
  dispatch: AppDispatch;
  shareContacts: ShareStatus[];
  shareSuccess?: boolean;
}

interface State extends ScreenState {
  /** The newest link that everyone may open. */
  publicLink?: ShareStatus;
  whatsappNo: string;
  contactsShared: UsedChannel[];
}

class Screen extends BaseScreen<Props, State> {
  override state: State = { isLoading: false, whatsappNo: '', contactsShared: [] };

  private target = this.props.navigation.state.params ?? {};
  private focusListener?: { remove: () => void };

  override componentDidMount() {
    super.componentDidMount();
    const { dispatch } = this.props;
    dispatch(voucherSharingActions.clearShareList());
    dispatch(shareActions.clearSharePublicLinkHistory());
    this.loadPublicLink();
    this.loadSharedList();
    // Comes back from the contacts, who may have got it meanwhile.
    this.focusListener = this.props.navigation.addListener('didFocus', this.loadSharedList);
  }

  override componentDidUpdate() {
    // The callbacks have told how it ended.
    if (this.props.shareSuccess !== undefined) this.props.dispatch(voucherSharingActions.clearSuccessStatus());
  }

  override componentWillUnmount() {
    this.focusListener?.remove();
    this.props.dispatch(shareActions.clearSharePublicLinkHistory());
    super.componentWillUnmount();
  }

  override render() {
    const { contactsShared } = this.state;
    return (
      <View style={styles.screen}>
        <CommonHeader enableBackButton navigation={this.props.navigation} title="Share" />
        <FormListView>
          <SharedContactsList
            changeVoucherAccess={(share) => this.switchAccess(share, this.loadSharedList)}
            heading={<SectionHeader title="Shared List">{arrow}</SectionHeader>}
            onEmailClick={this.shareWith}
            onPhoneClick={this.shareWith}
            onWhatsappClick={this.openWhatsapp}
            renderTop={this.renderTop}
            sharedContacts={this.props.shareContacts.map((share) => ({
              ...share,
              ...marksOf(share.toContactDetail ?? {}, contactsShared),
            }))}
          />
        </FormListView>
        {this.renderMesssageBarAlert()}
        {this.renderMessageLoader()}
      </View>
    );
  }

  private renderTop = () => {
    const { publicLink, whatsappNo } = this.state;
    return (
      <>
        <PublicLink
          isReady={this.isLinkReady}
          link={publicLink}
          onAccess={(link) => this.switchAccess(link, this.loadPublicLink)}
          onCopy={this.copyLink}
          onGenerate={this.generateLink}
          onMore={this.openSheet}
          onWhatsapp={() => this.openWhatsapp('')}
          text={this.shareText}
        />
        {this.isLinkReady && (
          <NumberRow
            number={whatsappNo}
            onChange={(text) => this.setState({ whatsappNo: text })}
            onMessage={this.messageNumber}
            onWhatsapp={() => this.openWhatsapp(toMobileNumber(whatsappNo))}
          />
        )}
        <Touchable accessibilityRole="button" onPress={this.openContacts} style={styles.contacts}>
          <TextLabel text={AppStrings.shareContacts} />
          {arrow}
        </Touchable>
      </>
    );
  };

  /** A new link comes with a sentence. */
  private get shareText() {
    const { publicLink } = this.state;
    return publicLink?.message || publicLink?.url || '';
  }

  private get isLinkReady() {
    return Boolean(this.shareText && this.state.publicLink?.accessEnabled);
  }

  // The link

  private loadPublicLink = (page = 1) => {
    const { accountId, voucherIds: [voucherId = ''] = [] } = this.target;
    const callbacks = {
      page,
      onSuccess: ({ data, totalPages }: ShareStatusPage<ShareStatus>) => {
        if (page < totalPages) return this.loadPublicLink(totalPages);
        this.takeLink(data.at(-1));
        this.hideMessageLoader();
      },
      onFailure: () => this.endMessageLoader(),
    };
    this.showMessageLoader();
    this.props.dispatch(
      isStatement(this.target)
        ? shareActions.getAllAccountPublicLink({ accountId: accountId ?? '', ...callbacks })
        : shareActions.getAllVoucherPublicLink({ voucherId, ...callbacks }),
    );
  };

  /** The sentence of a new link stays with it when it is loaded again. */
  private takeLink = (link?: ShareStatus) => {
    if (!link) return;
    this.setState(({ publicLink }) => ({
      publicLink: publicLink?.id === link.id ? { ...publicLink, ...link } : link,
    }));
  };

  private generateLink = () => {
    this.showMessageLoader(AppStrings.generateLink);
    void askForLink(this.props.dispatch, this.target, {
      onSuccess: (link) => {
        this.takeLink(link);
        this.hideMessageLoader();
      },
      onFailure: () => this.endMessageLoader('Failed to generate sharing link'),
    });
  };

  private copyLink = () => {
    socialShareHelper.copyToClipboard(this.shareText);
    this.showIMessageAlert('Link copied ');
  };

  private openWhatsapp = (number: string) => {
    if (!this.isLinkReady) return this.showErrorUI('Please generate a link first');
    socialShareHelper
      .socialShareStatementVoucher({
        number,
        defaultType: AppStrings.whatsapp,
        sharingData: { message: this.isLinkReady ? this.shareText : '' },
        voucherDetails: this.target.voucherDetails,
      })
      .catch(tellShareFailure(this.showErrorUI));
  };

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

  // People

  private loadSharedList = () => {
    const { accountId, voucherIds: [voucherId = ''] = [] } = this.target;
    this.props.dispatch(
      isStatement(this.target)
        ? partyStatementActions.getPartyAccountStatementSharedStatus(accountId ?? '')
        : voucherSharingActions.getVoucherShareList(voucherId),
    );
  };

  private messageNumber = () => {
    const phone = toMobileNumber(this.state.whatsappNo);
    // Anything else would reach nobody.
    if (!/^\d{10}$/.test(phone)) return this.showErrorUI(AppStrings.invalid_mobile_no_text);
    this.shareWith({ id: '', name: UNKNOWN, phone });
  };

  private shareWith = (recipient: ShareRecipient) => {
    this.showMessageLoader('Sharing...');
    void shareWith(this.props.dispatch, this.target, recipient, {
      onSuccess: () => {
        this.hideMessageLoader();
        this.setState(({ contactsShared }) => ({ contactsShared: [...contactsShared, ...channelsOf(recipient)] }));
        this.loadSharedList();
        this.showIMessageAlert('Shared Successfully');
      },
      onFailure: (message) => this.endMessageLoader(message || 'Share failed. Please try again later'),
    });
  };

  private openContacts = () => {
    const { type, accountId, voucherIds, items, voucherDetails } = this.target;
    const { publicLink } = this.state;
    this.props.dispatch(
      navigationActions.showShareContactScreen({
        type,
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

  private switchAccess = ({ id, iCompanyId, accessEnabled }: ShareStatus, reload: () => void) => {
    this.showMessageLoader(AppStrings.changingAccess);
    this.props.dispatch(
      voucherSharingActions.enableDiableVoucherAccess({
        companyId: iCompanyId,
        statusId: id,
        accessEnabled: { accessEnabled: !accessEnabled },
        onSuccess: () => {
          this.hideMessageLoader();
          this.showIMessageAlert('Access updated successfully');
          reload();
        },
        onFailure: this.endMessageLoader,
      }),
    );
  };
}

/** Shares a voucher or a statement: by a link, with a number, or with contacts. */
export const LinkShareScreen = connectScreen(({ voucher: { shareContacts, shareSuccess } }) => ({
  shareContacts,
  shareSuccess,
}))(Screen);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
  contacts: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 52,
    paddingHorizontal: 14,
  },
  arrow: { width: 14, height: 14 },
});

const arrow = <Image resizeMode="contain" source={AppImages.GREY_RIGHT_ARROW} style={styles.arrow} />;
