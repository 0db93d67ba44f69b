/** How long the title has been visible: `public/index.html` shows it while the app's code is loading. */
export const titleShownMs = (): number => {
  const [paint] = performance.getEntriesByName('first-contentful-paint');
  return paint ? performance.now() - paint.startTime : 0;
};
