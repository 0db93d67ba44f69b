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
 * The base of all editors for the lists in a party's profile. It adds entries, one after the other if the user likes,
 * or edits one. The editor of an address, a contact or an account supplies the fields and the members below.
 */
export abstract class PartyEntryScreen<Props extends EntryScreenProps, State extends ScreenState> extends BaseScreen<
  Props,
  State
> {
  protected readonly isNew = this.props.navigation.getParam('action') === 'new';

  protected readonly success: string = `Successfully ${this.isNew ? 'added' : 'updated'}`;

  /** Checks the fields and shows an error under each invalid one. */
  protected abstract isComplete(): boolean;

  protected abstract save(callbacks: Required<FormCallbacks>): void;

  /** Empty fields for the next entry. */
  protected abstract blankFields(): Partial<State>;

  /** Waits for look-ups that fill fields of the form. False if one of them has failed. */
  protected completeLookUps(): Promise<boolean> {
    return Promise.resolve(true);
  }

  /** The entry being edited, or undefined for a new one. */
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
