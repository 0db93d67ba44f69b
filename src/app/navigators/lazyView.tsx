import type { ComponentType } from 'react';
import { LoadingFailed } from './LoadingFailed';
import { ahead, onDemand, useOnDemand } from './onDemand';

/** A component that the first screen can do without. */
export const lazyView = <Props extends object>(load: () => Promise<ComponentType<Props>>): ComponentType<Props> => {
  const code = ahead(onDemand(load));
  return function LazyView(props) {
    const Loaded = useOnDemand(code);
    if (Loaded === 'loading') return null;
    return Loaded === 'failed' ? <LoadingFailed onRetry={code.fetch} /> : <Loaded {...props} />;
  };
};
