import { liveLookup } from './live-lookup';
import { settled } from './testing/forms-page';

function setup() {
  const field = document.createElement('input');
  document.body.replaceChildren(field);
  const answers: ((answer: string) => void)[] = [];
  const shown: string[] = [];
  const ask = (text: string) => (text.length < 3 ? undefined : new Promise<string>((answer) => answers.push(answer)));
  liveLookup(field, ask, (answer) => shown.push(answer));
  const type = (text: string) => {
    field.value = text;
    field.dispatchEvent(new Event('input'));
    field.dispatchEvent(new Event('input')); // as masks do
  };
  return { field, answers, shown, type };
}

describe('liveLookup', () => {
  it('shows only the response for the current text', async () => {
    const { answers, shown, type } = setup();
    for (const text of ['ab', 'abc', 'abcd']) type(text);
    expect(answers).toHaveLength(2);
    answers[1]('for abcd');
    answers[0]('for abc');
    await settled();
    expect(shown).toEqual(['for abcd']);

    type('abc');
    type('ab'); // no longer complete
    answers[2]('for abc');
    await settled();
    expect(shown).toEqual(['for abcd']);
  });

  it('looks up the same text again after a response, and shows nothing on a closed page', async () => {
    const { field, answers, shown, type } = setup();
    type('abc');
    answers[0]('no');
    await settled();
    type('abc');
    field.remove();
    answers[1]('yes');
    await settled();
    expect(shown).toEqual(['no']);
  });
});
