import type { ComponentType } from 'react';
import { AbsentPart } from './AbsentPart';
import { ahead, onDemand, useOnDemand } from './onDemand';
import { OnceShown } from './OnceShown';

type Absent = ComponentType<{ hasFailed: boolean; onRetry: () => void }>;

/** A component that the first screen does not need. `Absent` is shown until its code has loaded. */
export const lazyView = <Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  Absent: Absent = AbsentPart,
): ComponentType<Props> => {
  const code = ahead(onDemand(load));
  return function LazyView(props) {
    const Loaded = useOnDemand(code);
    if (typeof Loaded !== 'string') return <Loaded {...props} />;
    return <Absent hasFailed={Loaded === 'failed'} onRetry={code.fetch} />;
  };
};

interface Overlay {
  isOpen: boolean;
  onClose: () => void;
}

/** The same for overlays. The user can close one even before its code has loaded. */
export const lazyOverlay = <Props extends Overlay>(load: () => Promise<ComponentType<Props>>): ComponentType<Props> => {
  const code = ahead(onDemand(load));
  const Shown = (props: Props) => {
    const Loaded = useOnDemand(code);
    if (typeof Loaded !== 'string') return <Loaded {...props} />;
    return props.isOpen && <AbsentPart hasFailed={Loaded === 'failed'} onClose={props.onClose} onRetry={code.fetch} />;
  };
  return function LazyOverlay(props) {
    return (
      <OnceShown isShown={props.isOpen}>
        <Shown {...props} />
      </OnceShown>
    );
  };
};
