/** What the toolkit can do here and cannot in a browser. */
export const toolkit = { nativeAnimation: true, pullToRefresh: true };
