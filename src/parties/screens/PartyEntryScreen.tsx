import type { ReactNode } from 'react';
import type { Navigation } from '@/navigation/types';
import { AppStrings } from '@/resources/AppStrings';
import { BaseScreen, type ScreenState } from '@/screen/BaseScreen';
import type { AppDispatch } from '@/services/state';
import type { FormCallbacks } from '@/services/task';
import { DetailEntryRow } from '@/ui/lists/DetailEntryRow';
import type { EntryParams } from '../entryParams';

export interface EntryScreenProps {
  navigation: Navigation<EntryParams>;
  dispatch: AppDispatch;
  partyId: string;
}

/**
 * Adds an entry to a list of a party's profile, as many as the user likes one after the other, or corrects one. The
 * editor of an address, a contact or an account says what is particular to it: its fields, and the members below.
 */
export abstract class PartyEntryScreen<Props extends EntryScreenProps, State extends ScreenState> extends BaseScreen<
  Props,
  State
> {
  protected readonly isNew = this.props.navigation.getParam('action') === 'new';

  protected readonly success: string = `Successfully ${this.isNew ? 'added' : 'updated'}`;

  /** Checks the fields and shows under each why it fails. */
  protected abstract isComplete(): boolean;

  protected abstract save(callbacks: Required<FormCallbacks>): void;

  /** The fields of the next entry. */
  protected abstract blankFields(): Partial<State>;

  /** Look-ups that fill fields of the form end first. */
  protected completeLookUps(): Promise<boolean> {
    return Promise.resolve(true);
  }

  /** The list entry that was opened, or none for a new one. */
  protected entryOf<Entry>(entries: readonly Entry[]): Entry | undefined {
    return this.isNew ? undefined : entries[this.props.navigation.getParam('index') ?? 0];
  }

  protected renderEntry(
    { title, entry = title }: { title: string; entry?: string },
    fields: ReactNode,
    overlays?: ReactNode,
  ) {
    return this.renderForm(
      { title, action: this.isNew ? AppStrings.save : AppStrings.update, onAction: this.onSave },
      <>
        {fields}
        {this.isNew && (
          <DetailEntryRow
            item={{ navigateFunc: this.state.isSending ? undefined : this.onSaveAndClear }}
            style={{ marginTop: 20 }}
            title={`Add another ${entry}`}
          />
        )}
      </>,
      overlays,
    );
  }

  /** Sends the checked entry and goes back to the profile. */
  protected sendEntry() {
    this.send((callbacks) => this.save(callbacks), { success: this.success });
  }

  private onSave = () => this.whenComplete(() => this.sendEntry());

  private onSaveAndClear = () =>
    this.whenComplete(() =>
      this.send((callbacks) => this.save(callbacks), {
        success: this.success,
        staysOpen: true,
        onSuccess: () => this.setState((state) => ({ ...state, ...this.blankFields() })),
      }),
    );

  private whenComplete(next: () => void) {
    this.sendAfter(this.completeLookUps(), (isGood) => {
      if (!isGood) this.refuseForm();
      else if (this.isComplete()) next();
    });
  }
}
