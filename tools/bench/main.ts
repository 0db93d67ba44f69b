import { measureVoucher } from './voucher';

console.log('\nOne line of a voucher changed: calculation, state and totals together');
for (const [what, milliseconds] of Object.entries(measureVoucher())) {
  console.log(`  ${what.padEnd(42)} ${milliseconds.toFixed(2).padStart(6)} ms`);
}
