import type { ReactNode } from 'react';
import { View } from 'react-native';
import { isMainApp } from '@/resources/environment';
import { FormScrollView } from '@/ui/fields/FormScrollView';
import { SectionHeader } from '@/ui/lists/SectionHeader';
import { Tag } from '@/ui/theme/Tag';

export interface VoucherSection {
  key: string;
  title: string;
  /** Stands in the header bar. */
  tag?: string;
  /** There is nothing in it but a way to add something. Who may not add anything is not shown it. */
  isEmpty?: boolean;
  content: ReactNode;
}

/** A voucher as titled sections; the title of the one at the top stays in sight while its rows scroll by. */
export const VoucherSections = ({ sections }: { sections: VoucherSection[] }) => {
  // What a business keeps for itself is not for its customers and suppliers.
  const shown = isMainApp() ? sections : sections.filter(({ key, isEmpty }) => key !== 'internalPurpose' && !isEmpty);
  return (
    <FormScrollView pinned={shown.map((_section, index) => 2 * index)}>
      {shown.flatMap(({ key, title, tag, content }) => [
        <SectionHeader key={`${key} title`} title={title}>
          {tag && <Tag text={tag} />}
        </SectionHeader>,
        <View key={key}>{content}</View>,
      ])}
    </FormScrollView>
  );
};
