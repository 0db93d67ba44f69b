import type { Database } from '../database';
import { readAllItems, readSettings } from './catalogues';
import type { ShareRow } from './shares';

const escapes: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' };
const escape = (text: unknown) => String(text ?? '').replace(/[&<>"']/g, (sign) => escapes[sign]);

const page = (title: string, body: string) => `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${escape(title)}</title>
<style>
  body { max-width: 40rem; margin: 0 auto; padding: 1rem; font: 1rem/1.5 system-ui, sans-serif; color: #222; }
  h1 { font-size: 1.4rem; }
  ul { padding: 0; list-style: none; }
  li { display: flex; gap: 1rem; padding: .75rem 0; border-top: 1px solid #ddd; }
  img { flex: none; width: 5rem; height: 5rem; object-fit: cover; border-radius: .25rem; background: #eee; }
  p { margin: 0; overflow-wrap: anywhere; }
  .more { color: #666; }
</style>
<h1>${escape(title)}</h1>
${body}
</html>
`;

export const drawNotice = (title: string, text: string): string => page(title, `<p>${escape(text)}</p>`);

const rupees = new Intl.NumberFormat('en-IN', { style: 'currency', currency: 'INR' });

/** A plain list of a catalogue's items, with as much of them as the company wants to show. Counts the look. */
export const drawCatalogue = (db: Database, row: ShareRow): string => {
  db.run('UPDATE shares SET viewCount = viewCount + 1 WHERE id = ?', [row.id]);
  const { unitSellRetailPrice, unitSellWholeSalePrice, variantView, comments, rateCode } = readSettings(row);
  const items = readAllItems(db, row).map((item) => {
    const lines = [
      unitSellRetailPrice && `${rupees.format(item.unitSellRetailPrice)} / ${item.unit}`,
      unitSellWholeSalePrice && `Wholesale ${rupees.format(item.unitSellWholeSalePrice)} / ${item.unit}`,
      variantView && item.variants,
      rateCode && item.rateCode,
      comments && item.description,
    ].filter(Boolean);
    const picture = item.images[0] ? `<img src="${escape(item.images[0].url)}" alt="" loading="lazy">` : '';
    const more = lines.map((line) => `<p class="more">${escape(line)}</p>`).join('');
    return `<li>${picture}<div><p>${escape(item.name)}</p>${more}</div></li>`;
  });
  const { name } = db.get<{ name: string }>('SELECT name FROM companies WHERE id = ?', [row.companyId])!;
  const list = items.length ? `<ul>${items.join('\n')}</ul>` : '<p>There is nothing in this catalogue now.</p>';
  return page(row.name ? `${row.name} – ${name}` : `Catalogue of ${name}`, list);
};
