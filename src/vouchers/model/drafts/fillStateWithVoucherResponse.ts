/** The draft with what is known of a saved voucher laid over it; fields that the voucher lacks stay as they are. */
export const fillStateWithVoucherResponse = <Draft extends object>(
  draft: Draft,
  voucher: Partial<NoInfer<Draft>> | null | undefined,
): Draft => ({ ...draft, ...voucher });
