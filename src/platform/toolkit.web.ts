export const toolkit = {
  nativeAnimation: false,
  pullToRefresh: false,
  opensModalOverClosingOne: true,
  focusesInOpeningModal: true,
};
