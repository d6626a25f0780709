import type { ApiCtrl } from '@core/api-ctrl';
import type { EnvCtrl } from '@core/env-ctrl';
import type { AlertOptions, UtilAlerts } from '@core/util-alerts';
import type { UtilToasts } from '@core/util-toasts';
import type { NavCtrl } from '@kit/nav-ctrl';
import type { SavedSignup, SignupDraft } from '@kit/session/signup-draft';
import { SignupResume } from './signup-resume';

const draft = { id: '1', info: { cpf: '11111100187', fullName: 'Ana Ribeiro Campos', cnpj: null } };

/** The toasts shown to an applicant who resumes the signup. */
async function toastsFor(draft: SignupDraft, stages: object | undefined, envAppCnpj = false) {
  const attributtes =
    stages && Object.fromEntries(Object.entries(stages).map(([key, done]) => [`completedUserSignup${key}`, done]));
  const toasts: string[] = [];
  const resume = new SignupResume(
    { c: async () => ({ status: 'success', data: { attributtes } }) } as unknown as ApiCtrl,
    { envAppCnpj } as EnvCtrl,
    { setRoot: async () => undefined } as unknown as NavCtrl,
    {} as SavedSignup,
    { create: ({ okButton }: AlertOptions) => okButton.action?.() } as unknown as UtilAlerts,
    { say: (_type: string, message: string) => toasts.push(message) } as unknown as UtilToasts,
  );
  await resume.offer(draft);
  return toasts;
}

describe('SignupResume', () => {
  it.each([
    [
      'the first unfinished one',
      false,
      { ContactInfo: true, MailingInfo: false, Password: false },
      'Informe o seu endereço',
    ],
    ['null means unfinished', false, { ContactInfo: null }, 'Informe os seus dados de contato'],
    ['stages missing from the response are skipped', false, { Documents: false }, 'Envie os seus documentos'],
    ['a person has always finished the first one', false, { AboutYou: false }, undefined],
    ['a company may still have to finish the first one', true, { AboutYou: false }, 'Informe os seus dados pessoais'],
    ['a response without stages is an error', false, undefined, 'Encontramos um erro no servidor.'],
  ])('finds the next stage of a signup: %s', async (_, envAppCnpj, stages, message) => {
    expect(await toastsFor(draft, stages, envAppCnpj)).toEqual(message ? [expect.stringContaining(message)] : []);
  });

  it('returns an applicant without an id to the first stage', async () => {
    const toasts = await toastsFor({ info: draft.info }, { AboutYou: true, ContactInfo: false }, true);
    expect(toasts).toEqual(['Informe os seus dados pessoais para continuar.']);
  });
});
