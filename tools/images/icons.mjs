const black = '#2A2A2A';
const darkGrey = '#4F4F4F';
const grey = '#828282';
const paleGrey = '#BDBDBD';
const white = '#FFFFFF';
const theme = '#015E54';
const selectedTab = '#075E54';
const green = '#219653';
const whatsappGreen = '#27AE60';
const blue = '#2F80ED';
/** The blue of the "+ add ..." rows of a voucher. */
const linkBlue = '#4964DA';
const red = '#EB5757';
const alarmRed = '#FF0000';

/** Crops the empty margin of a glyph, so that a cross shown at 10 points is really 10 points wide. */
const tight = { crop: 4 };
const chevron = { crop: 5 };
const done = { badge: { glyph: 'check', colour: whatsappGreen } };
const alert = { badge: { colour: alarmRed, radius: 4 } };

/**
 * Every icon by its file name without the extension: its glyph (from `glyphs/`, or else from the icon set), its colour,
 * and options if it differs from a plain glyph of 24 points.
 */
export const icons = {
  // Arrows
  left_arrow: ['chevron-left', black, chevron],
  back_arrow: ['arrow-left', black],
  right_arrow: ['chevron-right', paleGrey, chevron],
  down_arrow: ['chevron-down', blue, chevron],
  grey_right_arrow: ['chevron-right', grey, chevron],
  white_down_arrow: ['menu-down', white, chevron],
  down_arrow_grey: ['chevron-down', grey, chevron],
  blue_right_arrow: ['chevron-right', blue, chevron],
  up_arrow_white: ['chevron-up', white, chevron],

  // Search and filter
  search: ['magnify', white],
  search_grey: ['magnify', grey],
  filter: ['filter', white],
  newFilter: ['filter-outline', darkGrey],
  filter_applied: ['filter-outline', darkGrey, alert],

  // Adding, menus and list views
  floating_plus: ['plus', white, tight],
  addParty: ['account-plus', white],
  plus_black: ['plus', black, { size: 40 }],
  plus: ['plus', grey, tight],
  plus_bold: ['plus-thick', darkGrey, { crop: 3 }],
  plus_circle: ['plus-circle', blue],
  grey_add_circle: ['plus-circle-outline', grey],
  grey_minus_circle: ['minus-circle-outline', grey],
  rounded_list: ['list-box-outline', grey],
  rounded_list_x1: ['list-box-outline', black],
  more_options: ['dots-vertical', white],
  menuButton: ['menu', white],

  // Closing, deleting, editing and sending
  cross: ['close', grey, tight],
  white_cross: ['close', white, tight],
  grey_delete_cross: ['close-circle', grey],
  red_delete_cross: ['close-circle', red],
  delete: ['delete-outline', grey],
  delete_blue: ['delete-outline', blue],
  delete_white: ['delete-outline', white],
  delete_black: ['delete-outline', black],
  red_delete: ['delete-outline', red, { size: 28 }],
  remove_check_box_icon: ['minus-box', red],
  edit: ['pencil', white],
  edit_white: ['pencil', white],
  edit_black: ['pencil-outline', black],
  undo: ['undo-variant', white],
  send: ['send', white],
  blue_copy: ['content-copy', blue],

  // Passwords and locks
  Lock: ['lock-outline', grey],
  show_password: ['eye-outline', grey],
  hide_password: ['eye-off-outline', grey],
  eye: ['eye', darkGrey],
  lock_voucher: ['lock', darkGrey],
  read_lock: ['eye-lock', darkGrey],
  update_lock: ['pencil-lock', darkGrey],

  // Vouchers and settlement
  items_gray: ['package-variant-closed', grey],
  add_items_details: ['package-variant-closed', linkBlue],
  add_party_details: ['account-plus-outline', linkBlue],
  add_party_gray: ['account-outline', grey],
  add_voucher_details: ['file-document-plus-outline', linkBlue],
  voucher_details_gray: ['file-document-outline', grey],
  add_shipping_details: ['truck-outline', linkBlue],
  shipping_details_gray: ['truck-outline', grey],
  transaction_details_active: ['swap-horizontal-circle-outline', linkBlue],
  transaction_inactive: ['swap-horizontal-circle-outline', grey],
  ref_voucher: ['file-link-outline', linkBlue],
  ref_voucher_inactive: ['file-link-outline', grey],
  on_account_active: ['ledger', linkBlue],
  on_account_inactive: ['ledger', grey],
  against_voucher_active: ['file-document-check-outline', linkBlue],
  against_voucher_inactive: ['file-document-check-outline', grey],
  'money-bag': ['money-bag', grey],
  'money-bagHand': ['hand-coin-outline', grey],
  date: ['calendar-month-outline', grey],
  account_name: ['book-account-outline', grey],
  invoice_no: ['receipt-text-outline', grey],
  narration: ['text', grey],
  internal_notes: ['note-text-outline', white],
  internal_notes_available: ['note-text-outline', white, alert],
  add_internal_notes: ['note-plus-outline', theme],
  voucher_summary_active: ['invoice-multiple-outline', selectedTab],
  voucher_summary_inactive: ['invoice-multiple-outline', grey],
  account_statement_active: ['book-open-outline', selectedTab],
  account_statement_inactive: ['book-open-outline', grey],
  under_group: ['sitemap-outline', grey],
  opening_balance: ['wallet-outline', grey],

  // Reports
  balance_sheet: ['file-table-outline', grey],
  profit_and_loss: ['chart-bar', grey],
  user_group: ['account-group-outline', grey],
  trial_balance: ['scale-balance', grey],
  filled_balance_sheet: ['file-table-outline', white, { tile: theme }],
  filled_profit_and_loss: ['chart-bar', white, { tile: theme }],
  filled_trial_balance: ['scale-balance', white, { tile: theme }],
  filled_day_book: ['notebook-outline', white, { tile: theme }],
  filled_all_accounts: ['account-group-outline', white, { tile: theme }],

  // File types
  'FileTypes/File_Black': ['file-outline', black, { size: 48 }],
  'FileTypes/Grid_Black': ['view-grid-outline', black, { size: 48 }],
  'FileTypes/List_Black': ['view-list-outline', black, { size: 48 }],
  'FileTypes/Pdf_Black': ['file-pdf-box', black, { size: 48 }],

  // Check boxes, radio buttons and ticks
  'checkbox/ic_check_box': ['checkbox-marked', theme],
  'checkbox/ic_check_box_outline_blank': ['checkbox-blank-outline', grey],
  'checkbox/ic_indeterminate_check_box': ['minus-box', theme],
  'checkbox/check_box_white': ['checkbox-marked', white],
  'Radio/radio_selected': ['radiobox-marked', theme],
  'Radio/radio_unselected': ['radiobox-blank', grey],
  check: ['check-circle', whatsappGreen],
  check_circle_grey: ['check-circle-outline', grey],
  check_circle_dark_grey: ['check-circle', darkGrey],

  // People, profile and notifications
  man_user: ['account-outline', grey],
  businessman: ['account-tie-outline', grey],
  handshake: ['handshake-outline', grey],
  red_dot: ['circle', alarmRed, { crop: 2, size: 10 }],
  add_party_grey: ['account-plus-outline', grey],
  add_party_blue: ['account-plus-outline', blue],
  phonebook: ['contacts-outline', theme],

  // Party profile and addresses
  shipping_details: ['truck-outline', grey],
  bank_details: ['bank-outline', grey],
  black_bank_details: ['bank-outline', black],
  sales_details: ['ticket-percent-outline', grey],
  credit_days: ['calendar-clock-outline', grey],
  gst_billing_details: ['card-account-details-outline', grey],
  balance_details: ['wallet-outline', grey],
  shop_number: ['storefront-outline', grey],
  agenda: ['mailbox-outline', grey],
  placeholder: ['map-marker-outline', grey],
  internet: ['web', grey],
  street_name: ['street', grey],

  // Sharing and views
  whatsapp: ['whatsapp', whatsappGreen],
  grey_whatsapp: ['whatsapp', grey],
  whatsapp_applied: ['whatsapp', whatsappGreen, done],
  message: ['message-text-outline', blue],
  email: ['email-outline', blue],
  email_applied: ['email-outline', blue, done],
  share: ['share-variant', white],
  share_black: ['share-variant', black],
  share_grey: ['share-variant', grey],
  share_blue: ['share-variant', blue],
  eye_green: ['eye', green],
  eye_red: ['eye', red],
  eye_gray: ['eye', grey],

  // Items, item groups and pricing
  cart_item: ['cart-outline', blue],
  item_cart_grey: ['cart-outline', grey],
  prices: ['tag-multiple-outline', grey],
  prices_blue: ['tag-multiple-outline', blue],
  price: ['currency-inr', grey],
  labels: ['label-multiple-outline', grey],
  labels_blue: ['label-multiple-outline', blue],
  white_label: ['label-outline', white],
  add_label: ['label-plus', blue],
  label_black: ['label-outline', black],
  attribute: ['shape-outline', grey],
  attribute_green: ['shape-outline', green],
  attribute_blue: ['shape-outline', blue],
  units: ['ruler', grey],
  desc: ['text-box-outline', grey],
  filled_info: ['information', blue],
  info_dir_icon: ['hand-information', theme],
  add_image: ['image-plus-outline', grey],
  currency_roundoff: ['round-off', grey],
  currency_roundoff_blue: ['round-off', blue],
  rate_code: ['rate-code', grey],
  rate_code_blue: ['rate-code', blue],
  group_code_item: ['group-code', grey],
  hsn_code_item: ['hsn-code', grey],
  perc_grey: ['percent-outline', grey],
  para_grey: ['format-align-left', grey],

  // Barcodes and printing
  barcode: ['barcode-scan', darkGrey],
  barcode_applied: ['barcode-scan', whatsappGreen],
  barcode_black: ['barcode', black],
  barcode_white: ['barcode-scan', white],
  print_blue: ['printer-outline', blue],
  print_white: ['printer-outline', white],
  printer_black: ['printer-outline', black],

  // Online store and referral
  shop_black: ['storefront-outline', black],
  shop_white: ['storefront-outline', white],
  inviteEarn: ['gift-outline', black],
  black_refer_earn: ['account-multiple-plus-outline', black],
};
