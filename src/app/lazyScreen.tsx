import { type ComponentType, createElement, use } from 'react';
import { type RouteName, Screens } from '../data/routes';
import { loadTexts } from '../i18n/language';
import { screens } from './screens';

const loading = new Map<RouteName, Promise<ComponentType<object>>>();

async function fetchScreen(name: RouteName) {
  const load = screens[name] as (() => Promise<ComponentType<object>>) | undefined;
  if (!load) throw new Error(`No screen for ${name}`);
  const [screen] = await Promise.all([load(), name === Screens.LOGIN ? undefined : loadTexts()]);
  return screen;
}

/** The code of a screen with the texts it needs, fetched once. The sign-in page has its texts from the start. */
export function loadScreen(name: RouteName): Promise<ComponentType<object>> {
  const known = loading.get(name);
  if (known) return known;
  const screen = fetchScreen(name);
  loading.set(name, screen);
  // React draws at once what a promise says that it has; without these words even a settled one is waited for.
  screen.then(
    value => Object.assign(screen, { status: 'fulfilled', value }),
    () => {},
  );
  return screen;
}

/** After a failure: the next attempt asks again. */
export const forgetScreen = (name: RouteName) => loading.delete(name);

/** The screen of a route, waited for by the nearest Suspense. */
export function LazyScreen({ route }: { route: { name: string; params?: object } }) {
  return createElement(use(loadScreen(route.name as RouteName)), route.params);
}
