/** Overwrites the draft with the fields of a saved voucher. Fields that the voucher lacks keep their values. */
export const fillStateWithVoucherResponse = <Draft extends object>(
  draft: Draft,
  voucher: Partial<NoInfer<Draft>> | null | undefined,
): Draft => ({ ...draft, ...voucher });
