import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { navigationActions } from '@/navigation/navigationActions';
import type { PartyAppCompany } from '@/parties/types';
import { onFirstReturn } from '@/platform/onFirstReturn';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { HeaderBar } from '@/ui/headers/HeaderBar';
import { PagedList, type PagedListHandle } from '@/ui/lists/PagedList';
import { voucherActions } from '@/vouchers/model/saved/voucherActions';
import { businessPages } from '../businesses';
import { BusinessRow } from '../components/BusinessRow';
import type { SharedLink } from '../sharedLink';
import { forgetLink, onTappedLink } from '../tappedLink';

interface Props extends ScreenProps {
  dispatch: AppDispatch;
}

class Screen extends BaseScreen<Props> {
  private list = createRef<PagedListHandle>();
  private stops: (() => void)[] = [];

  override componentDidMount() {
    super.componentDidMount();
    this.stops = [onTappedLink(this.follow), onFirstReturn(this.reload)];
  }

  /** Updates the unread counts, since the user may have read some notifications. */
  protected override onReturn() {
    forgetLink();
    this.reload();
  }

  override componentWillUnmount() {
    super.componentWillUnmount();
    this.stops.forEach((stop) => stop());
  }

  override render() {
    const { navigation } = this.props;
    return (
      <View style={styles.screen}>
        <HeaderBar navigation={navigation} title={AppStrings.listOfParties} />
        <PagedList
          emptyText={AppStrings.noPartiesFound}
          keyExtractor={({ party }) => party.id}
          navigation={navigation}
          onFailure={this.showErrorUI}
          ref={this.list}
          renderItem={this.renderRow}
          source={businessPages}
        />
        {this.renderMesssageBarAlert()}
        {this.renderMessageLoader()}
      </View>
    );
  }

  private renderRow = ({ item }: { item: PartyAppCompany }) => (
    <BusinessRow business={item} onPress={this.onBusinessPress} />
  );

  private reload = () => this.list.current?.reload();

  private onBusinessPress = (party: PartyAppCompany) =>
    this.props.dispatch(navigationActions.showPartiesAccountDetailScreen({ party }));

  private follow = ({ kind, shareStatusId: sharedStatusId }: SharedLink) => {
    const { dispatch } = this.props;
    if (kind === 'shared-party-statement') {
      dispatch(navigationActions.showPartiesAccountDetailScreen({ sharedStatusId }));
      return;
    }
    this.showMessageLoader();
    dispatch(
      voucherActions.getSharedStatusVoucherFromStatusId(sharedStatusId, {
        onSuccess: this.hideMessageLoader,
        onFailure: (message) => {
          forgetLink();
          this.endMessageLoader(message);
        },
      }),
    );
  };
}

/** The first screen of the party app: the businesses that have the signed-in user among their parties. */
export const PartyAppPartiesListScreen = connectScreen()(Screen);

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: AppColors.white } });
