import { memo } from 'react';
import { Image, type ImageStyle } from 'react-native';

interface ThumbnailProps {
  uri: string;
  /** Must be the same object in each render. */
  style: ImageStyle;
}

/**
 * One of many photos, as data URLs. In `memo`, since each re-render passes the whole photo to the phone's native side
 * again. Without `resize`, Android decodes photos at full size, and sixty exceed the memory of a small phone.
 */
export const Thumbnail = memo(function Thumbnail({ uri, style }: ThumbnailProps) {
  return <Image source={{ uri }} resizeMethod="resize" style={style} />;
});
