import { ScrollView, StyleSheet } from 'react-native';
import type { Navigation } from '@/navigation/types';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { Touchable } from '@/ui/buttons/Touchable';
import { ListFailure } from '@/ui/lists/ListFailure';
import { usePages } from '@/ui/lists/usePages';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { transporterPages } from '../partyLists';
import type { Party } from '../types';

interface TransporterSuggestionsProps {
  navigation: Pick<Navigation, 'addListener' | 'isFocused'>;
  searchText: string;
  /** The party for which a transporter is chosen. It is not suggested itself. */
  partyId: string;
  onPick: (transporter: Party) => void;
}

const ROW_HEIGHT = 44;

/** Suggests transporters whose names contain the text typed in the field above. */
export const TransporterSuggestions = ({ navigation, searchText, partyId, onPick }: TransporterSuggestionsProps) => {
  const { rows, paging, paginator } = usePages({
    navigation,
    source: transporterPages,
    query: { searchText },
    typingPause: 0,
  });
  const transporters = rows.filter(({ id }) => String(id) !== partyId);
  if ('message' in paging) return <ListFailure message={paging.message} onRetry={paginator.reload} />;
  if (transporters.length === 0) {
    const isAnswered = paging.state === 'partial' || paging.state === 'complete';
    return isAnswered ? <TextLabel containerStyle={styles.nobody} text={AppStrings.dataNotFound} /> : null;
  }
  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      nestedScrollEnabled
      onScroll={({ nativeEvent: { contentOffset, contentSize, layoutMeasurement } }) => {
        const rest = contentSize.height - contentOffset.y - layoutMeasurement.height;
        if (rest < ROW_HEIGHT) paginator.loadMoreData();
      }}
      // With a longer pause, Android would not report the end of a list that stops there suddenly.
      scrollEventThrottle={16}
      style={styles.list}
    >
      {transporters.map((transporter) => (
        <Touchable
          accessibilityRole="button"
          key={transporter.id}
          onPress={() => onPick(transporter)}
          style={styles.row}
        >
          <TextLabel maxLines={1} text={transporter.name} />
        </Touchable>
      ))}
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  nobody: { margin: AppTheme.edge },
  list: {
    maxHeight: 200,
    marginHorizontal: AppTheme.edge,
    borderWidth: StyleSheet.hairlineWidth,
    borderTopWidth: 0,
    borderColor: AppColors.lightGray,
  },
  row: { minHeight: ROW_HEIGHT, justifyContent: 'center', paddingHorizontal: 12 },
});
