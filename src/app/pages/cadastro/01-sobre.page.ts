import { Component, ElementRef, Injector, type OnInit, afterNextRender, computed, input, signal } from '@angular/core';
import type { Dayjs } from 'dayjs';
import { ApiCtrl } from '@core/api-ctrl';
import { SILENT, isUnanswered } from '@core/api-types';
import type { AboutYouData } from '@core/endpoints/signup';
import type { PreRegistration } from '@core/endpoints/userdata';
import { EnvCtrl } from '@core/env-ctrl';
import { UtilAlerts } from '@core/util-alerts';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { dayjs } from '@kit/dates';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { SelectField } from '@kit/forms/select-field';
import { TextField } from '@kit/forms/text-field';
import { UtilForms } from '@kit/forms/util-forms';
import { NavCtrl } from '@kit/nav-ctrl';
import { SavedSignup, type SignupDraft } from '@kit/session/signup-draft';
import { InAppBrowser } from '@native/browser';
import { screens } from '@screens';
import { type Newcomer, SignupLookup } from './signup-lookup';
import { type SignupParams, SignupStep } from './signup-step';

const FORM = 'cadastro-01-sobre';
const MARITAL_STATUSES = [
  { value: 'single', label: 'Solteiro(a)' },
  { value: 'married', label: 'Casado(a)' },
  { value: 'widowed', label: 'Viúvo(a)' },
  { value: 'divorced', label: 'Divorciado(a)' },
];
const EDUCATION_LEVELS = [
  { value: 'elementary', label: 'Ensino fundamental' },
  { value: 'high', label: 'Ensino médio' },
  { value: 'bachelor', label: 'Ensino superior' },
  { value: 'graduate', label: 'Bacharelado' },
  { value: 'postgraduate', label: 'Pós-Graduado' },
  { value: 'master', label: 'Mestrado' },
  { value: 'doctorate', label: 'Doutorado' },
  { value: 'postdoc', label: 'Pós-doutorado' },
  { value: 'none', label: 'Nenhum' },
];
const CHILDREN = [
  { value: '0', label: 'Não' },
  ...['1', '2', '3', '4', '5'].map((count) => ({ value: count, label: count })),
  { value: '5+', label: 'Mais de 5 filhos' },
];

interface AboutYouForm extends Pick<AboutYouData, 'cpf' | 'fullName' | 'gender'> {
  birthday: Dayjs;
  /** Empty where nothing was chosen. */
  maritalStatus: string;
  educationLevel: string;
  children: string;
  isMilitaryNumber?: 'yes' | 'no';
  militaryNumber?: string;
  isPoliticallyExposed?: [boolean];
}

/** The first stage of a signup: personal data of the applicant, or of a company's main user. */
@Component({
  selector: 'page-cadastro-01-sobre',
  templateUrl: './01-sobre.page.html',
  imports: [PAGE_FRAME, FormStep, SelectField, SignupLookup, TextField],
})
export class Cadastro__01__SobrePage implements OnInit {
  /** Set in business editions only. */
  readonly navParams = input<
    SignupParams & { pj_data?: Partial<SignupDraft['info']>; preRegistration?: Partial<PreRegistration> }
  >();
  readonly pages = {
    login: screens.Login01LoginPage,
    'sobre-dependente': screens.Cadastro00SobreDependente01InicioPage,
  };
  readonly formKey = FORM;
  readonly maritalStatuses = MARITAL_STATUSES;
  readonly educationLevels = EDUCATION_LEVELS;
  readonly children = CHILDREN;
  readonly yesOrNo = [
    { value: 'yes', label: 'Sim' },
    { value: 'no', label: 'Não' },
  ] as const;
  readonly business: boolean;

  /** Prefills the form, which opens once this is set. In business editions it includes the company. */
  readonly applicant = signal<Partial<SignupDraft['info']> | undefined>(undefined);
  readonly isMilitary = signal<'yes' | 'no' | undefined>(undefined);
  readonly showMilitaryNumber = computed(() => this.envCtrl.activeFeatures.includes('corvento-military-number'));
  private preRegistration?: Partial<PreRegistration>;
  /** Looked up while the applicant types. */
  private ip?: Promise<string | null>;

  constructor(
    private readonly element: ElementRef<HTMLElement>,
    private readonly navCtrl: NavCtrl,
    private readonly apiCtrl: ApiCtrl,
    private readonly envCtrl: EnvCtrl,
    private readonly busy: Busy,
    private readonly injector: Injector,
    private readonly iab: InAppBrowser,
    private readonly savedSignup: SavedSignup,
    private readonly signupStep: SignupStep,
    private readonly utilAlerts: UtilAlerts,
    private readonly utilForms: UtilForms,
    private readonly utilToasts: UtilToasts,
  ) {
    this.business = envCtrl.envAppCnpj;
  }

  async ngOnInit() {
    this.ip = this.apiCtrl.getIp('v4').then((reply) => reply?.data.trim() || null);
    void this.setup__features();
    if (this.business) await this.setup__company();
  }

  private async setup__features() {
    const features = await this.apiCtrl.c('userdata:GetActiveFeaturesWithoutAuthorization', undefined, SILENT);
    if (features.status === 'success') this.envCtrl.activeFeatures = features.data;
    await this.setup__dependents();
  }

  /** Asks the server whether minors must name a responsible adult. False if there was no answer. */
  private async setup__dependents(): Promise<boolean> {
    const dependents = await this.apiCtrl.c('userdata:GetDependentsAvailability', undefined, SILENT);
    const others = this.envCtrl.activeFeatures.filter((feature) => feature !== 'dependents');
    this.envCtrl.activeFeatures = dependents.status === 'success' ? [...others, 'dependents'] : others;
    return dependents.status === 'success' || !isUnanswered(dependents);
  }

  /** Takes the company from the previous page or, in a resumed signup, from the draft on this phone. */
  private async setup__company() {
    const { pj_data, preRegistration } = this.navParams() ?? {};
    this.preRegistration = preRegistration;
    this.applicant.set(pj_data ?? (await this.savedSignup.get())?.info ?? {});
  }

  action__start({ document, preRegistration }: Newcomer) {
    this.preRegistration = preRegistration;
    this.applicant.set({ cpf: document, fullName: preRegistration?.fullname });
    // Moves the focus to the form: the lookup field disappears, and the phone's keyboard would close with it.
    afterNextRender(
      () => this.element.nativeElement.querySelector<HTMLElement>('[data-name=fullName] input')?.focus(),
      {
        injector: this.injector,
      },
    );
  }

  async action__handleSubmit(form: AboutYouForm) {
    const data = await this.busy.run(this, () => this.gather(form));
    if (!data) return;
    const age = dayjs().diff(data.birthday, 'year');
    if (!this.business && age >= 8 && age < 18) {
      // Asks again: the first answer may be missing, and without the adult a minor could never sign in.
      const isKnown = await this.busy.run(this, () => this.setup__dependents());
      if (!isKnown) return void this.utilToasts.create('serverError');
      if (this.envCtrl.activeFeatures.includes('dependents')) return this.offerDependency(data);
    }
    const { cnpj = null, socialName = null } = data;
    // With another CPF, the pre-registered address and phone are somebody else's. A company stays the same.
    const isSame = this.business || data.cpf === this.applicant()!.cpf;
    const preRegistration = isSame ? this.preRegistration : undefined;
    const refusal = await this.signupStep.begin(this, data, { cnpj, socialName }, preRegistration);
    // Marks the field as well: it is far above the button, and the toast disappears by itself.
    if (refusal?.errorType === 'user_already_registered' || refusal?.errorType === 'invalid_cpf') {
      this.utilForms.refuse(this.element.nativeElement, FORM, 'cpf', String(refusal.errorMessage));
    }
  }

  private async gather(form: AboutYouForm): Promise<AboutYouData> {
    const { isMilitaryNumber, militaryNumber = '', isPoliticallyExposed, birthday, ...rest } = form;
    const { cnpj, socialName } = this.applicant()!;
    return {
      ...rest,
      birthday: birthday.toDate(),
      militaryNumber: isMilitaryNumber === 'no' ? null : militaryNumber,
      maritalStatus: form.maritalStatus || 'single',
      educationLevel: form.educationLevel || 'none',
      children: form.children || '0',
      isPoliticallyExposed: isPoliticallyExposed?.[0] ?? false,
      ...(this.business && { cnpj: cnpj ?? undefined, socialName: socialName ?? undefined }),
      customerIp: await this.ip!,
    };
  }

  private offerDependency(aboutYouData: AboutYouData) {
    this.utilAlerts.create({
      message:
        '<b>Obtenha aprendizado de cidadania e desenvolvimento financeiro!</b></p><p>Verificamos que você possui entre ' +
        '8 e 17 anos. Por isso, é necessário que a sua conta esteja vinculada a de um responsável legal.</p><p>Deseja ' +
        'prosseguir com a abertura da sua carteira digital?',
      okButton: {
        label: 'Prosseguir',
        action: () => this.navCtrl.push(this.pages['sobre-dependente'], { aboutYouData }),
      },
      cancelButton: { label: 'Fazer em outro momento' },
    });
  }

  async action__readTerms() {
    await this.iab.create(this.envCtrl.links.terms);
  }

  async action__leave() {
    await this.navCtrl.setRoot(this.pages.login);
  }
}
