import { StyleSheet, View } from 'react-native';
import type { Contact } from '@/company/types';
import { navigationActions } from '@/navigation/navigationActions';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { CommonHeader } from '@/ui/headers/CommonHeader';
import { IMoreMenuDropDown } from '@/ui/headers/IMoreMenuDropDown';
import { CommonList } from '@/ui/lists/CommonList';
import { TextLabel } from '@/ui/theme/TextLabel';
import { constructConversationPayload } from '@/vouchers/model/payloads/constructConversationPayload';
import { ChatMessageRow } from './ChatMessageRow';
import { conversationActions } from './conversationActions';
import { FullScreenImageViewer } from './FullScreenImageViewer';
import type { ItemSelection } from './ItemsSharingScreen';
import type { Conversation, ConversationMessage } from './types';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    /** An existing conversation, or the contact with whom to start one. */
    ChatConversationScreen: { conversation?: Conversation; contact?: Pick<Contact, 'id' | 'name'> };
  }
}

interface Props extends ScreenProps<'ChatConversationScreen'> {
  dispatch: AppDispatch;
  chatConversations: ConversationMessage[];
}

interface State extends ScreenState {
  /** Whether the latest request for messages has failed. */
  hasFailed: boolean;
  showImage: boolean;
  imageUrl: string;
}

/** The number of messages on a full page. */
const PAGING_LIMIT = 20;

class Screen extends BaseScreen<Props, State> {
  override state: State = { isLoading: true, hasFailed: false, showImage: false, imageUrl: '' };

  private readonly conversation = this.getNavigationParam('conversation');
  private readonly contact = this.getNavigationParam('contact');
  private readonly conversationId = (this.conversation ? this.conversation.conversationId : this.contact?.id) ?? '';
  private nextPage?: number;

  override componentDidMount() {
    super.componentDidMount();
    this.props.dispatch(conversationActions.clearChatConversations());
    void this.load(1);
  }

  override componentWillUnmount() {
    super.componentWillUnmount();
    this.props.dispatch(conversationActions.clearChatConversations());
  }

  override render() {
    const { navigation, chatConversations } = this.props;
    const { isLoading, hasFailed, showImage, imageUrl } = this.state;
    return (
      <View style={styles.screen}>
        <CommonHeader
          enableBackButton
          navigation={navigation}
          rightComponents={
            <IMoreMenuDropDown
              dropDownData={[{ title: AppStrings.shareItems, action: this.chooseItem }]}
              keyOfData="title"
            />
          }
          title={(this.conversation ?? this.contact)?.name}
        />
        <CommonList
          data={chatConversations}
          failure={hasFailed ? ErrorTexts.somethingWentWrong : undefined}
          isRefreshing={isLoading}
          onEndReached={() => void (this.nextPage && this.load(this.nextPage))}
          onEndReachedThreshold={0.5}
          onRetry={() => void this.load(this.nextPage ?? 1)}
          renderEmptyList={this.renderEmptyChat}
          renderItem={({ item }) => <ChatMessageRow data={item} onImageIconPress={this.showPicture} />}
        />
        <FullScreenImageViewer isOpen={showImage} onClose={() => this.setState({ showImage: false })} url={imageUrl} />
        {this.renderMesssageBarAlert()}
        {this.renderMessageLoader()}
      </View>
    );
  }

  private renderEmptyChat = () => (
    <View style={styles.empty}>
      <TextLabel maxLines={2} style={styles.emptyText} text={AppStrings.emptyStatusText} />
      <PrimaryButton containerStyle={styles.share} onPress={this.chooseItem} title={AppStrings.shareItems} />
    </View>
  );

  private async load(page: number) {
    const { conversationId } = this;
    this.nextPage = undefined;
    this.setState({ isLoading: true, hasFailed: false });
    const { reply } = await this.props.dispatch(conversationActions.getConversationForId({ conversationId, page }));
    if (!reply) this.nextPage = page;
    else if (reply.length === PAGING_LIMIT) this.nextPage = page + 1;
    this.setState({ isLoading: false, hasFailed: !reply });
  }

  private showPicture = (imageUrl: string) => this.setState({ showImage: true, imageUrl });

  private chooseItem = () =>
    this.props.dispatch(navigationActions.showItemsSharingScreen({ onSelectionComplete: this.sendItem }));

  private sendItem = ({ list: [item], type }: ItemSelection) => {
    if (!item) return;
    const data = constructConversationPayload({ contentType: type, id: item.id });
    this.showMessageLoader();
    this.props.dispatch(
      conversationActions.sendConversationMessage({
        conversationId: this.conversationId,
        data,
        onSuccess: this.hideMessageLoader,
        onFailure: () => this.endMessageLoader(),
      }),
    );
  };
}

/** The items that were sent to a contact or a group. */
export const ChatConversationScreen = connectScreen(({ conversationReducer: { chatConversations } }) => ({
  chatConversations,
}))(Screen);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 30 },
  emptyText: { textAlign: 'center' },
  share: { minHeight: 44, marginTop: 16, justifyContent: 'center' },
});
