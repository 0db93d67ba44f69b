import dayjs from 'dayjs';
import relativeTime from 'dayjs/plugin/relativeTime';
import { type DateInput, isGiven, readDate } from './dates';

dayjs.extend(relativeTime);

/** For example "5 minutes ago". */
export const timeSince = (date: DateInput): string => (isGiven(date) ? readDate(date).fromNow() : '');
