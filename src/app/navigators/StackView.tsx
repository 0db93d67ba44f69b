import { type ReactNode, useLayoutEffect } from 'react';
import { blockTaps } from '@/platform/blockTaps';
import { StackCard, StackFrame } from '@/platform/screenStack';
import { titleIdOf } from '@/navigation/screenTitle';
import type { NavigationState, Route } from '@/navigation/types';
import { MountWhenFirstShown } from './MountWhenFirstShown';

interface Props {
  state: NavigationState;
  renderRoute: (route: Route) => ReactNode;
}

export const StackView = ({ state, renderRoute }: Props) => {
  const { id: top } = state.routes[state.index];
  useLayoutEffect(() => blockTaps(), [top]);
  return (
    <StackFrame>
      {state.routes.map((route, position) => (
        <StackCard key={route.id} id={route.id} isCovered={position !== state.index} titleId={titleIdOf(route)}>
          <MountWhenFirstShown isShown={position === state.index}>{renderRoute(route)}</MountWhenFirstShown>
        </StackCard>
      ))}
    </StackFrame>
  );
};
