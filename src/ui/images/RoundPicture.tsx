import { type ImageSourcePropType } from 'react-native';
import { Picture } from '@/platform/picture';

interface RoundPictureProps {
  url?: string;
  /** Shown if there is no `url`. */
  placeholder: ImageSourcePropType;
  size?: number;
}

/** A party's logo or a person's photo. */
export const RoundPicture = ({ url, placeholder, size = 40 }: RoundPictureProps) => (
  <Picture source={url ? { uri: url } : placeholder} style={{ width: size, height: size, borderRadius: size / 2 }} />
);
