import { CommonActions, createNavigationContainerRef } from '@react-navigation/native';
import { homeTabs, innerPages, type ParamsOf, type RouteName, Screens } from '../data/routes';

/** The navigator's own handle; only the app's frame gives it to the navigation container. */
export const navigation = createNavigationContainerRef();

const isIn = (table: Record<string, string>, name: string) => Object.values(table).includes(name);

interface Target {
  name: string;
  params?: object;
  pop: true;
}
const inside = (navigator: string, { name: screen, params }: Target): Target => ({
  name: navigator,
  params: { screen, params, pop: true },
  pop: true,
});

/**
 * Opens a screen from anywhere, also from what lies above the navigator. A screen that is open already is returned to,
 * and whatever lay above it closes; so does a sheet from which a page of the main stack is opened. A screen that doesn't
 * exist, or not while nobody is signed in, opens nothing.
 */
export function navigate<N extends RouteName>(
  name: N,
  ...[params]: undefined extends ParamsOf<N> ? [params?: ParamsOf<N>] : [params: ParamsOf<N>]
): void {
  const tab = isIn(homeTabs, name);
  const page = tab ? Screens.TABS : name;
  const root = navigation.isReady() ? navigation.getRootState() : undefined;
  const isInner = isIn(innerPages, page);
  const stack = isInner ? root?.routes.find(route => route.name === Screens.MAIN_STACK)?.state : root;
  if (!stack?.routeNames?.includes(page)) return;

  let target: Target = { name, params, pop: true };
  if (tab) target = inside(Screens.TABS, target);
  if (isInner) target = inside(Screens.MAIN_STACK, target);
  navigation.dispatch(CommonActions.navigate(target));
}

export const canGoBack = (): boolean => navigation.isReady() && navigation.canGoBack();
export function goBack(): void {
  if (canGoBack()) navigation.goBack();
}
