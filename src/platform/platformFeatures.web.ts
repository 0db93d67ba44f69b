export const platformFeatures = {
  nativeAnimation: false,
  pullToRefresh: false,
  smoothFormScroll: false,
  opensModalOverClosingOne: true,
  focusesInOpeningModal: true,
};
