import { SvgIcons } from '@/ui/icons/SvgIcons';
import { HeaderIconButton } from './HeaderIconButton';
import { IconWithDot } from './IconWithDot';

interface FilterNavButtonProps {
  onPress?: () => void;
  /** Whether a filter is active. */
  isApplied?: boolean;
}

export const FilterNavButton = ({ onPress, isApplied = false }: FilterNavButtonProps) => (
  <HeaderIconButton label={isApplied ? 'Filter (applied)' : 'Filter'} onPress={onPress}>
    <IconWithDot hasDot={isApplied} icon={SvgIcons.filter_icon} />
  </HeaderIconButton>
);
