/* Stands in for the postcode search, with a few addresses. The last three are islands with a shipping surcharge. */
(() => {
  // Each entry is a postcode and its address, in the order that show destructures them.
  const addresses = [
    ['04524', '서울 중구 세종대로 110'],
    ['06236', '서울 강남구 테헤란로 152'],
    ['04001', '서울 마포구 월드컵북로 21'],
    ['13529', '경기 성남시 분당구 판교역로 166'],
    ['21554', '인천 남동구 정각로 29'],
    ['35242', '대전 서구 둔산로 100'],
    ['41911', '대구 중구 공평로 88'],
    ['47545', '부산 연제구 중앙대로 1001'],
    ['61945', '광주 서구 내방로 111'],
    ['63122', '제주특별자치도 제주시 문연로 6'],
    ['40221', '경북 울릉군 울릉읍 도동2길 103'],
    ['23112', '인천 옹진군 백령면 백령로 831'],
  ];

  // Assigns DOM properties, not attributes, which is why aria-label is set separately with
  // setAttribute.
  const createElement = (tag, properties) => Object.assign(document.createElement(tag), properties);

  window.daum = {
    Postcode: class {
      constructor(options) {
        this.options = options;
      }

      embed(element) {
        const style = createElement('style', {
          textContent: `
            .postcode { height: 100%; overflow: auto; font: 16px/1.5 'Noto Sans KR', 'Noto Sans CJK KR', system-ui, sans-serif; color: #333 }
            .postcode input { box-sizing: border-box; width: calc(100% - 32px); height: 48px; margin: 16px; padding: 0 12px; font: inherit; border: 2px solid #333; border-radius: 4px }
            .postcode button { display: block; width: 100%; padding: 12px 16px; font: inherit; text-align: left; background: none; border: 0; border-top: 1px solid #eee }
            .postcode b { color: #fa4256 }
            .postcode p { margin: 16px; color: #6b6c6f }`,
        });
        const root = createElement('div', { className: 'postcode' });
        const field = createElement('input', { placeholder: '예) 세종대로 110, 제주' });
        field.setAttribute('aria-label', '주소 검색');
        const list = createElement('div');
        // Rebuilds the whole result list from the current field value.
        const show = () => {
          // Postcode and address are searched as one string, so 04 finds 04524 and 04001, and 제주
          // finds the address in Jeju. An empty field matches all entries, because every string
          // includes the empty string.
          const found = addresses.filter((address) =>
            address.join(' ').includes(field.value.trim()),
          );
          const rows = found.map(([zonecode, address]) => {
            const row = createElement('button', {
              type: 'button',
              // The arrow function keeps this bound to the Postcode instance, and oncomplete is
              // looked up only on the click.
              onclick: () => this.options.oncomplete({ zonecode, address }),
            });
            row.append(createElement('b', { textContent: zonecode }), ` ${address}`);
            return row;
          });
          const nothing = createElement('p', { textContent: '검색 결과가 없습니다.' });
          list.replaceChildren(...(rows.length ? rows : [nothing]));
        };
        field.oninput = show;
        // Fills the list before the user types; oninput alone would leave it empty at first.
        show();
        root.append(field, list);
        element.append(style, root);
      }
    },
  };
})();
