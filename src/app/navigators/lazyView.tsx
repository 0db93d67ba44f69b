import type { ComponentType } from 'react';
import { LoadingFailed } from './LoadingFailed';
import { onDemand, useOnDemand } from './onDemand';

/** A component whose code comes when it is first drawn. */
export const lazyView = <Props extends object>(load: () => Promise<ComponentType<Props>>): ComponentType<Props> => {
  const code = onDemand(load);
  return function LazyView(props) {
    const Loaded = useOnDemand(code);
    if (Loaded === 'loading') return null;
    return Loaded === 'failed' ? <LoadingFailed onRetry={code.fetch} /> : <Loaded {...props} />;
  };
};
