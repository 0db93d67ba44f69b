/** The page shows the title itself until the app's code is here (public/index.html): for how long by now. */
export const titleShownMs = (): number => {
  const [paint] = performance.getEntriesByName('first-contentful-paint');
  return paint ? performance.now() - paint.startTime : 0;
};
