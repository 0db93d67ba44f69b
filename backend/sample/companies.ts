/** What the two sample companies look like. Parties are named as the register of businesses knows them. */
export interface SampleCompany {
  name: string;
  otherBranch: { name: string; address: string; city: string; state: string; pincode: string; gstin: string };
  bank: { bankName: string; branch: string; accountNumber: string; ifscCode: string };
  parties: SampleParty[];
  /** Named by how its items differ. */
  attribute: string;
  groups: { name: string; code: string; hsn: string; taxPercentage: number; unit: string; items: SampleItem[] }[];
}

type SampleParty = [name: string, relation: string, owner: string, phone: string, balance: number, creditDays: number];

/** The name and its code are the value of the attribute that sets the item apart within its group. */
type SampleItem = [name: string, code: string, purchase: number, wholesale: number, retail: number, stock: number];

export const sampleCompanies: SampleCompany[] = [
  {
    name: 'Meera Textiles',
    otherBranch: {
      name: 'Mumbai Showroom',
      address: '21 Zaveri Bazaar, Kalbadevi',
      city: 'Mumbai',
      state: 'Maharashtra',
      pincode: '400002',
      gstin: '27AAZFM4821K1ZL',
    },
    bank: {
      bankName: 'Bank of Baroda',
      branch: 'Ring Road, Surat',
      accountNumber: '29850200001174',
      ifscCode: 'BARB0RINSUR',
    },
    parties: [
      ['Kaveri Silk House', 'customer', 'Lakshmi Narayanan', '9000010001', 18500, 30],
      ['Jai Ambe Garments', 'customer', 'Kiran Jadhav', '9000010002', 0, 15],
      ['Vraj Fabrics', 'vendor', 'Hetal Patel', '9000010003', 42000, 45],
      ['Navkar Roadways', 'transporter', 'Suresh Jain', '9000010004', 0, 0],
    ],
    attribute: 'Colour',
    groups: [
      {
        name: 'Cotton Saree',
        code: 'COT',
        hsn: '5208',
        taxPercentage: 5,
        unit: 'pcs',
        items: [
          ['Maroon', 'MRN', 420, 540, 799, 60],
          ['Peacock Blue', 'PBL', 420, 540, 799, 45],
          ['Mustard', 'MST', 435, 560, 825, 30],
        ],
      },
      {
        name: 'Silk Saree',
        code: 'SLK',
        hsn: '5007',
        taxPercentage: 5,
        unit: 'pcs',
        items: [
          ['Wine Red', 'WRD', 2150, 2750, 3990, 18],
          ['Bottle Green', 'BGR', 2150, 2750, 3990, 12],
        ],
      },
      {
        name: 'Suiting',
        code: 'SUI',
        hsn: '5515',
        taxPercentage: 5,
        unit: 'mtr',
        items: [
          ['Charcoal', 'CHR', 210, 275, 390, 240],
          ['Navy', 'NVY', 210, 275, 390, 180],
        ],
      },
    ],
  },
  {
    name: 'Basava Hardware',
    otherBranch: {
      name: 'Hyderabad Depot',
      address: '5 Balanagar Main Road',
      city: 'Hyderabad',
      state: 'Telangana',
      pincode: '500037',
      gstin: '36AAZFB7259Q1Z7',
    },
    bank: {
      bankName: 'Canara Bank',
      branch: 'Town Hall, Bengaluru',
      accountNumber: '0429201007316',
      ifscCode: 'CNRB0000429',
    },
    parties: [
      ['Ramesh Constructions', 'customer', 'Ramesh Gowda', '9000020001', 36400, 30],
      ['Sai Paints & Fittings', 'customer', 'Sai Kiran', '9000020002', 0, 15],
      ['Ganga Steel & Tools', 'vendor', 'Manjunath Shetty', '9000020003', 27500, 30],
      ['Pallava Pipes', 'vendor', 'Anitha Raj', '9000020004', 0, 45],
    ],
    attribute: 'Size',
    groups: [
      {
        name: 'Steel Hinge',
        code: 'HNG',
        hsn: '8302',
        taxPercentage: 18,
        unit: 'pcs',
        items: [
          ['3 inch', '3IN', 18, 24, 35, 800],
          ['4 inch', '4IN', 26, 34, 48, 650],
        ],
      },
      {
        name: 'PVC Pipe',
        code: 'PVC',
        hsn: '3917',
        taxPercentage: 18,
        unit: 'mtr',
        items: [
          ['1 inch', '1IN', 48, 62, 85, 400],
          ['2 inch', '2IN', 92, 118, 160, 260],
        ],
      },
      {
        name: 'Claw Hammer',
        code: 'HMR',
        hsn: '8205',
        taxPercentage: 18,
        unit: 'pcs',
        items: [
          ['250 g', '250', 145, 185, 260, 40],
          ['500 g', '500', 190, 240, 335, 35],
        ],
      },
    ],
  },
];
