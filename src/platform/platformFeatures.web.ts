export const platformFeatures = {
  nativeAnimation: false,
  pullToRefresh: false,
  opensModalOverClosingOne: true,
  focusesInOpeningModal: true,
};
