import type { ReactNode } from 'react';
import { View } from 'react-native';
import { FormScrollView } from '@/ui/fields/FormScrollView';
import { SectionHeader } from '@/ui/lists/SectionHeader';
import { Tag } from '@/ui/theme/Tag';

export interface VoucherSection {
  key: string;
  title: string;
  /** Stands in the header bar. */
  tag?: string;
  content: ReactNode;
}

/** A voucher as titled sections; the title of the one at the top stays in sight while its rows scroll by. */
export const VoucherSections = ({ sections }: { sections: VoucherSection[] }) => (
  <FormScrollView pinned={sections.map((_section, index) => 2 * index)}>
    {sections.flatMap(({ key, title, tag, content }) => [
      <SectionHeader key={`${key} title`} title={title}>
        {tag && <Tag text={tag} />}
      </SectionHeader>,
      <View key={key}>{content}</View>,
    ])}
  </FormScrollView>
);
