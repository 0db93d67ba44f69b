import { omit, pull } from 'es-toolkit';
import { createRef } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { AppColors } from '@/resources/AppColors';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import { reasons } from '@/services/errors';
import { localStorageHelper, StorageKeys } from '@/services/localStorage';
import type { AppDispatch } from '@/services/state';
import type { Callbacks } from '@/services/task';
import { TextField } from '@/ui/fields/TextField';
import { AppImages } from '@/ui/images/AppImages';
import { ImageButton } from '@/ui/images/ImageButton';
import { PagedList, type PagedListHandle } from '@/ui/lists/PagedList';
import { getCurrentDateTime } from '@/utils/dates';
import { InternalNoteRow } from '../components/InternalNoteRow';
import { partyActions } from '../partyActions';
import { internalNotePages } from '../partyLists';
import type { InternalNote } from '../types';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    InternalNotesScreen: { partyId: string };
  }
}

interface Props extends ScreenProps<'InternalNotesScreen'> {
  dispatch: AppDispatch;
}

interface NewNote {
  comment: string;
  /** Stays the same when the note is sent again, so that the backend adds it only once: see `createOnce`. */
  form: object;
}

interface State extends ScreenState {
  user: { id?: string | null; name?: string | null };
  /** Edited texts that have not been saved yet, by note id. */
  notesList: Record<string, string>;
  /** The notes being edited, as they were when the user tapped "Edit". Another phone may have changed them since. */
  editing: InternalNote[];
  noteText: string;
}

class Screen extends BaseScreen<Props, State> {
  override state: State = { isLoading: false, user: {}, notesList: {}, editing: [], noteText: '' };

  private list = createRef<PagedListHandle>();
  private partyId = this.getNavigationParam('partyId');
  /** A new note whose request got no reply. Its text is back in the text field, so that the user can send it again. */
  private unansweredNote?: NewNote;
  /** New notes that got no reply while the user was already typing the next one. They are sent again automatically. */
  private notesToResend: NewNote[] = [];

  override componentDidMount() {
    super.componentDidMount();
    localStorageHelper
      .getItemsFromStorage([StorageKeys.USER_ID, StorageKeys.NAME])
      .then((stored) => this.setState({ user: { id: stored[StorageKeys.USER_ID], name: stored[StorageKeys.NAME] } }))
      .catch(() => undefined);
  }

  protected override readonly canTypeWhileSending = true;

  protected override hasUnsavedEntries() {
    const { noteText, notesList, editing } = this.state;
    return noteText.trim() !== '' || this.notesToResend.length > 0 || editing.some(({ id }) => id in notesList);
  }

  override render() {
    const { noteText, isSending } = this.state;
    return this.renderForm(
      { title: 'Internal Notes', isList: true },
      <>
        <PagedList
          emptyText={AppStrings.noInternalNotes}
          extraData={this.state}
          itemSeperator={Nothing}
          navigation={this.props.navigation}
          onFailure={this.showErrorUI}
          onRefresh={this.resendNotes}
          query={{ partyId: this.partyId }}
          ref={this.list}
          renderItem={this.renderNote}
          source={internalNotePages}
          style={styles.list}
        />
        <View style={styles.addBar}>
          <TextField
            accessibilityLabel={AppStrings.addComment}
            bgStyle={styles.newNote}
            multiline
            onTextChange={(text) => this.setState({ noteText: text })}
            // The label is only shown while the field is empty, because a long text would scroll underneath it.
            placeHolderText={noteText ? '' : AppStrings.addComment}
            text={noteText}
            textInputStyle={styles.newNoteText}
          />
          {isSending ? (
            <ActivityIndicator accessibilityLabel="Saving" color={AppColors.themeColor} style={styles.add} />
          ) : (
            <ImageButton
              accessibilityLabel="Add note"
              backgroundStyle={styles.add}
              image={AppImages.ADD_INTERNAL_NOTES}
              imageStyle={styles.addIcon}
              onPress={() => this.add(noteText)}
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
    const original = editing.find((other) => other.id === id);
    return (
      <InternalNoteRow
        author={isOwn ? (user.name ?? '').trim() : ''}
        isEditing={original !== undefined}
        note={note}
        onCancel={() => this.setState({ editing: editing.filter((other) => other !== original) })}
        onDelete={() => this.delete(id)}
        onEdit={() => this.setState({ editing: [...editing, note] })}
        onTextChange={(text) => this.setState({ notesList: { ...notesList, [id]: text } })}
        onUpdate={() => original && this.update(original)}
        text={notesList[id] ?? original?.comment ?? ''}
      />
    );
  };

  private update(note: InternalNote) {
    const data = { ...note, comment: this.state.notesList[note.id] ?? note.comment, updatedAt: getCurrentDateTime() };
    this.change(note.id, (callbacks) =>
      partyActions.updateInternalNotes({ internalNoteId: note.id, data, filledWith: note, ...callbacks }),
    );
  }

  private delete(id: string) {
    this.change(id, (callbacks) => partyActions.deleteInternalNotes({ internalNoteId: id, ...callbacks }));
  }

  /** Updates or deletes a saved note. It does not use `send`, which does nothing while a new note is being sent. */
  private change(id: string, task: (callbacks: Callbacks) => ReturnType<typeof partyActions.deleteInternalNotes>) {
    this.showMessageLoader();
    void this.props.dispatch(
      task({
        onSuccess: () => {
          this.hideMessageLoader();
          this.setState(({ notesList, editing }) => ({
            notesList: omit(notesList, [id]),
            editing: editing.filter((note) => note.id !== id),
          }));
          this.list.current?.reload();
          this.resendNotes();
        },
        onFailure: this.endMessageLoader,
      }),
    );
  }

  /**
   * If the user sends an unanswered note again without changing its text, it keeps its `form` and is not added twice.
   */
  private add = (comment: string) =>
    this.sendNote(this.unansweredNote?.comment === comment ? this.unansweredNote : { comment, form: {} });

  private sendNote(note: NewNote) {
    const { comment, form } = note;
    if (comment.trim() === '' || this.isBusy) return;
    pull(this.notesToResend, [note]);
    this.unansweredNote = undefined;
    const data = { comment, conversationRefId: this.partyId };
    this.send(
      async (callbacks) => {
        const { failure, reason } = await this.props.dispatch(
          partyActions.addInternalNotes({ data, ...callbacks, form }),
        );
        if (failure !== undefined) this.restoreNote(note, reason === reasons.noAnswer);
      },
      {
        staysOpen: true,
        onSuccess: () => {
          this.list.current?.reload();
          this.resendNotes();
        },
        failure: 'An Error occured',
      },
    );
    this.setState(({ noteText }) => ({ noteText: noteText === comment ? '' : noteText }));
  }

  private restoreNote(note: NewNote, isUnanswered: boolean) {
    const { noteText } = this.state;
    if (isUnanswered && noteText) return this.notesToResend.push(note);
    if (isUnanswered) this.unansweredNote = note;
    this.setState({ noteText: [note.comment, noteText].filter(Boolean).join('\n') });
  }

  /**
   * Sends the next unanswered note again when the list reloads. The backend may already have saved it although its text
   * is still in the text field. Sending it again clears the field for the next note.
   */
  private resendNotes = () => {
    const { unansweredNote, notesToResend, state } = this;
    const next = notesToResend[0] ?? (unansweredNote?.comment === state.noteText ? unansweredNote : undefined);
    if (next) this.sendNote(next);
  };
}

const Nothing = () => null;

/** Notes that the company's users write about a party. The party never sees them. */
export const InternalNotesScreen = connectScreen()(Screen);

const styles = StyleSheet.create({
  list: { flex: 1 },
  addBar: { flexDirection: 'row', alignItems: 'flex-end', paddingBottom: 10 },
  newNote: { flex: 1 },
  // A long note scrolls inside the field, so that the header and the other notes stay in sight.
  newNoteText: { maxHeight: 160 },
  add: { width: 44, height: 44, alignItems: 'center' },
  addIcon: { width: 20, height: 20 },
});
