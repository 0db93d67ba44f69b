import type { ReactNode } from 'react';
import { View } from 'react-native';
import { FormScrollView } from '@/ui/fields/FormScrollView';
import { SectionHeader } from '@/ui/lists/SectionHeader';
import { Tag } from '@/ui/theme/Tag';
import { ErrorBanner } from './ErrorBanner';

export interface VoucherSection {
  key: string;
  title: string;
  /** Stands in the header bar. */
  tag?: string;
  content: ReactNode;
}

interface VoucherSectionsProps {
  sections: VoucherSection[];
  /** Stands above the first section. */
  failure?: string;
}

/** A voucher as titled sections; the title of the one at the top stays in sight while its rows scroll by. */
export const VoucherSections = ({ sections, failure }: VoucherSectionsProps) => (
  <FormScrollView pinned={sections.map((_section, index) => 1 + 2 * index)}>
    <View key="failure">{failure && <ErrorBanner text={failure} />}</View>
    {sections.flatMap(({ key, title, tag, content }) => [
      <SectionHeader key={`${key} title`} title={title}>
        {tag && <Tag text={tag} />}
      </SectionHeader>,
      <View key={key}>{content}</View>,
    ])}
  </FormScrollView>
);
