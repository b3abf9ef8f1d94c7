/* Stands in for the messenger in which the customer service answers. It says who it was told that the buyer is. */
(() => {
  const make = (tag, properties, ...children) => {
    const element = Object.assign(document.createElement(tag), properties);
    element.append(...children);
    return element;
  };
  const listeners = { onShowMessenger: [], onHideMessenger: [] };
  let settings = {};
  let messenger;

  const bubble = (text, isMine) =>
    make('p', { className: isMine ? 'mine' : 'theirs', textContent: text });

  function build() {
    const talk = make(
      'main',
      {},
      bubble(`${settings.profile?.name || '고객'}님, 안녕하세요! 무엇을 도와드릴까요?`),
      make('a', { href: '/web/terms', target: '_blank', textContent: '서비스 이용약관 보기' }),
    );
    const field = make('input', { placeholder: '메시지를 입력해주세요' });
    field.setAttribute('aria-label', '메시지');
    const form = make('form', {}, field, make('button', { textContent: '보내기' }));
    form.onsubmit = (event) => {
      event.preventDefault();
      if (!field.value.trim()) return;
      talk.append(bubble(field.value, true), bubble('확인하고 곧 답변드릴게요.'));
      field.value = '';
      talk.scrollTop = talk.scrollHeight;
    };
    const close = make('button', { textContent: '✕', onclick: () => commands.hideMessenger() });
    close.setAttribute('aria-label', '채팅 닫기');
    const style = make('style', {
      textContent: `
        .messenger { position: fixed; inset: 0; display: flex; flex-direction: column; font: 15px/1.5 system-ui, sans-serif; color: #333; background: #fff; word-break: keep-all }
        .messenger a { color: inherit }
        .messenger header, .messenger form { display: flex; gap: 8px; align-items: center; padding: 8px 16px; border: 0 solid #eee }
        .messenger header { border-bottom-width: 1px } .messenger b { flex: 1; font-size: 17px }
        .messenger form { border-top-width: 1px } .messenger input { flex: 1; min-width: 0 }
        .messenger main { flex: 1; display: flex; flex-direction: column; align-items: flex-start; gap: 10px; padding: 16px; overflow: auto }
        .messenger p { max-width: 80%; margin: 0; padding: 10px 14px; border-radius: 16px; background: #f0f2f5 }
        .messenger .mine { align-self: flex-end; color: #fff; background: #4b52e0 }
        .messenger button, .messenger input { min-height: 44px; padding: 0 14px; font: inherit; border: 1px solid #ddd; border-radius: 10px; background: #fff }
        .messenger header button { border: 0 }`,
    });
    const header = make('header', {}, make('b', { textContent: '채팅 상담' }), close);
    return make('div', { className: 'messenger' }, style, header, talk, form);
  }

  const commands = {
    boot: (given) => {
      settings = given;
    },
    showMessenger: () => {
      messenger ??= build();
      document.body.append(messenger);
      for (const hear of listeners.onShowMessenger) hear();
    },
    hideMessenger: () => {
      messenger?.remove();
      for (const hear of listeners.onHideMessenger) hear();
    },
    onShowMessenger: (hear) => listeners.onShowMessenger.push(hear),
    onHideMessenger: (hear) => listeners.onHideMessenger.push(hear),
  };

  const { q: waiting = [] } = window.ChannelIO ?? {};
  window.ChannelIO = (name, ...given) => commands[name]?.(...given);
  for (const call of waiting) window.ChannelIO(...call);
})();
