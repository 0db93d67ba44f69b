import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, TouchableHighlight, TouchableOpacity, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { ModalWindow } from '@/ui/sheets/ModalWindow';
import { Outside } from '@/ui/sheets/Outside';
import { AppTheme } from '@/ui/theme/AppTheme';
import { MoreMenuIcon } from './MoreMenuIcon';

const MARGIN = 8;
const BELOW_ANCHOR = 24;

interface HeaderMenuProps<Entry extends { value: string }> {
  data: readonly Entry[];
  onChangeText: (value: string, position: number, data: readonly Entry[]) => void;
}

/** The drop-down list behind the three dots; each menu of a header is one with entries of its own. */
export const HeaderMenu = <Entry extends { value: string }>({ data, onChangeText }: HeaderMenuProps<Entry>) => {
  const anchor = useRef<View>(null);
  const [top, setTop] = useState<number>();
  const close = () => setTop(undefined);
  const open = () => anchor.current?.measureInWindow((_x, y) => setTop(Math.max(0, y) + BELOW_ANCHOR));

  const choose = (position: number) => {
    close();
    onChangeText(data[position].value, position, data);
  };

  return (
    <>
      <TouchableOpacity
        accessibilityLabel="More options"
        accessibilityRole="button"
        aria-expanded={top !== undefined}
        onPress={open}
        style={styles.anchor}
      >
        <View ref={anchor}>
          <MoreMenuIcon />
        </View>
      </TouchableOpacity>
      <ModalWindow isOpen={top !== undefined} label="More options" onClose={close}>
        <Outside onPress={close} style={StyleSheet.absoluteFill} />
        <ScrollView role="menu" style={[styles.list, { marginTop: top }]}>
          {data.map(({ value }, position) => (
            <TouchableHighlight
              accessibilityRole="menuitem"
              key={`${position} ${value}`}
              onPress={() => choose(position)}
              underlayColor={AppColors.onPressColor}
            >
              <Text style={styles.entry}>{value}</Text>
            </TouchableHighlight>
          ))}
        </ScrollView>
      </ModalWindow>
    </>
  );
};

const styles = StyleSheet.create({
  anchor: { minHeight: 44, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 7 },
  list: {
    alignSelf: 'flex-end',
    flexGrow: 0,
    width: 150,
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
  entry: {
    paddingHorizontal: 16,
    paddingVertical: 13,
    color: 'rgba(0, 0, 0, .87)',
    fontFamily: AppTheme.appRegularFont,
    fontSize: 14,
  },
});
