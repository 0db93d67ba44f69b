import { isEqual } from 'es-toolkit';
import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import type { AppState } from '@/services/state';
import { PagedList, type PagedListProps } from '@/ui/lists/PagedList';
import { reportDays } from '@/utils/reportPeriod';

/**
 * A list for reports that use the shared filter. When the filter changes, the list loads again from the first page as
 * soon as it is visible, so that it never mixes rows of two filters.
 */
export const FilteredList = <Row, Query extends object = object>(props: PagedListProps<Row, Query>) => {
  const { navigation } = props;
  const { date, ...choice } = useSelector((state: AppState) => state.reportsFilter);
  // Compares dates, not titles: several titles can mean the same financial year, and "Today" changes at midnight.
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
