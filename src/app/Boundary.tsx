import { Component, type ReactNode, Suspense } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { RouteName } from '../data/routes';
import { colors } from '../components/theme';
import { report } from '../platform/crash';
import { Failed } from './Failed';
import { forgetScreen } from './lazyScreen';

interface Props {
  name: RouteName;
  children: ReactNode;
}

/** Around each screen: waits for its code, and lets people go on when it can't be shown. */
export class Boundary extends Component<Props, { failed: boolean }> {
  override state = { failed: false };

  static getDerivedStateFromError = () => ({ failed: true });

  override componentDidCatch(error: unknown) {
    forgetScreen(this.props.name);
    report(error);
  }

  override render() {
    if (this.state.failed) return <Failed again={() => this.setState({ failed: false })} />;
    return <Suspense fallback={<Waiting />}>{this.props.children}</Suspense>;
  }
}

const Waiting = () => (
  <View style={styles.waiting}>
    <ActivityIndicator size="large" color={colors.paper} />
  </View>
);

const styles = StyleSheet.create({ waiting: { flex: 1, justifyContent: 'center' } });
