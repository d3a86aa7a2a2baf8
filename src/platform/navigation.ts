import { CommonActions, createNavigationContainerRef } from '@react-navigation/native';
import { homeTabs, innerPages, type ParamsOf, type PageName, Screens, type Target } from '../data/routes';

/** The navigator's own handle; only the app's frame gives it to the navigation container. */
export const navigation = createNavigationContainerRef();

const isIn = (table: Record<string, string>, name: string) => Object.values(table).includes(name);

/** What opens `screen` inside the navigator that is opened with it. */
const inside = (screen: string, params?: object) => ({ screen, params, pop: true });

/**
 * Opens a screen from anywhere, also from what lies above the navigator. A screen that is open already is returned to,
 * and whatever lay above it closes; so does a sheet from which a page of the main stack is opened. A screen that doesn't
 * exist, or not while nobody is signed in, opens nothing and gives false.
 */
export const navigate = <N extends PageName>(
  name: N,
  ...[params]: undefined extends ParamsOf<N> ? [params?: ParamsOf<N>] : [params: ParamsOf<N>]
): boolean => open(name, params);

/** The same for a row of a table. */
export const openTarget = (target: Target): boolean =>
  open(target.route, 'params' in target ? target.params : undefined);

function open(name: PageName, params?: object): boolean {
  const tab = isIn(homeTabs, name);
  const page = tab ? Screens.TABS : name;
  const root = navigation.isReady() ? navigation.getRootState() : undefined;
  const isInner = isIn(innerPages, page);
  const stack = isInner ? root?.routes.find(route => route.name === Screens.MAIN_STACK)?.state : root;
  if (!stack?.routeNames?.includes(page)) return false;

  const pageParams = tab ? inside(name) : params;
  navigation.dispatch(
    isInner
      ? CommonActions.navigate(Screens.MAIN_STACK, inside(page, pageParams), { pop: true })
      : CommonActions.navigate(name, params, { pop: true }),
  );
  return true;
}

/** Whether this page is the one that people see. */
export function isAt(name: PageName): boolean {
  const seen = navigation.isReady() ? (navigation.getCurrentRoute() as { name: string } | undefined) : undefined;
  return seen?.name === name;
}

export const canGoBack = (): boolean => navigation.isReady() && navigation.canGoBack();
export function goBack(): void {
  if (canGoBack()) navigation.goBack();
}
