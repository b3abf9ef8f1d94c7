/* Stands in for the chat widget of the customer service. */
(() => {
  const createElement = (tag, properties, ...children) => {
    const element = Object.assign(document.createElement(tag), properties);
    element.append(...children);
    return element;
  };
  const listeners = { onShowMessenger: [], onHideMessenger: [] };
  let settings = {};
  let messenger;

  const createMessage = (text, isMine) =>
    createElement('p', { className: isMine ? 'mine' : 'theirs', textContent: text });

  function createMessenger() {
    const messageList = createElement(
      'main',
      {},
      createMessage(`${settings.profile?.name || '고객'}님, 안녕하세요! 무엇을 도와드릴까요?`),
      createElement('a', {
        href: '/web/terms',
        target: '_blank',
        textContent: '서비스 이용약관 보기',
      }),
    );
    const field = createElement('input', { placeholder: '메시지를 입력해주세요' });
    field.setAttribute('aria-label', '메시지');
    const form = createElement(
      'form',
      {},
      field,
      createElement('button', { textContent: '보내기' }),
    );
    form.onsubmit = (event) => {
      event.preventDefault();
      if (!field.value.trim()) return;
      messageList.append(
        createMessage(field.value, true),
        createMessage('확인하고 곧 답변드릴게요.'),
      );
      field.value = '';
      messageList.scrollTop = messageList.scrollHeight;
    };
    const close = createElement('button', {
      textContent: '✕',
      onclick: () => commands.hideMessenger(),
    });
    close.setAttribute('aria-label', '채팅 닫기');
    const style = createElement('style', {
      textContent: `
        .messenger { position: fixed; inset: 0; display: flex; flex-direction: column; font: 15px/1.5 system-ui, sans-serif; color: #333; background: #fff; word-break: keep-all }
        .messenger a { color: inherit }
        .messenger form { display: flex; gap: 8px; align-items: center; padding: 8px 16px; border-top: 1px solid #eee }
        .messenger input { flex: 1; min-width: 0 }
        .messenger main { flex: 1; display: flex; flex-direction: column; align-items: flex-start; gap: 10px; padding: 16px; overflow: auto }
        .messenger p { max-width: 80%; margin: 0; padding: 10px 14px; border-radius: 16px; background: #f0f2f5 }
        .messenger .mine { align-self: flex-end; color: #fff; background: #4b52e0 }
        .messenger button, .messenger input { min-height: 44px; padding: 0 14px; font: inherit; border: 1px solid #ddd; border-radius: 10px; background: #fff }
        .messenger > button { position: absolute; top: 8px; right: 4px; border: 0; background: none }`,
    });
    // No title, because the app shows one above the widget.
    return createElement('div', { className: 'messenger' }, style, close, messageList, form);
  }

  const commands = {
    boot: (options) => {
      settings = options;
    },
    showMessenger: () => {
      messenger ??= createMessenger();
      document.body.append(messenger);
      for (const listener of listeners.onShowMessenger) listener();
    },
    hideMessenger: () => {
      messenger?.remove();
      for (const listener of listeners.onHideMessenger) listener();
    },
    onShowMessenger: (listener) => listeners.onShowMessenger.push(listener),
    onHideMessenger: (listener) => listeners.onHideMessenger.push(listener),
  };

  const { q: queuedCalls = [] } = window.ChannelIO ?? {};
  window.ChannelIO = (name, ...options) => commands[name]?.(...options);
  for (const request of queuedCalls) window.ChannelIO(...request);
})();
