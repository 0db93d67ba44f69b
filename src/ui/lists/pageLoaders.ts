type Callback = (...args: never[]) => void;

interface ListOptions {
  page?: number;
  clear?: boolean;
  onSuccess?: Callback;
  onFailure?: Callback;
}

/** What a list screen gives of its action's options; page and `clear` come from the loaders. */
type ScreenOptions<Options> = Omit<Options, 'page' | 'clear'>;

export interface PageLoaders {
  /** Asks for the first page, which replaces the list: at the start, on refresh, after a search or filter change. */
  loadInitialData: <Options extends ListOptions>(
    action: (options: Options) => unknown,
    params?: ScreenOptions<Options>,
  ) => void;
  /** Asks for the page after the last one, unless that was the last of all or a load is still running. */
  loadMoreData: <Options extends ListOptions>(
    action: (options: Options) => unknown,
    params?: ScreenOptions<Options>,
    totalPages?: number,
    onStart?: () => void,
  ) => void;
}

/** Counts the pages of one list. The list action must call back `onSuccess` or `onFailure` once it is through. */
export const createPageLoaders = (): PageLoaders => {
  let currentPage = 1;
  let runningLoad: object | undefined;

  const load = <Options extends ListOptions>(
    action: (options: Options) => unknown,
    params: ScreenOptions<Options> | undefined,
    page: number,
  ) => {
    const thisLoad = {};
    runningLoad = thisLoad;
    const { onSuccess, onFailure }: ListOptions = params ?? {};

    // What an older load calls back still reaches the screen but no longer moves the counter.
    const settle =
      (pageReached: number, tellScreen?: Callback) =>
      (...args: never[]) => {
        if (runningLoad === thisLoad) {
          runningLoad = undefined;
          currentPage = pageReached;
        }
        tellScreen?.(...args);
      };
    const request: ListOptions = {
      ...params,
      page,
      clear: page === 1,
      onSuccess: settle(page, onSuccess),
      onFailure: settle(page - 1, onFailure),
    };
    action(request as Options);
  };

  return {
    loadInitialData: (action, params) => {
      console.log('Paginator -> loadInitialData');
      load(action, params, 1);
    },
    loadMoreData: (action, params, totalPages, onStart) => {
      if (runningLoad) return;
      console.log(`Paginator -> loadMoreData, currentPage:${currentPage} totalpages:${totalPages}`);
      if (totalPages !== undefined && currentPage >= totalPages) return;
      onStart?.();
      load(action, params, currentPage + 1);
    },
  };
};
