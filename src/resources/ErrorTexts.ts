/** Prompts and failures that the screens of several domains share. */
export const ErrorTexts = {
  shareVoucherFailure: 'Share failed. Please try again later',
  needAtleastOneAccountStatment: 'Need atleast one account statement to share',
  mergeFailure: 'Voucher creation failed.',
  pdfFailure: 'Unable to genrate preview.',
  imageUploadFailure: 'Failed to upload image',
  plzFillDetailsProperly: 'Please fill details properly',
  plzAddValuesProperly: 'Please add values properly',
  /** Callers add what the user has to select. */
  plzSelect: 'Please select ',
  somethingWentWrong: 'Something went wrong',
  plzEnter: 'Please Enter',
  max3Attr: 'Maximum 3 Attributes can be selected!',
  valueAlreadyExist: 'Attribute value already exist',
  nameTaken: 'This name is there already. Please choose another one',
  plzWaitImgUploading: 'Please wait image upload in progress',
  plzWaitDocUploading: 'Please wait document upload in progress',
  plzCheckIssueDate: 'Issue Date needs to be within Selected Financial Year',
};
