import { isEqual } from 'es-toolkit';
import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import type { AppState } from '@/services/state';
import { PagedList, type PagedListProps } from '@/ui/lists/PagedList';
import { reportDays } from '@/utils/reportPeriod';

/**
 * The rows of a report that follows the shared filter. When the filter changes, the list starts again as soon as it is
 * visible, so that figures of two filters never mix.
 */
export const FilteredList = <Row, Query extends object = object>(props: PagedListProps<Row, Query>) => {
  const { navigation } = props;
  const { date, ...choice } = useSelector((state: AppState) => state.reportsFilter);
  // Compares days, not titles: the financial year can have several titles, and "Today" is another day after midnight.
  const days = useSelector(() => Object.values(reportDays(date)).join(' - '));
  const question = { ...choice, filterApplied: true, days };
  const [isInSight, setIsInSight] = useState(true);
  useEffect(() => {
    const listeners = [
      navigation.addListener('willBlur', () => setIsInSight(false)),
      navigation.addListener('didFocus', () => setIsInSight(true)),
    ];
    return () => listeners.forEach(({ remove }) => remove());
  }, [navigation]);

  const [listed, setListed] = useState({ question, count: 0 });
  if (isInSight && !isEqual(question, listed.question)) setListed({ question, count: listed.count + 1 });
  return <PagedList {...props} key={listed.count} />;
};
