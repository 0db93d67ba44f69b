import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppImages } from '@/ui/images/AppImages';
import { DetailPromptRow } from '@/ui/lists/DetailPromptRow';
import { SectionHeader } from '@/ui/lists/SectionHeader';
import { AppTheme } from '@/ui/theme/AppTheme';

interface FormSectionProps {
  title: string;
  /** Shown at the right end of the title. */
  headerEnd?: ReactNode;
  /** Shown while there is no content. */
  prompt: string;
  icon: ImageSourcePropType;
  onPress: () => void;
  /** Set if the content has its own buttons. Keyboards and screen readers then open the section with its arrow. */
  holdsButtons?: boolean;
  children?: ReactNode;
}

/** A section of a form whose content is edited on a separate screen. */
export const FormSection = ({
  title,
  headerEnd,
  prompt,
  icon,
  onPress,
  holdsButtons = false,
  children,
}: FormSectionProps) => {
  const arrow = <Image source={AppImages.GREY_RIGHT_ARROW} style={styles.arrow} />;
  const hasOwnButtons = holdsButtons && Boolean(children);
  return (
    <View>
      <SectionHeader containerStyle={styles.header} title={title}>
        {headerEnd}
      </SectionHeader>
      <Touchable
        accessibilityRole={hasOwnButtons ? undefined : 'button'}
        accessible={!hasOwnButtons}
        focusable={!hasOwnButtons}
        onPress={onPress}
        style={styles.row}
      >
        {children ? (
          <>
            <View style={styles.content}>{children}</View>
            {hasOwnButtons ? (
              <Touchable
                accessibilityLabel={`Change ${title}`}
                accessibilityRole="button"
                onPress={onPress}
                style={styles.change}
              >
                {arrow}
              </Touchable>
            ) : (
              arrow
            )}
          </>
        ) : (
          <DetailPromptRow icon={icon} leftImg title={prompt} />
        )}
      </Touchable>
    </View>
  );
};

const styles = StyleSheet.create({
  header: { minHeight: 36, marginTop: 20 },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 50, paddingHorizontal: AppTheme.edge },
  content: { flex: 1, gap: 4, paddingVertical: 12 },
  // Wide enough for a finger. A larger touch area would reach beyond the edge of the screen, and widen the form.
  change: { minWidth: 44, minHeight: 44, alignItems: 'flex-end', justifyContent: 'center' },
  arrow: { width: 13, height: 13, opacity: 0.4 },
});
