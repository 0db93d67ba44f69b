import { type ImageSourcePropType } from 'react-native';
import { Picture } from '@/platform/picture';

interface RoundPictureProps {
  /** Where the picture lies. */
  url?: string;
  /** Stands in until there is one. */
  placeholder: ImageSourcePropType;
  size?: number;
}

/** A party's logo or a person's photo. */
export const RoundPicture = ({ url, placeholder, size = 40 }: RoundPictureProps) => (
  <Picture source={url ? { uri: url } : placeholder} style={{ width: size, height: size, borderRadius: size / 2 }} />
);
