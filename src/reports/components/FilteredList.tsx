import { isEqual } from 'es-toolkit';
import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import type { AppState } from '@/services/state';
import { PagedList, type PagedListProps } from '@/ui/lists/PagedList';
import { reportPeriod } from '@/utils/reportPeriod';
import type { ReportsFilter } from '../reportsFilterReducer';

/** The company's financial year is the same period under any title. */
const asksTheSame = ({ date, ...choice }: ReportsFilter, { date: otherDate, ...otherChoice }: ReportsFilter) =>
  isEqual({ ...choice, filterApplied: true }, { ...otherChoice, filterApplied: true }) &&
  (isEqual(date, otherDate) || isEqual(reportPeriod(date), reportPeriod(otherDate)));

/**
 * The rows of a report under the shared filter. With another filter it is another report, whose figures must not stand
 * beside those of the former one: it begins anew as soon as it is in sight.
 */
export const FilteredList = <Row, Query extends object = object>(props: PagedListProps<Row, Query>) => {
  const { navigation } = props;
  const filter = useSelector((state: AppState) => state.reportsFilter);
  const [isInSight, setIsInSight] = useState(true);
  useEffect(() => {
    const listeners = [
      navigation.addListener('willBlur', () => setIsInSight(false)),
      navigation.addListener('didFocus', () => setIsInSight(true)),
    ];
    return () => listeners.forEach(({ remove }) => remove());
  }, [navigation]);

  const [listed, setListed] = useState({ filter, count: 0 });
  if (isInSight && !asksTheSame(filter, listed.filter)) setListed({ filter, count: listed.count + 1 });
  return <PagedList {...props} key={listed.count} />;
};
