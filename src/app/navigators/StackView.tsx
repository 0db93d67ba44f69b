import { type ReactNode, useLayoutEffect } from 'react';
import { holdTaps } from '@/platform/holdTaps';
import { StackCard, StackFrame } from '@/platform/screenStack';
import { titleIdOf } from '@/navigation/screenTitle';
import type { NavigationState, Route } from '@/navigation/types';
import { OnceShown } from './OnceShown';

interface Props {
  state: NavigationState;
  renderRoute: (route: Route) => ReactNode;
}

export const StackView = ({ state, renderRoute }: Props) => {
  const { id: top } = state.routes[state.index];
  useLayoutEffect(() => holdTaps(), [top]);
  return (
    <StackFrame>
      {state.routes.map((route, position) => (
        <StackCard key={route.id} id={route.id} isCovered={position !== state.index} titleId={titleIdOf(route)}>
          <OnceShown isShown={position === state.index}>{renderRoute(route)}</OnceShown>
        </StackCard>
      ))}
    </StackFrame>
  );
};
