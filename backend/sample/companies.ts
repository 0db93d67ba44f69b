/** A sample company. `reference/businesses.ts` must list it and its parties under the same names. */
export interface SampleCompany {
  name: string;
  otherBranch: { name: string; address: string; city: string; state: string; pincode: string; gstin: string };
  bank: { bankName: string; branch: string; accountNumber: string; ifscCode: string };
  /** A file of `drawings/`, without its extension. */
  logo: string;
  customers: Customer[];
  suppliers: Supplier[];
  transporter: Person;
  /** How the items of a group differ, such as "Colour". */
  attribute: string;
  groups: SampleGroup[];
  /** Labels for items. `groups` has the codes of the groups whose items get the label. */
  labels: { name: string; bgColor: string; groups: string }[];
}

interface Person {
  name: string;
  owner: string;
}

/** Buys from the groups in `buys` every `every` days, for about `spends` rupees, and pays `paysAfter` days later. */
export interface Customer extends Person {
  buys: string;
  every: number;
  spends: number;
  paysAfter: number;
  /** Rupees that the customer already owed when the company started to use Pavora. */
  owes?: number;
  /** Whether the company's second branch serves this customer. */
  isOfOtherBranch?: boolean;
  /** Discounts in percent, by the code of the item group. */
  terms?: Record<string, number>;
}

export interface Supplier extends Person {
  supplies: string;
  every: number;
  isPaidAfter: number;
  isOwed?: number;
}

export interface SampleGroup {
  name: string;
  code: string;
  hsn: string;
  taxPercentage: number;
  unit: string;
  /** The drawing that its items share, each in its own colour. */
  drawing: string;
  items: SampleItem[];
}

/** `name` and `code` are the item's value of the company's `attribute`, such as "Maroon" and "MRN". */
type SampleItem = [
  name: string,
  code: string,
  colour: string,
  purchase: number,
  wholesale: number,
  retail: number,
  stock: number,
];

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
    logo: 'logo-textiles',
    customers: [
      {
        name: 'Kaveri Silk House',
        owner: 'Lakshmi Narayanan',
        buys: 'SLK COT LEH',
        every: 11,
        spends: 62000,
        paysAfter: 32,
        owes: 18500,
        terms: { SLK: 4, COT: 2 },
      },
      {
        name: 'Jai Ambe Garments',
        owner: 'Kiran Jadhav',
        buys: 'KUR SHT SUI',
        every: 14,
        spends: 28000,
        paysAfter: 16,
        isOfOtherBranch: true,
      },
      {
        name: 'Shree Balaji Sarees',
        owner: 'Ramavtar Sharma',
        buys: 'COT SLK',
        every: 17,
        spends: 45000,
        paysAfter: 41,
      },
      { name: 'Anarkali Boutique', owner: 'Nusrat Khan', buys: 'KUR LEH BAN', every: 19, spends: 33000, paysAfter: 12 },
      { name: 'श्री गणेश वस्त्रालय', owner: 'महेश गुप्ता', buys: 'COT KUR SHT', every: 16, spends: 24000, paysAfter: 27 },
      {
        name: 'Radhika Ladies Wear Pvt Ltd',
        owner: 'Radhika Desai',
        buys: 'KUR BAN',
        every: 12,
        spends: 21000,
        paysAfter: 9,
      },
      {
        name: 'Bengal Handloom Emporium',
        owner: 'Sourav Ghosh',
        buys: 'COT SLK',
        every: 23,
        spends: 52000,
        paysAfter: 58,
      },
      { name: 'Malabar Textiles', owner: 'Anwar Basheer', buys: 'SHT SUI', every: 21, spends: 36000, paysAfter: 24 },
      {
        name: 'રાધે સાડી સેન્ટર',
        owner: 'જયેશ વાઘેલા',
        buys: 'COT BAN',
        every: 18,
        spends: 15000,
        paysAfter: 70,
        owes: 9200,
      },
      { name: 'Sona Fashion Point', owner: 'Sonal Patel', buys: 'KUR SHT BAN', every: 8, spends: 6500, paysAfter: 0 },
    ],
    suppliers: [
      {
        name: 'Vraj Fabrics',
        owner: 'Hetal Patel',
        supplies: 'COT SUI KUR',
        every: 24,
        isPaidAfter: 38,
        isOwed: 42000,
      },
      { name: 'Banaras Silk Weavers', owner: 'Imran Ansari', supplies: 'SLK LEH', every: 29, isPaidAfter: 30 },
      { name: 'Ludhiana Knitwears', owner: 'Harpreet Singh', supplies: 'SHT BAN', every: 37, isPaidAfter: 20 },
      { name: 'Erode Cotton Mills', owner: 'Selvi Murugesan', supplies: 'COT', every: 45, isPaidAfter: 45 },
    ],
    transporter: { name: 'Navkar Roadways', owner: 'Suresh Jain' },
    attribute: 'Colour',
    labels: [
      { name: 'Festive', bgColor: '#EB5757', groups: 'SLK LEH BAN' },
      { name: 'Fast selling', bgColor: '#27AE60', groups: 'KUR COT' },
      { name: 'New arrival', bgColor: '#2D9CDB', groups: 'LEH SHT' },
    ],
    groups: [
      {
        name: 'Cotton Saree',
        code: 'COT',
        hsn: '5208',
        taxPercentage: 5,
        unit: 'pcs',
        drawing: 'saree',
        items: [
          ['Maroon', 'MRN', '#7B1E34', 420, 540, 799, 120],
          ['Peacock Blue', 'PBL', '#0F6E84', 420, 540, 799, 95],
          ['Mustard', 'MST', '#D19A1B', 435, 560, 825, 80],
          ['Leaf Green', 'LGR', '#4F8A3C', 435, 560, 825, 60],
        ],
      },
      {
        name: 'Silk Saree',
        code: 'SLK',
        hsn: '5007',
        taxPercentage: 5,
        unit: 'pcs',
        drawing: 'saree',
        items: [
          ['Wine Red', 'WRD', '#5E1224', 2150, 2750, 3990, 36],
          ['Bottle Green', 'BGR', '#0B4F3A', 2150, 2750, 3990, 30],
          ['Royal Purple', 'RPL', '#5B2A86', 2280, 2890, 4190, 24],
        ],
      },
      {
        name: 'Kurti',
        code: 'KUR',
        hsn: '6211',
        taxPercentage: 5,
        unit: 'pcs',
        drawing: 'kurti',
        items: [
          ['Rani Pink', 'RNP', '#D81B72', 265, 345, 549, 140],
          ['Indigo', 'IND', '#2F3E9E', 265, 345, 549, 130],
          ['Off White', 'OFW', '#CDBF9C', 280, 365, 579, 90],
          ['Teal', 'TEL', '#0E8A82', 280, 365, 579, 110],
        ],
      },
      {
        name: 'Formal Shirt',
        code: 'SHT',
        hsn: '6205',
        taxPercentage: 5,
        unit: 'pcs',
        drawing: 'shirt',
        items: [
          ['Sky Blue', 'SKY', '#5AA9DE', 310, 405, 649, 150],
          ['Olive', 'OLV', '#6F7A36', 310, 405, 649, 120],
          ['Lilac', 'LIL', '#9C86CC', 325, 425, 679, 90],
        ],
      },
      {
        name: 'Bridal Lehenga',
        code: 'LEH',
        hsn: '6204',
        taxPercentage: 18,
        unit: 'pcs',
        drawing: 'lehenga',
        items: [
          ['Crimson', 'CRM', '#B3122A', 4650, 5900, 8990, 14],
          ['Rose Gold', 'RSG', '#C9827B', 5100, 6450, 9790, 10],
        ],
      },
      {
        name: 'Suiting',
        code: 'SUI',
        hsn: '5515',
        taxPercentage: 5,
        unit: 'mtr',
        drawing: 'fabric',
        items: [
          ['Charcoal', 'CHR', '#43474E', 210, 275, 390, 480],
          ['Navy', 'NVY', '#1F2F56', 210, 275, 390, 420],
        ],
      },
      {
        name: 'Bangle Set',
        code: 'BAN',
        hsn: '7117',
        taxPercentage: 3,
        unit: 'set',
        drawing: 'bangles',
        items: [
          ['Antique Gold', 'ANG', '#C08A2B', 88, 125, 220, 260],
          ['Ruby', 'RBY', '#B0163F', 96, 135, 240, 220],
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
    logo: 'logo-hardware',
    customers: [
      {
        name: 'Ramesh Constructions',
        owner: 'Ramesh Gowda',
        buys: 'PVC HNG TAP PNT',
        every: 9,
        spends: 38000,
        paysAfter: 35,
        owes: 36400,
        terms: { PVC: 5 },
      },
      {
        name: 'Sai Paints & Fittings',
        owner: 'Sai Kiran',
        buys: 'PNT TAP HMR',
        every: 13,
        spends: 24000,
        paysAfter: 18,
        isOfOtherBranch: true,
      },
      {
        name: 'Sri Lakshmi Hardware',
        owner: 'Nagaraj Urs',
        buys: 'HNG SCR HMR SPD',
        every: 15,
        spends: 18000,
        paysAfter: 28,
      },
      {
        name: 'Deccan Builders',
        owner: 'Venkat Reddy',
        buys: 'PVC PNT TAP',
        every: 20,
        spends: 56000,
        paysAfter: 62,
        isOfOtherBranch: true,
      },
      { name: 'Hubli Electricals', owner: 'Basavaraj Patil', buys: 'LED SCR', every: 16, spends: 14000, paysAfter: 14 },
      { name: 'முருகன் ஹார்டுவேர்', owner: 'செல்வம்', buys: 'HMR SCR HNG', every: 22, spends: 21000, paysAfter: 33 },
      { name: 'Green Valley Farms', owner: 'Shivanna', buys: 'SPD PVC', every: 10, spends: 4800, paysAfter: 0 },
    ],
    suppliers: [
      {
        name: 'Ganga Steel & Tools',
        owner: 'Manjunath Shetty',
        supplies: 'HNG SCR HMR SPD',
        every: 26,
        isPaidAfter: 30,
        isOwed: 27500,
      },
      { name: 'Pallava Pipes', owner: 'Anitha Raj', supplies: 'PVC', every: 31, isPaidAfter: 40 },
      { name: 'Rajkot Brass Works', owner: 'Bharat Pansuriya', supplies: 'TAP LED', every: 40, isPaidAfter: 21 },
      { name: 'Malabar Paints', owner: 'Deepa Nair', supplies: 'PNT', every: 34, isPaidAfter: 45 },
    ],
    transporter: { name: 'Navkar Roadways', owner: 'Suresh Jain' },
    attribute: 'Size',
    labels: [
      { name: 'Fast selling', bgColor: '#27AE60', groups: 'PVC HNG LED' },
      { name: 'Bulk rates', bgColor: '#F2994A', groups: 'SCR HNG PNT' },
    ],
    groups: [
      {
        name: 'Steel Hinge',
        code: 'HNG',
        hsn: '8302',
        taxPercentage: 18,
        unit: 'pcs',
        drawing: 'hinge',
        items: [
          ['3 inch', '3IN', '#8A97A3', 18, 24, 35, 1600],
          ['4 inch', '4IN', '#5F6E7B', 26, 34, 48, 1300],
        ],
      },
      {
        name: 'PVC Pipe',
        code: 'PVC',
        hsn: '3917',
        taxPercentage: 18,
        unit: 'mtr',
        drawing: 'pipe',
        items: [
          ['1 inch', '1IN', '#8FA3B8', 48, 62, 85, 900],
          ['2 inch', '2IN', '#5C7FA6', 92, 118, 160, 700],
        ],
      },
      {
        name: 'Claw Hammer',
        code: 'HMR',
        hsn: '8205',
        taxPercentage: 18,
        unit: 'pcs',
        drawing: 'hammer',
        items: [
          ['250 g', '250', '#C96F2D', 145, 185, 260, 90],
          ['500 g', '500', '#A33B20', 190, 240, 335, 80],
        ],
      },
      {
        name: 'Wall Paint',
        code: 'PNT',
        hsn: '3209',
        taxPercentage: 18,
        unit: 'can',
        drawing: 'paint',
        items: [
          ['Ivory 10 l', 'IV10', '#E3D3A4', 1480, 1850, 2350, 60],
          ['Terracotta 4 l', 'TC4', '#C4552D', 690, 870, 1120, 75],
        ],
      },
      {
        name: 'Brass Tap',
        code: 'TAP',
        hsn: '8481',
        taxPercentage: 18,
        unit: 'pcs',
        drawing: 'tap',
        items: [
          ['Short Body', 'SHB', '#C79A2E', 215, 280, 395, 160],
          ['Long Body', 'LNB', '#A57B1C', 268, 345, 480, 140],
        ],
      },
      {
        name: 'Wood Screw',
        code: 'SCR',
        hsn: '7318',
        taxPercentage: 18,
        unit: 'box',
        drawing: 'screw',
        items: [
          ['25 mm', '25', '#7C8894', 78, 99, 140, 320],
          ['50 mm', '50', '#56626E', 118, 149, 205, 260],
        ],
      },
      {
        name: 'LED Bulb',
        code: 'LED',
        hsn: '8539',
        taxPercentage: 18,
        unit: 'pcs',
        drawing: 'bulb',
        items: [
          ['9 W', '9W', '#F4C430', 58, 79, 120, 420],
          ['15 W', '15W', '#F49B30', 96, 128, 185, 300],
        ],
      },
      {
        name: 'Garden Spade',
        code: 'SPD',
        hsn: '8201',
        taxPercentage: 0,
        unit: 'pcs',
        drawing: 'spade',
        items: [
          ['Round', 'RND', '#3F7A4A', 165, 215, 299, 70],
          ['Square', 'SQR', '#2F5D8A', 172, 225, 315, 60],
        ],
      },
    ],
  },
];
