import { type ReactNode, useState } from 'react';
import { StackCard, StackFrame } from '@/platform/screenStack';
import type { NavigationState, Route } from '../navigation/types';

interface Props {
  state: NavigationState;
  renderRoute: (route: Route) => ReactNode;
}

export const StackView = ({ state, renderRoute }: Props) => (
  <StackFrame>
    {state.routes.map((route, position) => (
      <StackCard key={route.key} id={route.key} isCovered={position !== state.index}>
        <OnceShown isShown={position === state.index}>{renderRoute(route)}</OnceShown>
      </StackCard>
    ))}
  </StackFrame>
);

/**
 * A screen starts when the user first sees it and then stays, covered or not. One that was only ever covered must
 * not start: the splash screen under the registration form would route away from it.
 */
export const OnceShown = ({ isShown, children }: { isShown: boolean; children: ReactNode }) => {
  const [wasShown, setWasShown] = useState(isShown);
  if (isShown && !wasShown) setWasShown(true);
  return wasShown || isShown ? children : null;
};
