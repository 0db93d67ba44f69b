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
 * Base class of the screens that add or edit an address, contact or bank account of a party, or add a transporter. The
 * user can also add several entries without leaving the screen.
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

  /** The empty fields that the user sees after "Add another". */
  protected abstract blankFields(): Partial<State>;

  /** Waits for look-ups that fill in fields, such as the city of a pincode. Resolves to false if one has failed. */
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

  /** Called when all fields are valid. Saves the entry and returns to the party's profile. */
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
