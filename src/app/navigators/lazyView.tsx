import type { ComponentType } from 'react';
import { LoadingPlaceholder } from './LoadingPlaceholder';
import { onDemand, preload, useOnDemand } from './onDemand';
import { MountWhenFirstShown } from './MountWhenFirstShown';

type PlaceholderComponent = ComponentType<{ hasFailed: boolean; onRetry: () => void }>;

/** A component that the first screen does not need. `Placeholder` is shown until its code has loaded. */
export const lazyView = <Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  Placeholder: PlaceholderComponent = LoadingPlaceholder,
): ComponentType<Props> => {
  const code = preload(onDemand(load));
  return function LazyView(props) {
    const Loaded = useOnDemand(code);
    if (typeof Loaded !== 'string') return <Loaded {...props} />;
    return <Placeholder hasFailed={Loaded === 'failed'} onRetry={code.fetch} />;
  };
};

interface Overlay {
  isOpen: boolean;
  onClose: () => void;
}

/** Like `lazyView`, but for overlays, which the user can close even before their code has loaded. */
export const lazyOverlay = <Props extends Overlay>(load: () => Promise<ComponentType<Props>>): ComponentType<Props> => {
  const code = preload(onDemand(load));
  const Shown = (props: Props) => {
    const Loaded = useOnDemand(code);
    if (typeof Loaded !== 'string') return <Loaded {...props} />;
    return (
      props.isOpen && (
        <LoadingPlaceholder hasFailed={Loaded === 'failed'} onClose={props.onClose} onRetry={code.fetch} />
      )
    );
  };
  return function LazyOverlay(props) {
    return (
      <MountWhenFirstShown isShown={props.isOpen}>
        <Shown {...props} />
      </MountWhenFirstShown>
    );
  };
};
