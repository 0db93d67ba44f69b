/** Always 0 on a phone, where nothing shows the title before the app itself draws it. */
export const titleShownMs = (): number => 0;
