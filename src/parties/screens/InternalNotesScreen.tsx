import { omit, without } from 'es-toolkit';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import { localStorageHelper, StorageKeys } from '@/services/localStorage';
import type { AppDispatch } from '@/services/state';
import type { Callbacks } from '@/services/task';
import { TextField } from '@/ui/fields/TextField';
import { AppImages } from '@/ui/images/AppImages';
import { ImageButton } from '@/ui/images/ImageButton';
import { CommonList } from '@/ui/lists/CommonList';
import { getCurrentDateTime } from '@/utils/dates';
import { InternalNoteRow } from '../components/InternalNoteRow';
import { partyActions } from '../partyActions';
import type { InternalNote } from '../types';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    InternalNotesScreen: { partyId: string };
  }
}

interface Props extends ScreenProps<'InternalNotesScreen'> {
  dispatch: AppDispatch;
  notes: InternalNote[];
}

interface State extends ScreenState {
  user: { id?: string | null; name?: string | null };
  /** Why there are no notes to see. */
  failure?: string;
  /** Texts that have been changed and not saved, by the id of the note. */
  notesList: Record<string, string>;
  editing: string[];
  noteText: string;
  addLoader: boolean;
}

class Screen extends BaseScreen<Props, State> {
  /** `isLoading` until the notes at hand are those of this party. */
  override state: State = {
    isLoading: true,
    user: {},
    notesList: {},
    editing: [],
    noteText: '',
    addLoader: false,
  };

  override componentDidMount() {
    super.componentDidMount();
    this.loadInitalNotes();
    localStorageHelper
      .getItemsFromStorage([StorageKeys.USER_ID, StorageKeys.NAME])
      .then((stored) => this.setState({ user: { id: stored[StorageKeys.USER_ID], name: stored[StorageKeys.NAME] } }))
      .catch(() => undefined);
  }

  override render() {
    const { isLoading, failure, noteText, addLoader } = this.state;
    return this.renderForm(
      { title: 'Internal Notes', isList: true },
      <>
        <CommonList
          data={isLoading ? [] : this.props.notes}
          extraData={this.state}
          failure={isLoading ? failure : undefined}
          itemSeperator={Nothing}
          onRetry={this.loadInitalNotes}
          renderEmptyList={Nothing}
          renderItem={this.renderNote}
          style={styles.list}
        />
        <View style={styles.addBar}>
          <TextField
            accessibilityLabel={AppStrings.addComment}
            bgStyle={styles.newNote}
            multiline
            onTextChange={(text) => this.setState({ noteText: text })}
            // Text that scrolls would pass under a label above it.
            placeHolderText={noteText ? '' : AppStrings.addComment}
            text={noteText}
            textInputStyle={styles.newNoteText}
          />
          {addLoader ? (
            <ActivityIndicator accessibilityLabel="Adding" color={AppColors.themeColor} style={styles.add} />
          ) : (
            <ImageButton
              accessibilityLabel="Add note"
              backgroundStyle={styles.add}
              image={AppImages.ADD_INTERNAL_NOTES}
              imageStyle={styles.addIcon}
              onPress={this.add}
            />
          )}
        </View>
      </>,
      this.renderMessageLoader(),
    );
  }

  private renderNote = ({ item: note }: { item: InternalNote }) => {
    const { user, notesList, editing } = this.state;
    const { id } = note;
    const isOwn = String(note.iUserId) === user.id;
    return (
      <InternalNoteRow
        author={isOwn ? (user.name ?? '').trim() : ''}
        isEditing={editing.includes(id)}
        note={note}
        onCancel={() => this.setState({ editing: without(editing, id) })}
        onDelete={() => this.delete(id)}
        onEdit={() => this.setState({ editing: [...editing, id] })}
        onTextChange={(text) => this.setState({ notesList: { ...notesList, [id]: text } })}
        onUpdate={() => this.update(note)}
        text={notesList[id] ?? note.comment}
      />
    );
  };

  private loadInitalNotes = () =>
    this.change(
      (callbacks) =>
        partyActions.getInternalNotes({ partyId: this.getNavigationParam('partyId'), page: 1, ...callbacks }),
      () => this.setState({ isLoading: false }),
      (failure) => (this.state.isLoading ? this.setState({ failure }) : this.showErrorUI(failure)),
    );

  /** Nothing can be pressed until the reply has come. */
  private change(
    ask: (callbacks: Callbacks) => ReturnType<typeof partyActions.getInternalNotes>,
    done: () => void,
    failed: (message: string) => void = this.showErrorUI,
  ) {
    this.showMessageLoader();
    this.props.dispatch(
      ask({
        onSuccess: () => {
          this.hideMessageLoader();
          done();
        },
        onFailure: (message) => {
          this.hideMessageLoader();
          failed(message);
        },
      }),
    );
  }

  private update(note: InternalNote) {
    const data = { ...note, comment: this.state.notesList[note.id] ?? note.comment, updatedAt: getCurrentDateTime() };
    this.change(
      (callbacks) => partyActions.updateInternalNotes({ internalNoteId: note.id, data, ...callbacks }),
      () => this.forget(note.id),
    );
  }

  private delete(id: string) {
    this.change(
      (callbacks) => partyActions.deleteInternalNotes({ internalNoteId: id, ...callbacks }),
      () => this.forget(id),
    );
  }

  /** What is being typed into other notes stays. */
  private forget(id: string) {
    this.setState(({ notesList, editing }) => ({ notesList: omit(notesList, [id]), editing: without(editing, id) }));
    this.loadInitalNotes();
  }

  private add = () => {
    const { noteText: comment } = this.state;
    if (comment.trim() === '') return;
    this.setState({ addLoader: true, noteText: '' });
    const data = { comment, conversationRefId: this.getNavigationParam('partyId') };
    this.props.dispatch(
      partyActions.addInternalNotes({
        data,
        form: this,
        onSuccess: () => {
          this.setState({ addLoader: false });
          this.loadInitalNotes();
        },
        onFailure: () => {
          this.setState(({ noteText }) => ({ addLoader: false, noteText: noteText || comment }));
          this.showErrorUI('An Error occured');
        },
      }),
    );
  };
}

const Nothing = () => null;

/** What the business notes down about a party, for itself alone. */
export const InternalNotesScreen = connectScreen(({ internalNotes }) => ({ notes: internalNotes.internalNotesList }))(
  Screen,
);

const styles = StyleSheet.create({
  list: { flex: 1 },
  addBar: { flexDirection: 'row', alignItems: 'flex-end', paddingBottom: 10 },
  newNote: { flex: 1 },
  // A long one scrolls within, and leaves the header and the other notes in sight.
  newNoteText: { maxHeight: 160 },
  add: { width: 44, height: 44, alignItems: 'center' },
  addIcon: { width: 20, height: 20 },
});
