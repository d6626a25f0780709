import * as z from 'zod';
import { checkPassword } from '../../access.ts';
import { confirmCode, sendCode, spendCodes } from '../../codes.ts';
import { now, picture, sixDigits } from '../../fields.ts';
import type { On } from '../../operation.ts';
import { Refusal } from '../../refusal.ts';
import type { State } from '../../state.ts';
import { plain } from './recovery.ts';

/** How long the old question still applies: up to 48 business hours in real life, here just long enough to see it. */
const DELAY = 10_000;

const question = z.string().min(1).max(140);
const answer = z.string().regex(/^\p{L}{3,140}$/u);

/** Replaces the security question, for users who know the old answer and for those who have forgotten it. */
export function securityQuestion(on: On) {
  on('GET creditcard/password/securityquestions', {}, ({ user }) => ({
    questions: {
      secretQuestion: user.secretquestion ?? '',
      firstQuestion: 'Qual é a sua cidade',
      column: 'city',
    },
  }));

  on(
    'POST creditcard/password/answerquestions',
    {
      body: {
        answers: z.strictObject({ firstAnswer: z.string(), column: z.literal('city'), secretAnswer: z.string() }),
      },
    },
    ({ customer, user, body: { answers } }) => {
      const isRight =
        plain(answers.secretAnswer) === plain(user.securityAnswer) &&
        plain(answers.firstAnswer) === plain(customer.address.city);
      if (!isRight) throw new Refusal(401, 'Wrong answers');
      return {};
    },
  );

  on(
    'PATCH userdata/changeSecurityQuestion',
    { body: { securityQuestion: question, securityAnswer: answer, password: sixDigits, now } },
    ({ state, user, body }) => {
      checkPassword(state, user, body.password);
      Object.assign(user, { secretquestion: body.securityQuestion, securityAnswer: body.securityAnswer });
      return {};
    },
  );

  on('GET userdata/sendcode/:type', {}, ({ state, user, params }) => {
    const { type } = params;
    if (type !== 'email' && type !== 'sms') throw new Refusal(400, 'Unknown channel');
    sendCode(state, user, 'question', type);
    return {};
  });

  on('POST userdata/validatecode', { body: { userCode: z.string() } }, ({ state, user, body }) => {
    confirmCode(state, user, 'question', body.userCode);
    return {};
  });

  on(
    'POST userdata/request-security-question-change',
    {
      body: {
        localization: z.string().regex(/^-?\d+(\.\d+)?,-?\d+(\.\d+)?$/),
        selfie: picture,
        question,
        answer,
        password: sixDigits,
      },
    },
    ({ state, user, body }) => {
      checkPassword(state, user, body.password);
      const next = { secretquestion: body.question, securityAnswer: body.answer };
      // A user who repeats the request after a lost response has no codes left.
      if (user.nextQuestion?.secretquestion === body.question && user.nextQuestion.securityAnswer === body.answer)
        return {};
      spendCodes(user, 'question', ['email', 'sms']);
      user.nextQuestion = { ...next, from: state.now() + DELAY };
      state.log(`The new security question of ${user.name} applies in ${DELAY / 1000} seconds.`);
      return {};
    },
  );

  on('GET userdata/automated-recovery-release-time', {}, () => ({ value: 48 }));
}

export function settleQuestions({ customers, now }: State) {
  for (const user of customers.flatMap(({ users }) => users)) {
    if (!user.nextQuestion || user.nextQuestion.from > now()) continue;
    const { secretquestion, securityAnswer } = user.nextQuestion;
    Object.assign(user, { secretquestion, securityAnswer, nextQuestion: null });
  }
}
