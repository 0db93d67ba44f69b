// Onboarding slides
export { default as ON_BOARDING1 } from '../../../assets/images/onBoarding1.png';
export { default as ON_BOARDING2 } from '../../../assets/images/onBoarding2.png';
export { default as ON_BOARDING3 } from '../../../assets/images/onBoarding3.png';
export { default as ON_BOARDING4 } from '../../../assets/images/onBoarding4.png';
export { default as ON_BOARDING5 } from '../../../assets/images/onBoarding5.png';

// Arrows
export { default as LEFT_ARROW } from '../../../assets/images/left_arrow.png';
export { default as BACK_ARROW } from '../../../assets/images/back_arrow.png';
export { default as RIGHT_ARROW } from '../../../assets/images/right_arrow.png';
export { default as DOWN_ARROW_ICON } from '../../../assets/images/down_arrow.png';
export { default as GREY_RIGHT_ARROW } from '../../../assets/images/grey_right_arrow.png';
export { default as WHITE_DOWN_ARROW } from '../../../assets/images/white_down_arrow.png';
export { default as DOWN_ARROW_GREY } from '../../../assets/images/down_arrow_grey.png';
export { default as BLUE_RIGHT_ARROW_ICON } from '../../../assets/images/blue_right_arrow.png';
export { default as UP_ARROW_WHITE_ICON } from '../../../assets/images/up_arrow_white.png';

// Search, filter and empty results
export { default as SEARCH_NO_RESULTS } from '../../../assets/images/no_search_found.png';
export { default as SEARCH } from '../../../assets/images/search.png';
export { default as SEARCH_GREY } from '../../../assets/images/search_grey.png';
export { default as FILTER } from '../../../assets/images/filter.png';
export { default as NEW_FILTER } from '../../../assets/images/newFilter.png';
export { default as FILTER_APPLIED } from '../../../assets/images/filter_applied.png';
export { default as NOT_FOUND } from '../../../assets/images/not_found.png';
export { default as NOT_FOUND_PLACEHOLER } from '../../../assets/images/not_found_placeholer.png';

// Adding, menus and list views
export { default as FLOATING_PLUS } from '../../../assets/images/floating_plus.png';
export { default as PLUS_BLACK } from '../../../assets/images/plus_black.png';
export { default as PLUS_BOLD_ICON } from '../../../assets/images/plus_bold.png';
export { default as PLUS_CIRCLE_ICON } from '../../../assets/images/plus_circle.png';
export { default as GREY_ADD_CIRCLE_ICON } from '../../../assets/images/grey_add_circle.png';
export { default as GREY_MINUS_CIRCLE_ICON } from '../../../assets/images/grey_minus_circle.png';
export { default as ROUNDED_LIST } from '../../../assets/images/rounded_list.png';
export { default as ROUNDED_LIST_X1 } from '../../../assets/images/rounded_list_x1.png';
export { default as MORE_OPTIONS } from '../../../assets/images/more_options.png';
export { default as MENU } from '../../../assets/images/menuButton.png';

// Closing, deleting, editing and sending
export { default as GREY_CROSS } from '../../../assets/images/cross.png';
export { default as WHITE_CROSS } from '../../../assets/images/white_cross.png';
export { default as GREY_DELETE_CROSS } from '../../../assets/images/grey_delete_cross.png';
export { default as RED_DELETE_CROSS_ICON } from '../../../assets/images/red_delete_cross.png';
export { default as DELETE } from '../../../assets/images/delete.png';
export { default as DELETE_BLUE_ICON } from '../../../assets/images/delete_blue.png';
export { default as DELETE_WHITE_ICON } from '../../../assets/images/delete_white.png';
export { default as DELETE_BLACK_ICON } from '../../../assets/images/delete_black.png';
export { default as RED_DELETE_ICON } from '../../../assets/images/red_delete.png';
export { default as RED_REMOVE_ICON } from '../../../assets/images/remove_check_box_icon.png';
export { default as EDIT } from '../../../assets/images/edit.png';
export { default as EDIT_WHITE } from '../../../assets/images/edit_white.png';
export { default as EDIT_BLACK } from '../../../assets/images/edit_black.png';
export { default as UNDO } from '../../../assets/images/undo.png';
export { default as SEND } from '../../../assets/images/send.png';
export { default as BLUE_COPY_ICON } from '../../../assets/images/blue_copy.png';

// Sign-in, passwords and voucher locks
export { default as LOCK } from '../../../assets/images/Lock.png';
export { default as OTP_VERIFY } from '../../../assets/images/otp_verify.png';
export { default as SIGN_IN } from '../../../assets/images/sign_in.png';
export { default as PASSWORD } from '../../../assets/images/password.png';
export { default as SHOW_PASSWORD } from '../../../assets/images/show_password.png';
export { default as HIDE_PASSWORD } from '../../../assets/images/hide_password.png';
export { default as VOUCHER_READ_LOCK } from '../../../assets/images/eye.png';
export { default as VOUCHER_UPDATE_LOCK } from '../../../assets/images/lock_voucher.png';
export { default as READ_LOCK } from '../../../assets/images/read_lock.png';
export { default as UPDATE_LOCK } from '../../../assets/images/update_lock.png';

// Vouchers and settlement
export { default as ITEMS_GRAY_ICON } from '../../../assets/images/items_gray.png';
export { default as ADD_ITEMS_DETAILS } from '../../../assets/images/add_items_details.png';
export { default as ON_ACCOUNT_ACTIVE } from '../../../assets/images/on_account_active.png';
export { default as ON_ACCOUNT_INACTIVE } from '../../../assets/images/on_account_inactive.png';
export { default as AGAINST_VOUCHER_INACTIVE } from '../../../assets/images/against_voucher_inactive.png';
export { default as AGAINST_VOUCHER_ACTIVE } from '../../../assets/images/against_voucher_active.png';
export { default as EMPTY_VOUCHERS_IMAGE } from '../../../assets/images/purchase_vouchers_empty.png';
export { default as CREATE_VOUCHER } from '../../../assets/images/purchase_voucher_add.png';
export { default as MONEY_BAG } from '../../../assets/images/money-bag.png';
export { default as DATE } from '../../../assets/images/date.png';
export { default as ACCOUNT } from '../../../assets/images/account_name.png';
export { default as BILL } from '../../../assets/images/invoice_no.png';
export { default as LIST } from '../../../assets/images/narration.png';
export { default as INTERNAL_NOTES } from '../../../assets/images/internal_notes.png';
export { default as INTERNAL_NOTES_AVAILABLE } from '../../../assets/images/internal_notes_available.png';
export { default as ADD_INTERNAL_NOTES } from '../../../assets/images/add_internal_notes.png';
export { default as VOUCHER_SUMMARY_ACTIVE_ICON } from '../../../assets/images/voucher_summary_active.png';
export { default as VOUCHER_SUMMARY_INACTIVE_ICON } from '../../../assets/images/voucher_summary_inactive.png';
export { default as ACCOUNT_STATEMENT_ACTIVE_ICON } from '../../../assets/images/account_statement_active.png';
export { default as ACCOUNT_STATEMENT_INACTIVE_ICON } from '../../../assets/images/account_statement_inactive.png';

// Reports
export { default as BALANCE_SHEET_ICON } from '../../../assets/images/balance_sheet.png';
export { default as PROFIT_AND_LOSS } from '../../../assets/images/profit_and_loss.png';
export { default as USER_GROUP } from '../../../assets/images/user_group.png';
export { default as TRIAL_BALANCE } from '../../../assets/images/trial_balance.png';
export { default as FILLED_BALANCE_SHEET_ICON } from '../../../assets/images/filled_balance_sheet.png';
export { default as FILLED_PROFIT_AND_LOSS } from '../../../assets/images/filled_profit_and_loss.png';
export { default as FILLED_TRIAL_BALANCE_ICON } from '../../../assets/images/filled_trial_balance.png';
export { default as FILLED_DAY_BOOK_ICON } from '../../../assets/images/filled_day_book.png';
export { default as FILLED_ALL_ACCOUNTS_ICON } from '../../../assets/images/filled_all_accounts.png';

// File types
export { default as ICON_FILE } from '../../../assets/images/FileTypes/File_Black.png';
export { default as ICON_GRID } from '../../../assets/images/FileTypes/Grid_Black.png';
export { default as ICON_LIST } from '../../../assets/images/FileTypes/List_Black.png';
export { default as ICON_PDF } from '../../../assets/images/FileTypes/Pdf_Black.png';

// Check boxes, radio buttons and ticks
export { default as CHECKBOX_CHECKED } from '../../../assets/images/checkbox/ic_check_box.png';
export { default as CHECKBOX_UNCHECKED } from '../../../assets/images/checkbox/ic_check_box_outline_blank.png';
export { default as CHECKBOX_SOME } from '../../../assets/images/checkbox/ic_indeterminate_check_box.png';
export { default as CHECKBOX_CHECKED_WHITE } from '../../../assets/images/checkbox/check_box_white.png';
export { default as RADIO_SELECTED } from '../../../assets/images/Radio/radio_selected.png';
export { default as RADIO_UNSELECTED } from '../../../assets/images/Radio/radio_unselected.png';
export { default as CHECK_ICON } from '../../../assets/images/check.png';
export { default as CHECK_CIRCLE_GREY } from '../../../assets/images/check_circle_grey.png';
export { default as CHECK_CIRCLE_DARK_GREY } from '../../../assets/images/check_circle_dark_grey.png';

// People, profile and notifications
export { default as MAN_USER } from '../../../assets/images/man_user.png';
export { default as USER_PROFILE } from '../../../assets/images/user_profile.png';
export { default as NOTIFICATION } from '../../../assets/images/notification.png';
export { default as RED_DOT_ICON } from '../../../assets/images/red_dot.png';
export { default as PROFILE_PIC_PLACEHOLDER } from '../../../assets/images/profile_pic_placeholder.png';
export { default as PARTY_PLACEHOLDER } from '../../../assets/images/party_placeholder.png';
export { default as PHOTO_CAMERA } from '../../../assets/images/photo_camera.png';
export { default as ADD_PARTY_ICON } from '../../../assets/images/addParty.png';
export { default as ADD_PARTY_GREY_ICON } from '../../../assets/images/add_party_grey.png';
export { default as ADD_PARTY_BLUE_ICON } from '../../../assets/images/add_party_blue.png';
export { default as PHONEBOOK_ICON } from '../../../assets/images/phonebook.png';

// Party profile and addresses
export { default as SHIPPING_DETAILS_ICON } from '../../../assets/images/shipping_details.png';
export { default as BANK_DETAILS_ICON } from '../../../assets/images/bank_details.png';
export { default as BLACK_BANK_DETAILS } from '../../../assets/images/black_bank_details.png';
export { default as SALES_DETAILS_ICON } from '../../../assets/images/sales_details.png';
export { default as CREDIT_DAYS_ICON } from '../../../assets/images/credit_days.png';
export { default as BILLING_DETAILS_ICON } from '../../../assets/images/gst_billing_details.png';
export { default as BALANCE_DETAILS_ICON } from '../../../assets/images/balance_details.png';
export { default as SHOP } from '../../../assets/images/shop_number.png';
export { default as PINCODE } from '../../../assets/images/agenda.png';
export { default as CITY } from '../../../assets/images/placeholder.png';
export { default as STATE } from '../../../assets/images/internet.png';
export { default as ADDRESS } from '../../../assets/images/street_name.png';

// Sharing and views
export { default as WHATSAPP_ICON } from '../../../assets/images/whatsapp.png';
export { default as GREY_WHATSAPP_ICON } from '../../../assets/images/grey_whatsapp.png';
export { default as MESSAGE_ICON } from '../../../assets/images/message.png';
export { default as EMAIL_ICON } from '../../../assets/images/email.png';
export { default as WHATSAPP_APPLIED_ICON } from '../../../assets/images/whatsapp_applied.png';
export { default as EMAIL_APPLIED_ICON } from '../../../assets/images/email_applied.png';
export { default as SHARE_BLACK_ICON } from '../../../assets/images/share_black.png';
export { default as SHARE_GREY_ICON } from '../../../assets/images/share_grey.png';
export { default as SHARE_ICON } from '../../../assets/images/share.png';
export { default as SHARE_BLUE_ICON } from '../../../assets/images/share_blue.png';
export { default as EYE_GREEN_ICON } from '../../../assets/images/eye_green.png';
export { default as EYE_RED_ICON } from '../../../assets/images/eye_red.png';
export { default as EYE_GRAY_ICON } from '../../../assets/images/eye_gray.png';

// Items, item groups and pricing
export { default as ITEM_DETAILS_ICON } from '../../../assets/images/cart_item.png';
export { default as ITEM_DETAILS_GREY_ICON } from '../../../assets/images/item_cart_grey.png';
export { default as SALES_ICON } from '../../../assets/images/prices.png';
export { default as SALES_BLUE_ICON } from '../../../assets/images/prices_blue.png';
export { default as PRICE_ICON } from '../../../assets/images/price.png';
export { default as LABELS_ICON } from '../../../assets/images/labels.png';
export { default as LABELS_BLUE_ICON } from '../../../assets/images/labels_blue.png';
export { default as WHITE_LABEL_ICON } from '../../../assets/images/white_label.png';
export { default as ADD_LABEL_ICON } from '../../../assets/images/add_label.png';
export { default as LABEL_BLACK_ICON } from '../../../assets/images/label_black.png';
export { default as ATTRIBUTE_ICON } from '../../../assets/images/attribute.png';
export { default as ATTRIBUTE_GREEN_ICON } from '../../../assets/images/attribute_green.png';
export { default as ATTRIBUTE_BLUE_ICON } from '../../../assets/images/attribute_blue.png';
export { default as UNITS_ICON } from '../../../assets/images/units.png';
export { default as DESC_ICON } from '../../../assets/images/desc.png';
export { default as FILLED_INFO_ICON } from '../../../assets/images/filled_info.png';
export { default as INFO_HAND_ICON } from '../../../assets/images/info_dir_icon.png';
export { default as ADD_IMAGE_ICON } from '../../../assets/images/add_image.png';
export { default as ROUND_OFF_ICON } from '../../../assets/images/currency_roundoff.png';
export { default as ROUND_OFF_BLUE_ICON } from '../../../assets/images/currency_roundoff_blue.png';
export { default as RATE_CODE_ICON } from '../../../assets/images/rate_code.png';
export { default as RATE_CODE_BLUE_ICON } from '../../../assets/images/rate_code_blue.png';
export { default as GROUP_CODE_ITEM_ICON } from '../../../assets/images/group_code_item.png';
export { default as HSN_CODE_ITEM_ICON } from '../../../assets/images/hsn_code_item.png';
export { default as PERC_GREY_ICON } from '../../../assets/images/perc_grey.png';
export { default as PARA_GREY_ICON } from '../../../assets/images/para_grey.png';
export { default as NO_ITEM_GRP_IMAGE } from '../../../assets/images/no_item_grp_image.png';
export { default as ITEM_BACKGROUND_IMAGE } from '../../../assets/images/item_background_image.png';
export { default as NO_IMAGE } from '../../../assets/images/no_image.png';

// Barcodes and printing
export { default as BARCODE_ICON } from '../../../assets/images/barcode.png';
export { default as BARCODE_APPLIED_ICON } from '../../../assets/images/barcode_applied.png';
export { default as BARCODE_BLACK } from '../../../assets/images/barcode_black.png';
export { default as BARCODE_WHITE_ICON } from '../../../assets/images/barcode_white.png';
export { default as PRINT_BLUE_ICON } from '../../../assets/images/print_blue.png';
export { default as PRINT_WHITE_ICON } from '../../../assets/images/print_white.png';
export { default as PRINTER_BLACK_ICON } from '../../../assets/images/printer_black.png';

// Online store and referral
export { default as BAZRIO_ONLINE } from '../../../assets/images/open.png';
export { default as BAZRIO_OFLINE } from '../../../assets/images/close.png';
export { default as SHOP_BLACK_ICON } from '../../../assets/images/shop_black.png';
export { default as SHOP_WHITE_ICON } from '../../../assets/images/shop_white.png';
export { default as INVITE_EARN_BLACK } from '../../../assets/images/inviteEarn.png';
export { default as BLACK_REFER_EARN_ICON } from '../../../assets/images/black_refer_earn.png';
export { default as MARKET_PLACEHOLDER } from '../../../assets/images/market_placeholder.png';
