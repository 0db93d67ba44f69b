import { rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import JsBarcode from 'jsbarcode';
import { callApi, expect, test } from './support/pavora';
import { createShop } from './support/shop';
import { enter, openVouchers, press } from './support/vouchers';

/** The video that the fake camera plays. */
const film = join(tmpdir(), `pavora-camera-${process.pid}.y4m`);

test.use({
  permissions: ['camera'],
  launchOptions: {
    executablePath: process.env.PAVORA_CHROMIUM || undefined,
    args: ['--use-fake-device-for-media-stream', `--use-file-for-fake-video-capture=${film}`],
  },
});

test.afterAll(() => rmSync(film, { force: true }));

const filmBarcode = (barcode: string) => {
  const [width, height, bar] = [640, 480, 3];
  const drawn: { encodings?: { data: string }[] } = {};
  JsBarcode(drawn, barcode, { format: 'CODE128' });
  const bars = drawn.encodings?.[0].data ?? '';
  const margin = (width - bars.length * bar) / 2;
  const row = Buffer.from(
    Array.from({ length: width }, (_, x) => (bars[Math.floor((x - margin) / bar)] === '1' ? 0 : 255)),
  );
  const colours = Buffer.alloc((width * height) / 2, 128);
  const picture = Buffer.concat([...Array<Buffer>(height).fill(row), colours]);
  writeFileSync(
    film,
    Buffer.concat([Buffer.from(`YUV4MPEG2 W${width} H${height} F5:1 Ip C420jpeg\nFRAME\n`), picture]),
  );
};

test('the camera scans a barcode into a voucher, and turns off as soon as it is no longer used', async ({
  page,
  pavora,
}) => {
  const shop = await createShop('Chitra Cameras');
  await shop.addItem('Shirt', 200, 5);
  const { data } = await callApi<{ data: { numericSkuBarcode: number }[] }>(shop.company, 'GET', '~/items/page/1');
  filmBarcode(String(data[0].numericSkuBarcode));

  // Lets the camera take time to start, as real ones do.
  await page.addInitScript(() => {
    const cameras: { readyState: string }[] = [];
    const turnedOn = new Promise((turnOn) => Object.assign(window, { cameras, turnOn }));
    const start = navigator.mediaDevices.getUserMedia.bind(navigator.mediaDevices);
    navigator.mediaDevices.getUserMedia = async (wish) => {
      const place = cameras.push({ readyState: 'starting' }) - 1;
      const picture = await start(wish);
      await turnedOn;
      [cameras[place]] = picture.getTracks();
      return picture;
    };
  });
  const cameras = () => page.evaluate('cameras.map(({ readyState }) => readyState)');

  await enter(pavora, shop);
  await openVouchers(page, /^Sales \(0\)/);
  await press(page, 'Create voucher');
  await press(page, '+ add line');
  await press(page, 'Scan Barcode');
  await expect.poll(cameras).toEqual(['starting']);
  await press(page, 'Done');
  await expect(page.getByRole('button', { name: 'Scan Barcode' })).toBeVisible();
  await page.evaluate('turnOn()');
  await expect.poll(cameras).toEqual(['ended']);

  await press(page, 'Scan Barcode');
  await expect(page.getByRole('textbox', { name: 'Quantity', exact: true })).toBeVisible();
  await expect.poll(cameras).toEqual(['ended', 'ended']);

  // The next barcode belongs to no item. The camera still sees it while the user reads the message about that.
  await page.evaluate(() => {
    const state = { looks: 0 };
    const detect = async () => {
      state.looks += 1;
      return [{ rawValue: '4006381333931' }];
    };
    Object.assign(window, {
      state,
      BarcodeDetector: function Detector() {
        return { detect };
      },
    });
  });
  const looks = () => page.evaluate<number>('state.looks');
  await press(page, 'Back');
  const notFound = page.getByText('Item with Barcode 4006381333931 not found');
  await expect(notFound).toBeVisible();
  await press(page, 'Ok');
  const before = await looks();
  await expect.poll(looks).toBeGreaterThan(before + 3);
  await expect(notFound).toBeHidden();
});
