import { FilterCheck } from './FilterCheck';

interface Choice {
  value: string;
  title: string;
}

interface PairChoiceProps {
  choices: readonly [Choice, Choice];
  /** The ticked choice; undefined when both are ticked. */
  value?: string;
  onChange: (value: string | undefined) => void;
}

/** Two check boxes, of which at least one always stays ticked. */
export const PairChoice = ({ choices, value, onChange }: PairChoiceProps) =>
  choices.map((choice, position) => {
    const { value: other } = choices[1 - position];
    const press = () => {
      if (value === undefined) onChange(other);
      else if (value === other) onChange(undefined);
    };
    return <FilterCheck isChecked={value !== other} key={choice.value} onPress={press} title={choice.title} />;
  });
