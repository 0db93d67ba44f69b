/** What a test sends to register a company. */
export const registration = (name: string) => ({
  password: 'secret',
  companyData: { name, pancard: '', industry: 'Textiles' },
  branchData: {
    name: 'Primary Location',
    gstBusinessType: 'regular',
    gstin: '27AAPFU0939F1ZV',
    address: '12 Market Road',
    city: 'Mumbai',
    state: 'Maharashtra',
    country: 'India',
    pincode: '400002',
    geoLoc: { lat: 18.95, lng: 72.83 },
  },
  bankAccount: { branch: '', ifscCode: '', bankName: '', accountName: '', accountNumber: '' },
  skipSimilarCompanyCheck: true,
});
