/** These functions run in the browser page, so they cannot use imports or anything else from outside themselves. */

/** The milliseconds from the next tap or keystroke until this text has been drawn. */
export const untilShown = (text: string) =>
  new Promise<number>((resolve, reject) => {
    setTimeout(() => reject(new Error(`"${text}" has not come`)), 10_000);
    let tapped = 0;
    const note = (event: Event) => (tapped ||= event.timeStamp);
    for (const type of ['click', 'input']) document.addEventListener(type, note, { capture: true, once: true });
    const isShown = () => {
      const found = document.evaluate(`//*[text()[contains(., "${text}")]]`, document, null, 7);
      return Array.from({ length: found.snapshotLength }, (_, index) => found.snapshotItem(index)).some((element) => {
        if (!(element instanceof HTMLElement) || !element.checkVisibility({ visibilityProperty: true })) return false;
        const { top, bottom } = element.getBoundingClientRect();
        return bottom > 0 && top < innerHeight;
      });
    };
    const look = () => {
      if (tapped && isShown()) setTimeout(() => resolve(performance.now() - tapped));
      else requestAnimationFrame(look);
    };
    look();
  });

/** Milliseconds for drawing all texts of the screen again as plain lines, for comparison. */
export const drawPlainly = () =>
  new Promise<number>((resolve) => {
    const lines = document.body.innerText.split('\n');
    const started = performance.now();
    const plain = document.createElement('div');
    plain.style.cssText = 'position: fixed; inset: 0; z-index: 9999; background: white';
    plain.append(...lines.map((line) => Object.assign(document.createElement('div'), { textContent: line })));
    document.body.append(plain);
    requestAnimationFrame(() =>
      setTimeout(() => {
        plain.remove();
        resolve(performance.now() - started);
      }),
    );
  });

/** Scrolls through the longest list on the screen, further pages included, for at most 10 seconds. */
export const scrollThrough = async () => {
  const LONGEST = 10_000;
  const nextFrame = () => new Promise<number>((resolve) => requestAnimationFrame(resolve));
  const [list] = Array.from(document.querySelectorAll('div'))
    .filter((element) => element.checkVisibility() && /auto|scroll/.test(getComputedStyle(element).overflowY))
    .sort((a, b) => b.scrollHeight - a.scrollHeight);
  const started = await nextFrame();
  let [last, moved, frames, dropped] = [started, started, 0, 0];
  while (last - moved < 1500 && last - started < LONGEST) {
    const before = list.scrollTop;
    list.scrollTop += 250;
    const now = await nextFrame();
    if (list.scrollTop > before) {
      moved = now;
      frames += 1;
      dropped += Math.max(0, Math.round((now - last) / (1000 / 60)) - 1);
    }
    last = now;
  }
  return { dropped: dropped / (frames + dropped), seconds: (moved - started) / 1000, pixels: list.scrollTop };
};

/** Rows of plain text, to compare the app's lists with. */
export const showPlainRows = (count: number) => {
  const plain = document.createElement('div');
  plain.id = 'plain';
  plain.style.cssText = 'position: fixed; inset: 0; z-index: 9999; background: white; overflow-y: scroll';
  const rows = Array.from({ length: count }, (_, index) => `<p style="height: 90px">Cotton Saree ${index}</p>`);
  plain.innerHTML = rows.join('');
  document.body.append(plain);
};
