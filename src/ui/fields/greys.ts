/** The palette's greys for the line under a field: at rest, and while the field has the focus. */
export const REST_GREY = '#9E9E9E';
export const FOCUS_GREY = '#616161';
