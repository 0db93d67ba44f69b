import { drawLabels } from '../labels';
import { drawVoucher } from '../vouchers/paper/drawVoucher';

/** Everything that can be drawn as a PDF, by name. */
const drawings = { labels: drawLabels, voucher: drawVoucher };

export type Drawings = typeof drawings;

export type DrawRequest = {
  [Name in keyof Drawings]: { name: Name; content: Parameters<Drawings[Name]> };
}[keyof Drawings];
export type DrawResult = { bytes: Uint8Array } | { failure: unknown };

export const draw = ({ name, content }: DrawRequest): Buffer =>
  (drawings[name] as (...parts: unknown[]) => Buffer)(...content);
