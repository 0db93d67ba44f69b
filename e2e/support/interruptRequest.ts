import type { Page, Route } from '@playwright/test';

/** Aborts the next matching request, as if the connection had died. The returned function lets it arrive late. */
export const interruptRequest = async (page: Page, address: RegExp) => {
  let late: (() => Promise<unknown>) | undefined;
  const cutOff = (route: Route) => {
    const request = route.request();
    late = async () =>
      page.request.fetch(request.url(), {
        method: request.method(),
        headers: await request.allHeaders(),
        data: request.postData() ?? '',
      });
    return route.abort();
  };
  await page.route(address, cutOff, { times: 1 });
  return () => late?.();
};
