import { type ReactNode, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { Touchable } from '@/ui/buttons/Touchable';
import { ModalWindow } from '@/ui/sheets/ModalWindow';
import { Backdrop } from '@/ui/sheets/Backdrop';
import { AppTheme } from '@/ui/theme/AppTheme';
import { MoreMenuIcon } from './MoreMenuIcon';

const MARGIN = 8;
const WIDTH = 150;
const BELOW_ANCHOR = 24;

interface HeaderMenuProps<Entry extends { value: string }> {
  data: readonly Entry[];
  onChangeText: (value: string, position: number, data: readonly Entry[]) => void;
  /** Read by screen readers in place of the three dots. */
  label?: string;
  /** The element that opens the menu below it. By default, three dots at the end of the header. */
  children?: ReactNode;
}

/** The drop-down menu of a header. All menus in headers are built from it. */
export const HeaderMenu = <Entry extends { value: string }>({
  data,
  onChangeText,
  label = 'More options',
  children,
}: HeaderMenuProps<Entry>) => {
  const anchor = useRef<View>(null);
  const [place, setPlace] = useState<{ marginTop: number; marginLeft?: number }>();
  const close = () => setPlace(undefined);
  const open = () =>
    anchor.current?.measureInWindow((x, y, width, height) => {
      const marginTop = Math.max(0, y) + Math.max(BELOW_ANCHOR, height);
      setPlace(children ? { marginTop, marginLeft: Math.max(MARGIN, x + (width - WIDTH) / 2) } : { marginTop });
    });

  const choose = (position: number) => {
    close();
    onChangeText(data[position].value, position, data);
  };

  return (
    <>
      <Touchable
        accessibilityLabel={label}
        accessibilityRole="button"
        aria-expanded={place !== undefined}
        onPress={open}
        style={styles.anchor}
      >
        <View ref={anchor}>{children ?? <MoreMenuIcon />}</View>
      </Touchable>
      <ModalWindow isOpen={place !== undefined} label={label} onClose={close}>
        <Backdrop onPress={close} style={StyleSheet.absoluteFill} />
        <ScrollView
          keyboardShouldPersistTaps="handled"
          role="menu"
          style={[styles.list, children ? styles.centred : undefined, place]}
        >
          {data.map(({ value }, position) => (
            <Touchable
              accessibilityRole="menuitem"
              activeOpacity={1}
              key={`${position} ${value}`}
              onPress={() => choose(position)}
              style={({ pressed }) => pressed && styles.pressed}
            >
              <Text style={styles.entry}>{value}</Text>
            </Touchable>
          ))}
        </ScrollView>
      </ModalWindow>
    </>
  );
};

const styles = StyleSheet.create({
  anchor: { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  list: {
    alignSelf: 'flex-end',
    flexGrow: 0,
    minWidth: WIDTH,
    maxWidth: '80%',
    marginRight: MARGIN,
    marginBottom: MARGIN,
    backgroundColor: AppColors.white,
    borderRadius: 2,
    shadowColor: '#000',
    shadowOffset: { width: 0, height: 2 },
    shadowOpacity: 0.25,
    shadowRadius: 6,
    elevation: 8,
  },
  centred: { alignSelf: 'flex-start' },
  pressed: { backgroundColor: AppColors.onPressColor },
  entry: {
    paddingHorizontal: 16,
    paddingVertical: 13,
    color: 'rgba(0, 0, 0, .87)',
    fontFamily: AppTheme.appRegularFont,
    fontSize: 14,
  },
});
