export const toolkit = { nativeAnimation: false, pullToRefresh: false };
