import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { Picture } from '@/platform/picture';
import { Touchable } from '@/ui/buttons/Touchable';
import { AppImages } from '@/ui/images/AppImages';
import { AppTheme } from '@/ui/theme/AppTheme';

interface SelectableRowProps<Row> {
  childComponent: ComponentType<SelectableRowProps<Row>['childComponentProps']>;
  childComponentProps: { data: Row; onPress: (row: Row) => void };
}

/** A row with a check box before its content. */
export const SelectableRow = <Row extends { isSelected?: boolean }>({
  childComponent: Child,
  childComponentProps,
}: SelectableRowProps<Row>) => {
  const { data, onPress } = childComponentProps;
  return (
    <Touchable
      accessibilityRole="checkbox"
      aria-checked={data.isSelected === true}
      onPress={() => onPress(data)}
      style={styles.row}
    >
      <Picture
        source={data.isSelected ? AppImages.CHECKBOX_CHECKED : AppImages.CHECKBOX_UNCHECKED}
        style={styles.box}
      />
      <View pointerEvents="none" style={styles.child}>
        <Child {...childComponentProps} />
      </View>
    </Touchable>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 44, marginHorizontal: AppTheme.edge },
  box: { width: 22, height: 22 },
  child: { flex: 1 },
});
