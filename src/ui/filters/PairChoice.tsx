import { AppStrings } from '@/resources/AppStrings';
import { FilterCheck } from './FilterCheck';

interface PairChoiceProps {
  choices: readonly [string, string];
  /** One of the two; both without one. */
  value?: string;
  onChange: (value: string | undefined) => void;
}

/** Two boxes of which one always stays ticked. */
export const PairChoice = ({ choices, value, onChange }: PairChoiceProps) =>
  choices.map((choice, position) => {
    const other = choices[1 - position];
    const press = () => {
      if (value === undefined) onChange(other);
      else if (value === other) onChange(undefined);
    };
    return <FilterCheck isChecked={value !== other} key={choice} onPress={press} title={choice} />;
  });

export const LOCK_CHOICES = [AppStrings.lock, AppStrings.unLock] as const;
