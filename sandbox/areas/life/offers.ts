import { toReais } from '../../ledger.ts';

/** Occupations by id. The insurer charges more for a dangerous one. */
export const OCCUPATIONS = new Map(
  [
    'Administrador',
    'Advogado',
    'Cozinheiro',
    'Enfermeiro',
    'Engenheiro',
    'Motorista de caminhão ou de ônibus',
    'Professor',
  ].map((description, index) => [2 * index + 2, description]),
);
const DANGEROUS = 12;
export const CATEGORIES = new Map(
  ['Aposentado', 'Assalariado', 'Autônomo', 'Empresário', 'Servidor público'].map((name, index) => [index + 1, name]),
);

interface Needs {
  benefitsRequired?: boolean;
  DPSRequired?: boolean;
}
interface Coverage extends Needs {
  title: string;
  description: string;
}
interface Addon {
  productId: number;
  /** Cents, for each thousand reais of income. */
  price: number;
  coverages: Coverage[];
}
interface Product extends Needs {
  title: string;
  productId: number;
  proposalModelCode: string;
  /** Cents, for each thousand reais of income. */
  price: number;
  coverages: Omit<Coverage, keyof Needs>[];
  addons?: Addon[];
}

/** One for each case: a product or its add-on requires beneficiaries, a health declaration, both, or neither. */
const PRODUCTS: Product[] = [
  {
    title: 'Acidentes Pessoais',
    productId: 1010,
    proposalModelCode: 'AP-1',
    price: 4_90,
    coverages: [
      { title: 'Despesas médicas por acidente', description: 'Reembolso de consultas, exames e cirurgias.' },
      {
        title: 'Invalidez por acidente',
        description:
          'Indenização paga a você se um acidente causar a perda definitiva, total ou parcial, da função de um membro ou órgão.',
      },
    ],
  },
  {
    title: 'Vida em Família',
    productId: 2010,
    proposalModelCode: 'VF-1',
    price: 9_90,
    benefitsRequired: true,
    coverages: [
      { title: 'Morte', description: 'Indenização paga a quem você indicar, por morte natural ou por acidente.' },
    ],
    addons: [
      {
        productId: 2011,
        price: 1_35,
        coverages: [
          { title: 'Assistência funeral', description: 'Organização e despesas do funeral, a qualquer hora.' },
          { title: 'Traslado', description: 'Transporte até a cidade de origem da família.' },
        ],
      },
    ],
  },
  {
    title: 'Doenças Graves',
    productId: 3010,
    proposalModelCode: 'DG-1',
    price: 14_50,
    DPSRequired: true,
    coverages: [{ title: 'Doenças graves', description: 'Indenização paga a você com o diagnóstico.' }],
  },
  {
    title: 'Proteção Completa para Você e para Quem Depende da Sua Renda',
    productId: 4010,
    proposalModelCode: 'PC-1',
    price: 11_20,
    coverages: [{ title: 'Invalidez por acidente', description: 'Indenização paga a você após um acidente.' }],
    addons: [
      {
        productId: 4011,
        price: 7_77,
        coverages: [
          {
            title: 'Morte',
            description: 'Indenização paga a quem você indicar.',
            benefitsRequired: true,
            DPSRequired: true,
          },
        ],
      },
      {
        productId: 4012,
        price: 2_10,
        coverages: [{ title: 'Diária por internação', description: 'Um valor por dia no hospital.' }],
      },
    ],
  },
];

/** The insurer's offers for an occupation and a monthly income in reais. There are none without an income. */
export function offersFor(occupationId: string, income: number) {
  const isDangerous = Number(occupationId) === DANGEROUS;
  const priceOf = (cents: number) => toReais(Math.round((cents * income * (isDangerous ? 1.5 : 1)) / 1000) + 9_90);
  return (income > 0 ? PRODUCTS : []).map(({ price, addons, coverages, ...offer }) => ({
    ...offer,
    serviceValue: priceOf(price),
    coverages: coverages.map((coverage, index) => ({ ...coverage, insuredAmount: (24 / (index + 1)) * income })),
    ...(addons && {
      addonAssistances: addons.map(({ price, ...addon }) => ({
        ...addon,
        proposalModelCode: offer.proposalModelCode,
        insuredAmount: 12 * income,
        serviceValue: priceOf(price),
      })),
    }),
  }));
}

const question = (description: string, ...details: string[]) => ({
  description,
  domains: details.length ? [{ questions: details.map((text) => ({ description: text })) }] : [],
});

/** Grouped as the insurer groups them. Two of the follow-up questions have the same text. */
const QUESTIONS = [
  [{ questions: [question('Você fuma?')] }],
  [
    {
      questions: [
        question(
          'Você fez alguma cirurgia nos últimos 5 anos?',
          'Qual? (ex.: apendicite, joelho)',
          'Quando?',
          'Em qual hospital?',
        ),
        question('Você usa algum medicamento todos os dias?', 'Qual?', 'Qual?'),
      ],
    },
  ],
];

/** The questions about a product, or undefined if the insurer does not know it. */
export const questionsOf = (proposalModelCode: string) =>
  PRODUCTS.some((product) => product.proposalModelCode === proposalModelCode) ? QUESTIONS : undefined;
export const STATEMENTS = QUESTIONS.flat().flatMap(({ questions }) => questions.map(({ description }) => description));
