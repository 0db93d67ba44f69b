import { type RefObject, useEffect, useRef, useState } from 'react';
import { FlatList, Keyboard, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { initialWindowMetrics } from 'react-native-safe-area-context';
import { AppColors } from '@/resources/AppColors';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppSpinner } from '@/ui/feedback/AppSpinner';
import { ModalWindow } from '@/ui/sheets/ModalWindow';
import { Backdrop } from '@/ui/sheets/Backdrop';
import { AppTheme } from '@/ui/theme/AppTheme';
import { dropdownPlace, ROW_HEIGHT } from './dropdownPlace';
import { optionList } from './fieldPlatform';

/** The list opens in a window that also covers the phone's status bar. These margins keep the list clear of it. */
const insets = initialWindowMetrics?.insets ?? { top: 0, bottom: 0 };

interface DropdownListProps {
  id: string;
  label: string;
  /** Empty while the options are loading. */
  values: readonly string[];
  selected: number;
  /** The list opens above or below this field. */
  field: RefObject<View | null>;
  opensUpwards: boolean;
  onChoose: (index: number) => void;
  onClose: () => void;
}

/** The open list of a drop-down, over the form. */
export const DropdownList = (props: DropdownListProps) => {
  const { id, label, values, selected, field, opensUpwards, onChoose, onClose } = props;
  const window = useWindowDimensions();
  const [frame, setFrame] = useState<{ x: number; y: number; width: number; height: number }>();
  // Each row has room for two lines of text, which are higher if the phone's text size is larger.
  const rowHeight = ROW_HEIGHT * Math.max(1, window.fontScale);
  const rows = useRef<(View | null)[]>([]);

  useEffect(() => {
    const measure = () => field.current?.measureInWindow((x, y, width, height) => setFrame({ x, y, width, height }));
    measure();
    // The form moves when the keyboard closes, so the position of the field has to be measured again.
    const keyboard = Keyboard.addListener('keyboardDidHide', () => setTimeout(measure, 100));
    return () => keyboard.remove();
  }, [field, window.width, window.height]);

  const hasRows = frame !== undefined && values.length > 0;
  const firstFocus = Math.max(0, selected);
  useEffect(() => {
    if (hasRows) rows.current[firstFocus]?.focus();
  }, [hasRows, firstFocus]);

  const renderRow = ({ item: value, index }: { item: string; index: number }) => (
    <Touchable
      ref={(row) => {
        rows.current[index] = row;
      }}
      role="option"
      activeOpacity={1}
      aria-selected={index === selected}
      onPress={() => onChoose(index)}
      style={({ pressed }) => [
        styles.row,
        { height: rowHeight },
        index === selected && styles.selectedRow,
        pressed && styles.pressedRow,
      ]}
    >
      <Text numberOfLines={2} style={[styles.text, index === selected && styles.selectedText]}>
        {value}
      </Text>
    </Touchable>
  );

  const place =
    frame &&
    dropdownPlace({
      fieldTop: frame.y,
      fieldBottom: frame.y + frame.height,
      top: insets.top,
      bottom: window.height - insets.bottom,
      rowCount: values.length,
      rowHeight,
      opensUpwards,
    });
  const listStyle = [styles.list, frame && { left: frame.x, width: frame.width }, place];
  return (
    <ModalWindow isOpen onClose={onClose} label={label}>
      <Backdrop onPress={onClose} style={StyleSheet.absoluteFill} />
      {place && !hasRows && (
        <View style={[listStyle, styles.waiting]}>
          <AppSpinner />
        </View>
      )}
      {place && hasRows && (
        <FlatList
          id={id}
          {...optionList}
          aria-label={label}
          data={values}
          keyboardShouldPersistTaps="handled"
          keyExtractor={(value, index) => `${index} ${value}`}
          renderItem={renderRow}
          getItemLayout={(_, index) => ({ length: rowHeight, offset: rowHeight * index, index })}
          // Set only if the list can scroll. Phones draw the rows above this index only after the list has scrolled to
          // it, so they would be missing from a list that is too short to scroll.
          initialScrollIndex={place.height < rowHeight * values.length ? firstFocus : 0}
          style={listStyle}
        />
      )}
    </ModalWindow>
  );
};

const styles = StyleSheet.create({
  list: {
    position: 'absolute',
    flexGrow: 0,
    backgroundColor: AppColors.white,
    borderRadius: 4,
    shadowColor: '#000',
    shadowOffset: { width: 0, height: 3 },
    shadowOpacity: 0.25,
    shadowRadius: 10,
    elevation: 8,
  },
  waiting: { alignItems: 'center', justifyContent: 'center' },
  row: { justifyContent: 'center', paddingHorizontal: 12 },
  selectedRow: { backgroundColor: AppTheme.primaryHeaderColor },
  pressedRow: { backgroundColor: AppColors.onPressColor },
  text: {
    fontFamily: AppTheme.appRegularFont,
    fontSize: AppTheme.largeTextSize,
    color: AppTheme.primaryTextColor,
  },
  selectedText: { fontFamily: AppTheme.appMediumFont, color: AppTheme.primaryAppColor },
});
