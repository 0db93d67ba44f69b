import type { ComponentType } from 'react';
import { LoadingFailed } from './LoadingFailed';
import { onDemand, useOnDemand } from './onDemand';

/** A component that the start can do without. Its code comes right behind, so that no tap has to wait for a network. */
export const lazyView = <Props extends object>(load: () => Promise<ComponentType<Props>>): ComponentType<Props> => {
  const code = onDemand(load);
  setTimeout(code.now);
  return function LazyView(props) {
    const Loaded = useOnDemand(code);
    if (Loaded === 'loading') return null;
    return Loaded === 'failed' ? <LoadingFailed onRetry={code.fetch} /> : <Loaded {...props} />;
  };
};
