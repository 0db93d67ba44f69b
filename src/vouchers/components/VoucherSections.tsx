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
  /** Whether the section has no content yet, only a link to add some. The party app hides such sections. */
  isEmpty?: boolean;
  content: ReactNode;
}

/**
 * Shows a voucher as a list of titled sections. The title of the topmost section stays visible while its rows scroll.
 */
export const VoucherSections = ({ sections }: { sections: VoucherSection[] }) => {
  // Customers and suppliers see neither the internal section nor sections without content.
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
