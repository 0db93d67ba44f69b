import { isMainApp } from '@/resources/environment';
import type { AppState } from '@/services/state';

/** `Home` is shown from the end of `openCompany` until the user leaves the company or signs out. */
export const isCompanyOpen = ({ nav }: Pick<AppState, 'nav'>): boolean =>
  isMainApp() && nav.routes[nav.index].routeName === 'Home';
