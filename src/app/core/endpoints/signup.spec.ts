import { GENERIC_ERROR } from '../util-toasts';
import { describeArea } from '../testing/catalogue';
import { recorder } from '../testing/recorder';

const ABOUT = { cpf: '52998224725', birthday: new Date('1990-05-10T03:00:00Z'), onboardingVersion: 2 };
const COMPANY = { document: '11222333000181', businessName: 'Padaria Sol Ltda' };
const CONTACT = { omitMothersName: true, email: 'ana@example.com', cellphone: '11987654321' };
const ADDRESS = { zipCode: '01310100', number: '1000' };
const PASSWORD = { password: '135790', securityQuestion: 'Cor?', securityAnswer: 'azul' };
const PHOTOS = { frontDocumentPhoto: 'AA==', rearDocumentPhoto: 'AQ==', selfie: 'Ag==' };
const enveloped = (attributes: object) => ({ data: { type: 'UserSignup', attributes } });

describeArea('signup', {
  params: { userID: 'user-1' },
  requests: {
    CBOCode_GetOccupationsList: [undefined, 'GET signup/cbo-code/familia', undefined, 'none'],
    UserSignup_CheckSignupStage: [
      { document: '52998224725' },
      'GET signup/user-signup/stage/52998224725',
      undefined,
      'none',
    ],
    ZipCode_GetAddress: [{ zipcode: '01310-100' }, 'GET signup/zip-code/01310-100', undefined, 'none'],
    Company_GetName: [{ cnpj: '11222333000181' }, 'GET admin/pj/business-info/11222333000181', undefined, 'none'],
    CNPJ_GetInfo: [
      { userCNPJ: '11222333000181' },
      'GET signup/user-signup/verify-cnpj/11222333000181',
      undefined,
      'partner',
    ],
    UserSignup_AboutYou: [
      ABOUT,
      'POST signup/user-signup/about-you',
      enveloped({ cpf: '52998224725', birthday: 642308400, onboardingVersion: 1 }),
      'partner',
    ],
    UserSignup_Register: [COMPANY, 'POST admin/pj/register', COMPANY, 'partner'],
    UserSignup_ContactInfo: [CONTACT, 'PATCH signup/user-signup/user-1/contact-info', enveloped(CONTACT), 'partner'],
    UserSignup_MailingInfo: [ADDRESS, 'PATCH signup/user-signup/user-1/mailing-info', enveloped(ADDRESS), 'partner'],
    UserSignup_PasswordInfo: [
      PASSWORD,
      'PATCH signup/user-signup/user-1/password-info',
      enveloped(PASSWORD),
      'partner',
    ],
    UserSignup_DocumentImages: [PHOTOS, 'PATCH signup/user-signup/user-1/document-photos', PHOTOS, 'partner'],
    UserSignup_SeparatedDocumentImages: [
      { selfie: 'Ag==' },
      'PATCH signup/user-signup/customer/user-1/document-photos',
      { selfie: 'Ag==' },
      'partner',
    ],
    UserSignup_ValidateDocumentImages: [
      { localization: '-23.5,-46.6' },
      'PUT signup/user-signup/validate-documents/user-1',
      { localization: '-23.5,-46.6', onboardingVersion: 1 },
      'partner',
    ],
    UserSignup_ComplementaryInfo: [
      { incomeBracket: '', ocupation: '2124', affiliate: '' },
      'PATCH signup/user-signup/user-1/complementary-data',
      enveloped({ ocupation: '2124' }),
      'partner',
    ],
  },
  refusals: [
    ['ZipCode_GetAddress', 404, undefined, 'address_not_found', 'O CEP informado é inválido.'],
    ['Company_GetName', 404, undefined, 'company_not_found', 'O CNPJ informado é inválido.'],
    ['CNPJ_GetInfo', 404, undefined, 'cnpj_not_found', 'CNPJ não cadastrado.'],
    ['CNPJ_GetInfo', 412, undefined, 'cnpj_not_approved', 'CNPJ ainda não foi aprovado.'],
    ['UserSignup_AboutYou', 400, 'Invalid CPF', 'invalid_cpf', 'O número de CPF informado é inválido.'],
    ['UserSignup_AboutYou', 400, 'other', 'bad_request', 'Por favor, verifique os dados informados e tente novamente.'],
    [
      'UserSignup_AboutYou',
      409,
      undefined,
      'user_already_registered',
      'O número de CPF informado já está cadastrado em nosso sistema.',
    ],
    [
      'UserSignup_AboutYou',
      412,
      undefined,
      'user_under_legal_age',
      'É necessário ter 12 anos ou mais para criar uma conta.',
    ],
    [
      'UserSignup_Register',
      409,
      undefined,
      'user_already_registered',
      'O número de CNPJ informado já está cadastrado em nosso sistema.',
    ],
    ['UserSignup_ContactInfo', 404, undefined, 'user_not_found', GENERIC_ERROR],
    [
      'UserSignup_ContactInfo',
      409,
      undefined,
      'email_or_cellphone_already_registered',
      'O endereço de e-mail ou número de telefone informados já estão cadastrados no nosso sistema.',
    ],
    [
      'UserSignup_ContactInfo',
      412,
      undefined,
      'User_not_aproved_CNPJ',
      'Este CPF não foi previamente autorizado para realizar a adesão para este CNPJ.',
    ],
    [
      'UserSignup_PasswordInfo',
      412,
      undefined,
      'previous_steps_must_be_completed',
      'Houve um problema com as validações anteriores. Por favor, tente novamente ou reinicie o processo.',
    ],
    ['UserSignup_SeparatedDocumentImages', 404, undefined, 'user_not_found', GENERIC_ERROR],
    ['UserSignup_ValidateDocumentImages', 404, undefined, 'user_not_found', GENERIC_ERROR],
  ],
});

describe('signup responses', () => {
  const client = (data: string) => recorder({ status: 200, data }).apiCtrl;
  const params = { userID: 'user-1' };

  it('returns the stages of a signup', async () => {
    const attributtes = { completedUserSignupAboutYou: true, completedUserSignupDocuments: false };
    const api = client(JSON.stringify({ data: { attributtes } }));
    expect(await api.c('signup:UserSignup_CheckSignupStage', { document: '52998224725' })).toEqual({
      status: 'success',
      data: { attributtes },
    });
  });

  it('returns the occupations as a list', async () => {
    const list = [{ name: 'ENGENHEIROS', code: '2142' }];
    expect(await client(JSON.stringify(list)).c('signup:CBOCode_GetOccupationsList')).toEqual({
      status: 'success',
      list,
    });
  });

  it.each([
    ['', { status: 'success' }],
    ['{"status":"pending"}', { status: 'pending' }],
  ])('returns the status of a photo from the response %j', async (data, result) => {
    const photo = { selfie: 'Ag==' };
    expect(await client(data).c('signup:UserSignup_SeparatedDocumentImages', photo, { params })).toEqual(result);
  });

  it('checks documents with the onboarding version that the caller asks for', async () => {
    const { apiCtrl, sent } = recorder();
    const check = { localization: '0,0', onboardingVersion: 2 };
    await apiCtrl.c('signup:UserSignup_ValidateDocumentImages', check, { params });
    expect(sent[0].body).toEqual(check);
  });
});
