import { createRef } from 'react';
import type { Contact } from '@/company/types';
import { addPartyDetailsActions } from '@/parties/addPartyDetailsActions';
import { type PersonFields, toContact, toPersonFields } from '@/parties/person';
import { AppStrings } from '@/resources/AppStrings';
import { ErrorTexts } from '@/resources/ErrorTexts';
import { BaseScreen, type ScreenProps, type ScreenState } from '@/screen/BaseScreen';
import { connectScreen } from '@/screen/connectScreen';
import type { AppDispatch } from '@/services/state';
import { TextField } from '@/ui/fields/TextField';
import { AppImages } from '@/ui/images/AppImages';
import { PhotoPicker, type PhotoPickerProps } from '@/ui/images/PhotoPicker';
import { validationRules } from '@/utils/validation';

declare module '@/navigation/screenParams' {
  interface ScreenParams {
    CreateContactScreen: {
      /**
       * Receives the new person, who has not been saved yet. The form stays open until the callback closes it with
       * `navigation.returnHere()`.
       */
      onAddContactClick: (contact: Contact) => void;
      /** The search text, with which the form starts. */
      data?: { phone: string; name: string };
    };
  }
}

interface Props extends ScreenProps<'CreateContactScreen'> {
  dispatch: AppDispatch;
}

interface State extends ScreenState, PersonFields {}

class Screen extends BaseScreen<Props, State> {
  override state: State = { isLoading: false, ...toPersonFields(this.getNavigationParam('data')) };

  private readonly mobile = createRef<TextField>();
  private readonly email = createRef<TextField>();
  private isUploading = false;

  override render() {
    return this.renderForm(
      { title: AppStrings.addContact, action: AppStrings.add, onAction: this.add },
      <>
        <PhotoPicker
          label="Photo"
          onFailure={(message) => this.showErrorUI(message || ErrorTexts.imageUploadFailure)}
          onPick={this.upload}
          onUploading={(isUploading) => {
            this.isUploading = isUploading;
          }}
          placeholder={AppImages.PROFILE_PIC_PLACEHOLDER}
          style={{ alignSelf: 'center', marginTop: 20 }}
          url={this.state.photo?.url}
        />
        <TextField {...this.field('name')} autoFocus nextFocus={this.mobile} placeHolderText={AppStrings.name} />
        <TextField
          {...this.field('mobile')}
          keyboardType="numeric"
          mobileNumber
          nextFocus={this.email}
          placeHolderText="Mobile Number"
          ref={this.mobile}
        />
        <TextField {...this.field('email')} keyboardType="email-address" placeHolderText="Email ID" ref={this.email} />
      </>,
    );
  }

  private upload: PhotoPickerProps['onPick'] = (data, { onSuccess, onFailure }) =>
    this.props.dispatch(
      addPartyDetailsActions.uploadPartyImage({
        data,
        onSuccess: (photo) => {
          this.setState({ photo });
          onSuccess();
        },
        onFailure,
      }),
    );

  private add = () => {
    const { phone, notEmpty } = validationRules;
    if (!this.areValid({ mobile: phone, name: notEmpty })) return;
    if (this.isUploading) return this.showErrorUI(ErrorTexts.plzWaitImgUploading);
    this.getNavigationParam('onAddContactClick')(toContact(this.state));
  };
}

/** A form for a person who is not among the company's contacts. The calling screen saves them. */
export const CreateContactScreen = connectScreen()(Screen);
