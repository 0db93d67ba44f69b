import { type ReactNode, useRef, useState } from 'react';
import { ActivityIndicator, type ImageSourcePropType, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Picture } from '@/platform/picture';
import { AppColors } from '@/resources/AppColors';
import { checkForErrors } from '@/services/errors';
import type { FileToUpload } from '@/services/fileActions';
import { IMAGE_SELECTION_OPTIONS } from '@/services/pickedFile';
import type { Callbacks } from '@/services/task';
import { Touchable } from '@/ui/buttons/Touchable';
import { OptionActionSheet } from '@/ui/sheets/OptionActionSheet';
import { AppImages } from './AppImages';
import { pickUploads } from './pickUploads';
import { RoundPicture } from './RoundPicture';

export interface PhotoPickerProps {
  /** Tells screen readers what the picture shows. */
  label: string;
  url?: string;
  placeholder?: ImageSourcePropType;
  /** Shown instead of the round picture and its camera icon. */
  picture?: ReactNode;
  /** Uploads the picked file. A spinner covers the picture until one of the callbacks is called. */
  onPick: (file: FileToUpload, callbacks: Required<Callbacks>) => void;
  /** Receives the reason why a picture could not be taken or uploaded. */
  onFailure: (message: string) => void;
  /** Lets a form block saving until its pictures have been uploaded. */
  onUploading?: (isUploading: boolean) => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

const SIZE = 60;

/** A round picture with a camera icon. A tap lets the user take or choose a new picture. */
export const PhotoPicker = ({
  label,
  url,
  placeholder = AppImages.PROFILE_PIC_PLACEHOLDER,
  picture,
  onPick,
  onFailure,
  onUploading,
  disabled = false,
  style,
}: PhotoPickerProps) => {
  const sources = useRef<OptionActionSheet>(null);
  const [isUploading, setIsUploading] = useState(false);
  const wasRunning = useRef(false);

  /** Reports each change only once, because forms count their running uploads. */
  const setUploading = (isRunning: boolean) => {
    if (wasRunning.current === isRunning) return;
    wasRunning.current = isRunning;
    setIsUploading(isRunning);
    onUploading?.(isRunning);
  };
  const change = async (source: string) => {
    const picked = await pickUploads(source, { onPreparing: () => setUploading(true) }).catch((failure: unknown) =>
      onFailure(checkForErrors(failure)),
    );
    if (!picked?.length) return setUploading(false);
    onPick(picked[0], {
      onSuccess: () => setUploading(false),
      onFailure: (message) => {
        setUploading(false);
        onFailure(message);
      },
    });
  };

  return (
    <>
      <Touchable
        accessibilityLabel={label}
        accessibilityRole="button"
        aria-busy={isUploading}
        disabled={disabled || isUploading}
        onPress={() => sources.current?.show()}
        style={[styles.picture, style]}
      >
        {picture ?? (
          <>
            <RoundPicture placeholder={placeholder} size={SIZE} url={url} />
            {!disabled && <Picture source={AppImages.PHOTO_CAMERA} style={styles.camera} />}
          </>
        )}
        {isUploading && (
          <ActivityIndicator aria-hidden color={AppColors.themeColor} size="large" style={StyleSheet.absoluteFill} />
        )}
      </Touchable>
      <OptionActionSheet
        onActionSelect={(source) => void change(source)}
        options={IMAGE_SELECTION_OPTIONS}
        ref={sources}
      />
    </>
  );
};

const styles = StyleSheet.create({
  picture: { opacity: 1, width: SIZE, height: SIZE },
  camera: { position: 'absolute', right: 0, bottom: 0, width: 20, height: 20 },
});
