import type { ReactNode } from 'react';
import { View } from 'react-native';
import { isMainApp } from '@/resources/environment';
import { FormScrollView } from '@/ui/fields/FormScrollView';
import { SectionHeader } from '@/ui/lists/SectionHeader';
import { Tag } from '@/ui/theme/Tag';

export interface VoucherSection {
  key: string;
  title: string;
  /** Shown in the section's title bar. */
  tag?: string;
  /** Whether the section only offers to add something. Users of the party app can't, and don't see it. */
  isEmpty?: boolean;
  content: ReactNode;
}

/** A voucher as titled sections. The title of the section at the top stays visible while its rows scroll. */
export const VoucherSections = ({ sections }: { sections: VoucherSection[] }) => {
  // Customers and suppliers don't see what the business keeps to itself.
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
