import { useContext, useRef, useState } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, useWindowDimensions, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { ScreenShown } from '@/navigation/screenShown';
import { showAlert } from '@/platform/showAlert';
import { AppColors } from '@/resources/AppColors';
import type { FileToUpload } from '@/services/fileActions';
import { HeaderIconButton } from '@/ui/headers/HeaderIconButton';
import { NavBarTextButton } from '@/ui/headers/NavBarTextButton';
import { useOverlay } from '@/ui/sheets/useOverlay';
import { genrateRandomString } from '@/utils/genrateRandomString';
import { AppImages } from './AppImages';
import type { PickedImage } from './imagePickerService';
import { SketchCanvas, type SketchCanvasHandle } from './SketchCanvas';

export interface SketchUpload {
  data: FileToUpload;
  onSuccess: () => void;
  onFailure: () => void;
}

interface ImageSketchEditorProps {
  imageData?: PickedImage;
  onCrossClick: () => void;
  /** Uploads the picture with the drawing on it. The editor closes when the upload reports a success. */
  onUploadImageClick: (upload: SketchUpload) => void;
}

const LANDSCAPE_HEIGHT = 300;

/**
 * Lets the user draw on a picture before it is sent. It covers the whole screen, so render it in the screen's root
 * view.
 */
export const ImageSketchEditor = ({ imageData, onCrossClick, onUploadImageClick }: ImageSketchEditorProps) => {
  const { width, height } = useWindowDimensions();
  const canvas = useRef<SketchCanvasHandle>(null);
  const [allowEditing, setAllowEditing] = useState(false);
  const [allowUndo, setAllowUndo] = useState(false);
  const [isUploading, setIsUploading] = useState(false);
  const [fileName] = useState(() => imageData?.fileName || genrateRandomString());
  const layer = useRef<View>(null);
  useOverlay(true, onCrossClick, { isInView: useContext(ScreenShown), panel: layer });

  const fail = () => {
    setIsUploading(false);
    showAlert('Image uploaded failed');
  };
  const send = async () => {
    setIsUploading(true);
    const uri = await canvas.current?.save().catch(() => undefined);
    if (!uri) return fail();
    onUploadImageClick({
      data: { uri, fileName, type: 'image/jpeg' },
      onSuccess: () => {
        setIsUploading(false);
        onCrossClick();
      },
      onFailure: fail,
    });
  };

  return (
    <SafeAreaView
      aria-label="Picture"
      aria-modal
      edges={['top']}
      ref={layer}
      role="dialog"
      style={styles.layer}
      tabIndex={-1}
    >
      {imageData && (
        <>
          <View style={styles.bar}>
            <Tool image={AppImages.WHITE_CROSS} isOn label="Close" onPress={onCrossClick} />
            <View style={styles.space} />
            <Tool
              image={AppImages.EDIT}
              isOn={allowEditing}
              label="Draw"
              onPress={() => {
                setAllowEditing(!allowEditing);
                setAllowUndo(true);
              }}
            />
            <Tool image={AppImages.UNDO} isOn={allowUndo} label="Undo" onPress={() => canvas.current?.undo()} />
            <NavBarTextButton
              backgroundStyle={styles.tool}
              image={AppImages.SEND}
              imageStyle={styles.icon}
              isLoading={isUploading}
              onPress={() => void send()}
              title="Send"
            />
          </View>
          <SketchCanvas
            allowEditing={allowEditing}
            color={AppColors.amountRed}
            ref={canvas}
            room={{ width, height: imageData.isVertical ? height * 0.7 : LANDSCAPE_HEIGHT }}
            uri={imageData.uri}
          />
        </>
      )}
    </SafeAreaView>
  );
};

interface ToolProps {
  label: string;
  image: ImageSourcePropType;
  /** If false, the icon looks faint but can still be pressed. */
  isOn: boolean;
  onPress: () => void;
}

const Tool = ({ label, image, isOn, onPress }: ToolProps) => (
  <HeaderIconButton label={label} onPress={onPress} style={styles.tool}>
    <Image source={image} style={[styles.icon, !isOn && styles.off]} />
  </HeaderIconButton>
);

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    backgroundColor: AppColors.black,
    elevation: 12,
    zIndex: 12,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  bar: { flexDirection: 'row', alignItems: 'center', gap: 4, height: 50, marginTop: 10, paddingHorizontal: 8 },
  space: { flex: 1 },
  tool: { borderRadius: 5 },
  icon: { width: 20, height: 20, resizeMode: 'contain', tintColor: AppColors.white },
  off: { opacity: 0.3 },
});
