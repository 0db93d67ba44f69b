import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import { ButtonsSection } from './ButtonsSection';
import { ContactsSection } from './ContactsSection';
import { FeedbackSection } from './FeedbackSection';
import { FieldsSection } from './FieldsSection';
import { HeadersSection } from './HeadersSection';
import { ListsSection } from './ListsSection';
import { SelectionSection } from './SelectionSection';
import { SheetsSection } from './SheetsSection';

const sections: [title: string, section: ReactNode][] = [
  ['Fields', <FieldsSection key="fields" />],
  ['Buttons and chips', <ButtonsSection key="buttons" />],
  ['Selection', <SelectionSection key="selection" />],
  ['Contacts', <ContactsSection key="contacts" />],
  ['Headers', <HeadersSection key="headers" />],
  ['Lists', <ListsSection key="lists" />],
  ['Feedback', <FeedbackSection key="feedback" />],
  ['Sheets and dialogs', <SheetsSection key="sheets" />],
];

/** Every shared widget in every state, for developers who build or change one. */
export const WidgetGallery = () => (
  <ScrollView keyboardShouldPersistTaps="handled" style={styles.page} contentContainerStyle={styles.content}>
    {sections.map(([title, section]) => (
      <View key={title} accessibilityLabel={title} role="region">
        <TextLabel text={title} style={styles.title} containerStyle={styles.titleBar} />
        {section}
      </View>
    ))}
  </ScrollView>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.white },
  content: { width: '100%', maxWidth: 480, alignSelf: 'center', paddingBottom: 60 },
  titleBar: { marginTop: 30, paddingHorizontal: 10, paddingVertical: 8, backgroundColor: AppTheme.sectionHeaderColor },
  title: { fontFamily: AppTheme.appMediumFont, color: AppTheme.sectionHeaderTxtColor },
});
