import { type ComponentType, useState } from 'react';
import { createPageLoaders, type PageLoaders } from './pageLoaders';

export type { PageLoaders } from './pageLoaders';

/**
 * Hands a list screen its page loaders. Stands inside the binding to the store:
 *
 *   export const PartiesScreen = connect(toProps, partyActions)(Paginator(PartiesList));
 */
export const Paginator = <Props extends PageLoaders, Options>(
  Screen: ComponentType<Props> & { navigationOptions?: Options },
) => {
  const PaginatedScreen = (props: Omit<Props, keyof PageLoaders>) => {
    const [loaders] = useState(createPageLoaders);
    return <Screen {...(props as Props)} {...loaders} />;
  };
  // The navigators read the header from the outermost class.
  return Object.assign(PaginatedScreen, { navigationOptions: Screen.navigationOptions });
};
