import { createRef, type ReactElement, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { BaseScreen, type FormField, type ScreenState } from '@/screen/BaseScreen';
import type { AnyScreenProps } from '@/screen/BaseTabScreen';
import type { AppDispatch } from '@/services/state';
import type { Callbacks, FormCallbacks, Task } from '@/services/task';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { SearchBox } from '@/ui/fields/SearchBox';
import { FormBody } from '@/ui/fields/FormBody';
import { TextField } from '@/ui/fields/TextField';
import { CommonHeader } from '@/ui/headers/CommonHeader';
import { NavBarTextButton } from '@/ui/headers/NavBarTextButton';
import { CommonList } from '@/ui/lists/CommonList';
import { BottomSheetHeader } from '@/ui/sheets/BottomSheetHeader';
import { ModalBottomSheet } from '@/ui/sheets/ModalBottomSheet';
import { bottomSheetModalStyles } from '@/ui/theme/commonStyles';
import { isSame, refreshEntries, toggled } from '@/utils/lists';
import { findByName, isSameName } from '@/utils/names';
import { PickerRow } from '../components/PickerRow';

interface Entry {
  id: string;
  name: string;
}

export interface PickerState<Offered extends Entry> extends ScreenState {
  searchText: string;
  /** In the order in which they were chosen. */
  chosen: Offered[];
  /** Whether each row has an edit button. */
  isEditing: boolean;
  /** The entry that is being edited in the sheet. Absent while a new one is added. */
  edited?: Offered;
  name: FormField;
  /** Why the entries could not be loaded. */
  failure?: string;
}

interface Props extends Omit<AnyScreenProps, 'navigation'> {
  navigation: AnyScreenProps['navigation'];
  dispatch: AppDispatch;
}

interface PickerFrame {
  title: string;
  hasSearch?: boolean;
  /** Adds an EDIT button, with which the user can change the entries. */
  canEdit?: boolean;
  /** The text of the button that ends editing. */
  endEditing?: string;
  /** Set if several entries can be chosen. Otherwise a tap on an entry chooses it. */
  onDone?: () => void;
  /** The text of the button that adds an entry. */
  addText?: string;
  /** Shown between header and list. */
  top?: ReactNode;
}

interface EntrySheet {
  title?: string;
  nameLabel: string;
  /** Input fields below the name. */
  further?: ReactNode;
}

/**
 * Base class of screens on which the user chooses from one of the company's lists, such as its labels, and can add
 * entries.
 */
export abstract class PickerScreen<
  Offered extends Entry,
  ScreenProps extends Props,
  State extends PickerState<Offered>,
> extends BaseScreen<ScreenProps, State> {
  private sheet = createRef<ModalBottomSheet>();
  private entryForm = {};

  protected abstract entries(): readonly Offered[];
  protected abstract load(callbacks: Callbacks): Task;
  /** Called when an entry is tapped. */
  protected abstract pick(entry: Offered): void;
  protected abstract renderEntry(entry: Offered): ReactElement;
  /** Checks and stores the entry in the sheet. Not called if another entry has the same name. */
  protected saveEntry(): void {}
  protected nameTaken: string = ErrorTexts.nameTaken;

  override componentDidMount() {
    super.componentDidMount();
    this.reload();
  }

  protected change = (changed: Partial<PickerState<Offered>>) => this.setState((state) => ({ ...state, ...changed }));

  protected reload = () => {
    this.change({ isLoading: true, failure: undefined });
    void this.props.dispatch(
      this.load({
        onSuccess: this.hideLoader,
        onFailure: (message) => this.change({ isLoading: false, failure: message || ErrorTexts.somethingWentWrong }),
      }),
    );
  };

  // Choosing entries

  protected chosenEntries = () => refreshEntries(this.state.chosen, this.entries());

  protected isChosen = (entry: Offered) => this.state.chosen.some(isSame(entry));

  protected toggle = (entry: Offered) => this.change({ chosen: toggled(this.state.chosen, entry) });

  /**
   * Goes back before the callback runs. Otherwise `goBack` would close a screen that the callback opens. Does nothing
   * if the user left while an entry was being stored.
   */
  protected goBackThen(callback: () => void) {
    if (!this.props.navigation.isFocused()) return;
    this.goBack();
    callback();
  }

  // Adding and editing entries

  /** Without a name, the field keeps its last text. */
  protected openSheet(edited?: Offered, name = edited?.name) {
    this.entryForm = {};
    this.change({ edited, name: { value: name ?? this.state.name.value } });
    this.sheet.current?.openSheet();
  }

  /** Suggests the search text as the name, as the search has probably found no such entry. */
  private addEntry = () => this.openSheet(undefined, this.state.searchText.trim() || undefined);

  protected get typedName() {
    return this.state.name.value.trim();
  }

  private save = () => {
    const { edited } = this.state;
    const isKept = isSameName(edited?.name, this.typedName);
    const isTaken = !isKept && this.entries().some(({ name }) => isSameName(name, this.typedName));
    if (isTaken) this.refuseName(this.nameTaken);
    else this.saveEntry();
  };

  protected closeSheet = () => this.sheet.current?.closeSheet();

  /** Keeps the sheet open until the entry has been stored, so that an error can be shown below its name. */
  protected store<Result>(
    task: (callbacks: Required<FormCallbacks<Result>>) => Task,
    onStored: (result: Result) => void,
  ) {
    // `createOnce` needs this object to recognise an entry that is sent again, and not store it twice.
    const form = this.entryForm;
    this.send<Result>((callbacks) => this.props.dispatch(task({ ...callbacks, form })), {
      staysOpen: true,
      onSuccess: (result) => {
        this.closeSheet();
        onStored(result);
      },
      showFailure: this.refuseName,
    });
  }

  protected refuseName = (text: string) =>
    this.change({ name: { ...this.state.name, error: { hasError: true, text, showImage: false } } });

  /** The state of an empty sheet, set when the user ends editing. */
  protected emptySheet(): Partial<State> {
    return {};
  }

  protected endEditing = () =>
    this.setState((state) => ({ ...state, isEditing: false, edited: undefined, ...this.emptySheet() }));

  // Rendering

  protected renderPicker(frame: PickerFrame, sheet?: EntrySheet) {
    const { searchText, isLoading, isEditing, failure, isSending } = this.state;
    this.formTitle = frame.title;
    const canAdd = frame.addText !== undefined && !isEditing && !isLoading;
    return (
      <View style={styles.screen}>
        <CommonHeader
          enableBackButton
          navigation={this.props.navigation}
          rightComponents={this.renderButtons(frame)}
          title={frame.title}
        />
        {frame.hasSearch && (
          <SearchBox
            onChangeText={(text) => this.change({ searchText: text })}
            placeholder={AppStrings.search}
            style={styles.search}
            text={searchText}
          />
        )}
        {frame.top}
        <CommonList
          data={findByName(this.entries(), searchText)}
          enableRefresh
          extraData={this.state}
          failure={failure}
          footerComponent={() => (
            <View style={styles.footer}>
              {canAdd && <PrimaryButton onPress={this.addEntry} title={frame.addText} />}
            </View>
          )}
          isRefreshing={isLoading}
          onRefresh={this.reload}
          onRetry={this.reload}
          renderItem={({ item }) => (
            <PickerRow
              isChosen={frame.onDone && this.isChosen(item)}
              name={item.name}
              onEdit={isEditing ? () => this.openSheet(item) : undefined}
              onPress={() => this.pick(item)}
            >
              {this.renderEntry(item)}
            </PickerRow>
          )}
        />
        {sheet && (
          <ModalBottomSheet label={sheet.title || frame.addText} ref={this.sheet}>
            <BottomSheetHeader onClosePress={this.closeSheet} title={sheet.title} />
            <ScrollView keyboardShouldPersistTaps="handled" style={styles.fields}>
              <FormBody isSending={isSending}>
                <TextField
                  {...this.nameField()}
                  autoFocus
                  onSubmitEditing={this.save}
                  placeHolderText={sheet.nameLabel}
                  selectTextOnFocus
                />
                {sheet.further}
              </FormBody>
            </ScrollView>
            <PrimaryButton
              containerStyle={[bottomSheetModalStyles.btDoneBtn, styles.done]}
              isLoading={isSending}
              onPress={this.save}
              title="Done"
            />
            {this.renderSlowResponse()}
          </ModalBottomSheet>
        )}
        {this.renderMesssageBarAlert()}
      </View>
    );
  }

  private nameField() {
    const { value, error } = this.state.name;
    return { text: value, error, onTextChange: (text: string) => this.change({ name: { value: text } }) };
  }

  private renderButtons({ canEdit, endEditing = AppStrings.cancel, onDone }: PickerFrame) {
    if (this.state.isEditing) {
      return <NavBarTextButton onPress={this.endEditing} title={endEditing.toUpperCase()} />;
    }
    return (
      <>
        {canEdit && (
          <NavBarTextButton onPress={() => this.change({ isEditing: true })} title={AppStrings.edit.toUpperCase()} />
        )}
        {onDone && <NavBarTextButton onPress={onDone} title={AppStrings.done.toUpperCase()} />}
      </>
    );
  }
}

export const newPicker = {
  isLoading: true,
  searchText: '',
  isEditing: false,
  name: { value: '' },
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: AppColors.white },
  search: { marginVertical: 10 },
  footer: { minHeight: 100, alignItems: 'center', padding: 20 },
  fields: { flexGrow: 0 },
  done: { marginBottom: 15 },
});
