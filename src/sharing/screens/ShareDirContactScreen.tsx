import { StyleSheet, View } from 'react-native';
import { readPhoneBook } from '@/platform/phoneBook';
import { AppColors } from '@/resources/AppColors';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { connectScreen } from '@/screen/connectScreen';
import { SearchHeader } from '@/ui/headers/SearchHeader';
import { CommonList } from '@/ui/lists/CommonList';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { nameIncludes } from '@/utils/names';
import type { ShareRecipient } from '@/services/shares';
import { entriesOf } from '../phoneBookEntries';
import { type RecipientsProps, RecipientsScreen, type RecipientsState } from './RecipientsScreen';

interface State extends RecipientsState {
  searchText: string;
  contacts: Required<ShareRecipient>[];
  /** Whether reading the phone's contacts has failed. */
  hasFailed?: boolean;
}

class Screen extends RecipientsScreen<RecipientsProps, State> {
  override state: State = { isLoading: true, usedChannels: [], searchText: '', contacts: [] };

  override componentDidMount() {
    super.componentDidMount();
    void this.load();
  }

  override render() {
    const { contacts, isLoading, hasFailed, searchText, usedChannels } = this.state;
    return (
      <View style={styles.screen}>
        <AppStatusBar />
        <SearchHeader
          onBackPress={this.goBack}
          onChangeText={(text) => this.setState({ searchText: text })}
          placeholder="Search Contact by Name"
          searchText={searchText}
        />
        <CommonList
          data={contacts.filter(({ name }) => nameIncludes(name, searchText))}
          emptyText="no contact found :("
          enableRefresh
          extraData={usedChannels}
          failure={hasFailed ? ErrorTexts.somethingWentWrong : undefined}
          isRefreshing={isLoading}
          keyExtractor={({ name, phone, email }) => [name, phone, email].join()}
          onRefresh={this.refresh}
          onRetry={this.refresh}
          renderItem={this.renderPerson}
        />
        {this.renderMesssageBarAlert()}
        {this.renderMessageLoader()}
      </View>
    );
  }

  private refresh = () => {
    this.setState({ isLoading: true, searchText: '' });
    void this.load();
  };

  private load = async () => {
    const people = await readPhoneBook().catch(() => undefined);
    this.setState({ isLoading: false, contacts: entriesOf(people ?? []), hasFailed: !people });
  };
}

/** Shares a voucher or a statement with people from the phone's own contacts. */
export const ShareDirContactScreen = connectScreen()(Screen);

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: AppColors.white } });
