import type { Database } from '../database';
import { readCatalogue, readSettings, readStore } from './catalogues';
import type { ShareRow } from './shares';

const escapes: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' };
const escape = (text: unknown) => String(text ?? '').replace(/[&<>"']/g, (sign) => escapes[sign]);

const page = (title: string, body: string) => `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${escape(title)}</title>
<style>
  body { max-width: 40rem; margin: 0 auto; padding: 1rem; font: 1rem/1.5 system-ui, sans-serif; color: #222; overflow-wrap: anywhere; }
  h1 { font-size: 1.4rem; }
  ul { padding: 0; list-style: none; }
  li { display: flex; gap: 1rem; padding: .75rem 0; border-top: 1px solid #ddd; }
  img { flex: none; width: 5rem; height: 5rem; object-fit: cover; border-radius: .25rem; background: #eee; }
  p { margin: 0; }
  .more { color: #666; }
  button { padding: .75rem 1.5rem; font: inherit; }
</style>
<h1>${escape(title)}</h1>
${body}
</html>
`;

export const drawNotice = (title: string, text: string): string => page(title, `<p>${escape(text)}</p>`);

/** A page with a single button, which posts to the page's own URL. */
export const drawQuestion = (title: string, answer: string): string =>
  page(title, `<form method="post"><button>${escape(answer)}</button></form>`);

const rupees = new Intl.NumberFormat('en-IN', { style: 'currency', currency: 'INR' });

type Shown = ReturnType<typeof readStore>;

/** Items without a price show none, because "₹0.00" would offer them for free. */
const drawPrice = (price: number, { unit, gst }: Shown['items'][number], label = '') =>
  price > 0 && `${label}${rupees.format(price)} / ${unit}${gst ? ` + ${gst}% GST` : ''}`;

const drawItem = ({ name, thumbnail }: Shown['items'][number], lines: unknown[]): string => {
  const picture = thumbnail && `<img src="${escape(thumbnail)}" alt="" loading="lazy">`;
  const more = lines.filter(Boolean).map((line) => `<p class="more">${escape(line)}</p>`);
  return `<li>${picture}<div><p>${escape(name)}</p>${more.join('')}</div></li>`;
};

/** `linesOf` returns the lines below the name of an item. */
const drawItems = ({ items, nextPage }: Shown, linesOf: (item: Shown['items'][number]) => unknown[]) => {
  const list = items.map((item) => drawItem(item, linesOf(item))).join('\n');
  return `<ul>${list}</ul>${nextPage ? `<p><a href="?page=${nextPage}">More items</a></p>` : ''}`;
};

/** Draws the page of an online store, with retail prices. Returns undefined if no open store has this name. */
export const drawStore = (db: Database, storeName: string, pageNumber: string): string | undefined => {
  const company = db.get<{ id: string; name: string; primaryBranchId: string }>(
    'SELECT id, name, primaryBranchId FROM companies WHERE storeName = ? AND storeOpen',
    [storeName],
  );
  if (!company) return undefined;
  const shown = readStore(db, company.id, company.primaryBranchId, pageNumber);
  if (!shown.items.length) return page(company.name, '<p>The shelves are empty now.</p>');
  return page(
    company.name,
    drawItems(shown, (item) => [drawPrice(item.unitSellRetailPrice, item), item.description]),
  );
};

/** The page of a catalogue, with the details that the company has chosen to show. Counts the view. */
export const drawCatalogue = (db: Database, row: ShareRow, pageNumber: string): string => {
  if (pageNumber === '1') db.run('UPDATE shares SET viewCount = viewCount + 1 WHERE id = ?', [row.id]);
  const { unitSellRetailPrice, unitSellWholeSalePrice, variantView, comments, rateCode } = readSettings(row);
  const shown = readCatalogue(db, row, pageNumber);
  const list = drawItems(shown, (item) => [
    unitSellRetailPrice && drawPrice(item.unitSellRetailPrice, item),
    unitSellWholeSalePrice && drawPrice(item.unitSellWholeSalePrice, item, 'Wholesale '),
    variantView && item.variants,
    rateCode && item.rateCode,
    comments && item.description,
  ]);
  const { name } = db.get<{ name: string }>('SELECT name FROM companies WHERE id = ?', [row.companyId])!;
  return page(
    row.name ? `${row.name} – ${name}` : `Catalogue of ${name}`,
    shown.items.length ? list : '<p>There is nothing in this catalogue now.</p>',
  );
};
