import { type ComponentType, createElement, use } from 'react';
import { type RouteName, Screens } from '../data/routes';
import { loadTexts } from '../i18n/language';
import { screens } from './screens';

const loading = new Map<RouteName, Promise<ComponentType<object>>>();
/** What is here already is drawn at once: React lets whatever was waited for wait a little longer. */
const loaded = new Map<RouteName, ComponentType<object>>();

async function fetchScreen(name: RouteName) {
  const load = screens[name] as (() => Promise<ComponentType<object>>) | undefined;
  if (!load) throw new Error(`No screen for ${name}`);
  const [screen] = await Promise.all([load(), name === Screens.LOGIN ? undefined : loadTexts()]);
  loaded.set(name, screen);
  return screen;
}

/** The code of a screen with the texts it needs, fetched once. The sign-in page has its texts from the start. */
export function loadScreen(name: RouteName): Promise<ComponentType<object>> {
  const screen = loading.get(name) ?? fetchScreen(name);
  loading.set(name, screen);
  return screen;
}

/** After a failure: the next attempt asks again. */
export const forgetScreen = (name: RouteName) => loading.delete(name);

/** The screen of a route, waited for by the nearest Suspense. */
export function LazyScreen({ route }: { route: { name: string; params?: object } }) {
  const name = route.name as RouteName;
  return createElement(loaded.get(name) ?? use(loadScreen(name)), route.params);
}
