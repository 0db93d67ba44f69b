import type { Navigator } from '../navigation/routes';
import type { NavigationState, Route } from '../navigation/types';
import { ScreenView } from './ScreenView';
import { StackView } from './StackView';

interface Props {
  navigator: Navigator;
  state: NavigationState;
}

/** Draws what the state says, navigator by navigator, down to the screens. */
export const NavigatorView = ({ navigator, state }: Props) => {
  const renderRoute = (route: Route) => {
    const child = navigator.routes[route.routeName];
    return child ? (
      <NavigatorView key={route.key} navigator={child} state={route as NavigationState} />
    ) : (
      <ScreenView route={route} />
    );
  };
  if (navigator.kind === 'stack') return <StackView renderRoute={renderRoute} state={state} />;
  return renderRoute(state.routes[state.index]);
};
