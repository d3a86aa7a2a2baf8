import { AccessibilityInfo, Animated, Easing, Platform } from 'react-native';
import { ease } from './theme';

let reducesMotion = false;
void AccessibilityInfo.isReduceMotionEnabled().then(on => (reducesMotion = on));
AccessibilityInfo.addEventListener('reduceMotionChanged', on => (reducesMotion = on));
/** Whether "reduce motion" is on. */
export const isMotionReduced = (): boolean => reducesMotion;

const usual = Easing.bezier(...ease);

/** Animates a value; with "reduce motion" it jumps to the new value. */
export function animate(value: Animated.Value, toValue: number, duration: number, easing = usual, delay = 0): void {
  Animated.timing(value, {
    toValue,
    duration: reducesMotion ? 0 : duration,
    easing,
    delay,
    useNativeDriver: Platform.OS !== 'web', // browsers have none, and would warn each time
  }).start();
}
