import { HeaderIconButton } from '@/ui/headers/HeaderIconButton';
import { IconWithDot } from '@/ui/headers/IconWithDot';
import { SvgIcons } from '@/ui/icons/SvgIcons';

interface InternalNotesNavButtonProps {
  onPress?: () => void;
  /** Whether there are any notes. */
  isApplied?: boolean;
}

export const InternalNotesNavButton = ({ onPress, isApplied = false }: InternalNotesNavButtonProps) => (
  <HeaderIconButton label={isApplied ? 'Internal notes (some written)' : 'Internal notes'} onPress={onPress}>
    <IconWithDot hasDot={isApplied} icon={SvgIcons.internalNoteIcon} />
  </HeaderIconButton>
);
