import { memo, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { type GestureResponderEvent, Image, StyleSheet, View } from 'react-native';
import { saveSketch } from '@/platform/saveSketch';
import { Path, Svg } from '@/platform/svg';

export interface SketchCanvasHandle {
  undo: () => void;
  /** Returns the URL of a JPEG that shows the picture with the drawing on it. */
  save: () => Promise<string>;
}

interface Size {
  width: number;
  height: number;
}

interface SketchCanvasProps {
  /** The URL of the picture to draw on. */
  uri: string;
  /** The available space. The picture is scaled to fit into it. */
  room: Size;
  color: string;
  allowEditing: boolean;
  ref?: Ref<SketchCanvasHandle>;
}

const STROKE_WIDTH = 3;

/** Memoised, so that only the stroke being drawn renders again. */
const Stroke = memo(function Stroke({ path, color }: { path: string; color: string }) {
  return (
    <Path d={path} fill="none" stroke={color} strokeLinecap="round" strokeLinejoin="round" strokeWidth={STROKE_WIDTH} />
  );
});

const pointOf = ({ nativeEvent: { locationX, locationY } }: GestureResponderEvent) =>
  `${locationX.toFixed(1)} ${locationY.toFixed(1)}`;

export const SketchCanvas = ({ uri, room, color, allowEditing, ref }: SketchCanvasProps) => {
  const surface = useRef<View>(null);
  const [picture, setPicture] = useState<Size>();
  const [strokes, setStrokes] = useState<readonly string[]>([]);

  useEffect(() => {
    // A picture that cannot be read is not shown, and saving it fails.
    Image.getSize(
      uri,
      (width, height) => setPicture({ width, height }),
      () => setPicture(undefined),
    );
  }, [uri]);

  const scale = picture ? Math.min(room.width / picture.width, room.height / picture.height) : 0;
  const size = picture && { width: picture.width * scale, height: picture.height * scale };

  useImperativeHandle(ref, () => ({
    undo: () => setStrokes((drawn) => drawn.slice(0, -1)),
    save: async () => {
      if (!size) throw new Error('There is no picture to draw on');
      return saveSketch({ surface, uri, width: size.width, strokes, color, strokeWidth: STROKE_WIDTH });
    },
  }));

  // Each stroke starts with a very short line, so that a tap draws a dot.
  const begin = (event: GestureResponderEvent) => {
    const start = `M${pointOf(event)}l0.1 0`;
    setStrokes((drawn) => [...drawn, start]);
  };
  const goOn = (event: GestureResponderEvent) => {
    const step = `L${pointOf(event)}`;
    setStrokes((drawn) => [...drawn.slice(0, -1), drawn.at(-1) + step]);
  };

  return (
    <View style={[styles.room, room]}>
      {size && (
        <View
          accessibilityLabel="Drawing"
          collapsable={false}
          onMoveShouldSetResponder={() => allowEditing}
          onResponderGrant={begin}
          onResponderMove={goOn}
          onResponderTerminationRequest={() => false}
          onStartShouldSetResponder={() => allowEditing}
          ref={surface}
          style={[size, keepsTouches]}
        >
          <View style={styles.drawing}>
            <Image source={{ uri }} style={size} />
            <Svg {...size} style={StyleSheet.absoluteFill}>
              {strokes.map((path, position) => (
                <Stroke color={color} key={position} path={path} />
              ))}
            </Svg>
          </View>
        </View>
      )}
    </View>
  );
};

/** Keeps browsers from scrolling or zooming the page while the user draws. */
const keepsTouches: object = { touchAction: 'none', userSelect: 'none' };

const styles = StyleSheet.create({
  room: { alignItems: 'center', justifyContent: 'center' },
  // Touch positions are relative to the touched element, so only the surface may receive touches, not the drawing.
  drawing: { pointerEvents: 'none' },
});
