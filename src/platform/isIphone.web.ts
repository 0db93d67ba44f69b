/** Also true on iPads. Most of them claim to be Macs, but no Mac has a touchscreen. */
export const isIphone = (): boolean => {
  const { userAgent, maxTouchPoints } = navigator;
  return /iPhone|iPad|iPod/.test(userAgent) || (userAgent.includes('Macintosh') && maxTouchPoints > 1);
};
