interface DialogOptions {
  title: string;
  content: HTMLElement;
  /** The label of the button that confirms; without it, the customer can only cancel. */
  confirm?: string;
}

/** Opens a window over the whole app, for the camera or a photo. `answer` is false when the customer cancels. */
export function openDialog({ title, content, confirm }: DialogOptions) {
  const dialog = document.createElement('dialog');
  dialog.className = 'tool';
  dialog.setAttribute('aria-label', title);
  const heading = Object.assign(document.createElement('h2'), { textContent: title });
  const actions = Object.assign(document.createElement('div'), { className: 'actions' });
  const addButton = (label: string, className: string) => {
    const action = Object.assign(document.createElement('div'), { className });
    const button = Object.assign(document.createElement('button'), { type: 'button', textContent: label });
    action.append(button);
    actions.append(action);
    return button;
  };
  const yes = confirm ? addButton(confirm, 'action') : undefined;
  const no = addButton('Cancelar', 'action action-cancel');
  dialog.append(heading, content, actions);

  let leave: () => void;
  const answer = new Promise<boolean>((resolve) => {
    leave = () => resolve(false);
    no.onclick = dialog.oncancel = leave;
    if (yes) yes.onclick = () => resolve(true);
  });

  document.body.append(dialog);
  dialog.showModal();
  return {
    answer,
    yes,
    close() {
      // Returns the focus to the page; removing an open dialog would lose it.
      dialog.close();
      dialog.remove();
    },
  };
}
