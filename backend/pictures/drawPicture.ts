import { icons } from '@iconify-json/fluent-emoji-flat';

export interface Palette {
  base: string;
  dark: string;
  light: string;
}

/** Mixes a color with black (negative amount) or white (positive amount). */
export function shade(color: string, amount: number) {
  const target = amount < 0 ? 0 : 255;
  const mixed = [1, 3, 5].map((index) => {
    const value = Number.parseInt(color.slice(index, index + 2), 16);
    return Math.round(value + (target - value) * Math.abs(amount))
      .toString(16)
      .padStart(2, '0');
  });
  return `#${mixed.join('')}`;
}

export const paletteOf = (base: string): Palette => ({
  base,
  dark: shade(base, -0.22),
  light: shade(base, 0.35),
});

export const isIllustration = (name: string) => Object.hasOwn(icons.icons, name);

function renderIcon(name: string, x: number, y: number, size: number, rotation = 0) {
  const half = size / 2;
  return `<g transform="translate(${x} ${y}) rotate(${rotation}) translate(${-half} ${-half}) scale(${size / 32})">${icons.icons[name]?.body}</g>`;
}

const renderShine = (path: string) => `<path d="${path}" fill="#fff" opacity=".28"/>`;
const renderLabel = (x: number, y: number, r: number, picture: string) =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="#fffdf8"/>${renderIcon(picture, x, y, r * 1.45)}`;

/** Packages are drawn in a square of 100 × 100, with their base at y = 92. */
const packages: Record<string, (paint: Palette, picture: string) => string> = {
  pouch: (c, picture) =>
    `<path d="M22 10h56l5 74q0 8-8 8H25q-8 0-8-8z" fill="${c.base}"/><path d="M22 10h56l.7 9H21.4z" fill="${c.dark}"/>
    ${renderShine('M28 22h7l-3 68h-7q-4 0-4-6z')}${renderLabel(50, 55, 22, picture)}<path d="M36 84h28" stroke="${c.light}" stroke-width="3" stroke-linecap="round"/>`,
  sack: (c, picture) =>
    `<path d="M24 22q26-8 52 0 8 34 4 64-1 6-7 6H27q-6 0-7-6-4-30 4-64z" fill="${c.base}"/><path d="M28 9q22 7 44 0l-3 14q-19-6-38 0z" fill="${c.light}"/><path d="M29 20q21-6 42 0v5q-21-6-42 0z" fill="${c.dark}"/>
    ${renderShine('M28 30q-4 30-1 58h5q-2-30 2-59z')}${renderLabel(50, 56, 21, picture)}`,
  box: (c, picture) =>
    `<path d="M14 26h56v66H14z" fill="${c.base}"/><path d="M70 26l16-9v64l-16 11z" fill="${c.dark}"/><path d="M14 26l17-9h55l-16 9z" fill="${c.light}"/>
    ${renderLabel(42, 58, 21, picture)}<path d="M24 85h36" stroke="${c.light}" stroke-width="3" stroke-linecap="round"/>`,
  bottle: (c, picture) =>
    `<rect x="40" y="7" width="20" height="13" rx="3" fill="${c.dark}"/><path d="M42 20h16v8q14 5 14 18v38q0 8-8 8H36q-8 0-8-8V46q0-13 14-18z" fill="${c.base}"/>
    ${renderShine('M34 42q0-7 6-9v57h-3q-3 0-3-6z')}${renderLabel(50, 62, 17, picture)}`,
  pump: (c, picture) =>
    `<path d="M46 14h8v12h-8z" fill="${c.dark}"/><path d="M34 7h24q4 0 4 4v4H34q-5 0-5-4t5-4z" fill="${c.dark}"/><rect x="39" y="24" width="22" height="9" rx="2" fill="${c.light}"/><rect x="27" y="33" width="46" height="59" rx="9" fill="${c.base}"/>
    ${renderShine('M33 42q0-4 5-4v49q-5 0-5-5z')}${renderLabel(50, 62, 17, picture)}`,
  jar: (c, picture) =>
    `<rect x="20" y="30" width="60" height="17" rx="5" fill="${c.dark}"/><path d="M22 47h56v33q0 12-12 12H34q-12 0-12-12z" fill="${c.base}"/>
    ${renderShine('M28 50h6v38q-6-2-6-9z')}${renderLabel(50, 68, 16, picture)}`,
  glassjar: (c, picture) =>
    `<rect x="26" y="16" width="48" height="13" rx="4" fill="${c.dark}"/><path d="M28 29h44q8 4 8 13v40q0 10-10 10H30q-10 0-10-10V42q0-9 8-13z" fill="#eef6f7"/><path d="M24 46h52v35q0 7-7 7H31q-7 0-7-7z" fill="${c.base}" opacity=".85"/>${renderLabel(50, 65, 17, picture)}`,
  tube: (c, picture) =>
    `<path d="M28 8h44l-6 66H34z" fill="${c.base}"/><path d="M28 8h44l-.8 8H28.8z" fill="${c.light}"/><rect x="35" y="74" width="30" height="18" rx="3" fill="${c.dark}"/>
    ${renderShine('M33 18h6l3 54h-5z')}${renderLabel(50, 42, 14, picture)}`,
  can: (c, picture) =>
    `<rect x="24" y="24" width="52" height="64" fill="${c.base}"/><ellipse cx="50" cy="87" rx="26" ry="5" fill="${c.dark}"/><ellipse cx="50" cy="24" rx="26" ry="7" fill="#dfe3e8"/><ellipse cx="50" cy="24" rx="20" ry="4.5" fill="#c3cad3"/>
    ${renderShine('M29 32h6v54h-6z')}${renderLabel(50, 57, 18, picture)}`,
  milk: (c, picture) =>
    `<path d="M30 6h40v10H30z" fill="${c.dark}"/><path d="M30 16h40l8 16v56q0 4-4 4H26q-4 0-4-4V32z" fill="#fbfbf7"/><path d="M22 32h56v18H22z" fill="${c.base}"/><path d="M30 16h40l8 16H22z" fill="${c.light}"/>${renderIcon(picture, 50, 69, 32)}`,
  crate: (_c, picture) =>
    `${renderIcon(picture, 30, 40, 36, -12)}${renderIcon(picture, 70, 40, 36, 14)}${renderIcon(picture, 50, 33, 38, 3)}${renderIcon(picture, 22, 54, 30, -8)}${renderIcon(picture, 78, 54, 30, 9)}${renderIcon(picture, 50, 54, 34, -5)}
    <path d="M4 58h92l-6 34H10z" fill="#d9a873"/><path d="M4 58h92l-1.2 8H5.2z" fill="#c28f5b"/><path d="M38 74h24" stroke="#b17f4c" stroke-width="6" stroke-linecap="round"/>`,
  basket: (_c, picture) =>
    `${renderIcon(picture, 32, 48, 38, -14)}${renderIcon(picture, 68, 48, 38, 12)}${renderIcon(picture, 50, 40, 40, 2)}<path d="M8 60q42 12 84 0l-8 26q-34 12-68 0z" fill="#e2b77d"/><path d="M14 70q36 10 72 0M17 79q33 10 66 0" stroke="#c69657" stroke-width="2.5" fill="none"/>`,
  tray: (_c, picture) =>
    `<path d="M6 54h88l-7 36q0 2-4 2H17q-4 0-4-2z" fill="#3c4148"/><path d="M4 50h92v8H4z" fill="#555c65"/>${renderIcon(picture, 30, 44, 42, -10)}${renderIcon(picture, 70, 44, 42, 10)}${renderIcon(picture, 50, 40, 44)}`,
  plate: (_c, picture) =>
    `<ellipse cx="50" cy="76" rx="47" ry="16" fill="#e8ebee"/><ellipse cx="50" cy="73" rx="47" ry="16" fill="#fff"/><ellipse cx="50" cy="73" rx="33" ry="10" fill="#f0f2f4"/>${renderIcon(picture, 50, 46, 66)}`,
  pack: (c, picture) =>
    `<path d="M10 30q0-8 8-8h64q8 0 8 8v54q0 8-8 8H18q-8 0-8-8z" fill="${c.base}"/><path d="M36 22q14-16 28 0" stroke="${c.dark}" stroke-width="5" fill="none"/>
    ${renderShine('M16 34q0-6 6-6h10L20 88q-4-1-4-6z')}${renderLabel(50, 57, 23, picture)}`,
  multi: (c, picture) =>
    [12, 38, 64]
      .map(
        (x) =>
          `<path d="M${x} 34h24l2 50q0 8-7 8H${x + 5}q-7 0-7-8z" fill="${c.base}"/><path d="M${x} 34h24v7H${x}z" fill="${c.dark}"/>${renderLabel(x + 12, 64, 11, picture)}`,
      )
      .join(''),
};

/** Drawings of products. A drawing takes precedence over an icon with the same name. */
const goods: Record<string, (paint: Palette) => string> = {
  pan: (c) =>
    `<path d="M74 52l24-12q4-1 4 3t-4 5L76 60z" fill="#3a3d42"/><ellipse cx="44" cy="62" rx="42" ry="24" fill="${c.dark}"/><ellipse cx="44" cy="56" rx="42" ry="22" fill="${c.base}"/><ellipse cx="44" cy="57" rx="34" ry="16" fill="#4a4e55"/><path d="M18 55q8-10 24-11" stroke="#fff" stroke-width="3" opacity=".35" fill="none" stroke-linecap="round"/>`,
  pot: (c) =>
    `<rect x="2" y="48" width="14" height="7" rx="3" fill="${c.dark}"/><rect x="84" y="48" width="14" height="7" rx="3" fill="${c.dark}"/><path d="M12 40h76v40q0 12-12 12H24q-12 0-12-12z" fill="${c.base}"/><path d="M9 34h82v7H9z" fill="${c.light}"/><path d="M14 34q6-16 36-16t36 16z" fill="${c.dark}"/><circle cx="50" cy="15" r="5" fill="#3a3d42"/>${renderShine('M20 46h7v40q-7-1-7-9z')}`,
  tumbler: (c) =>
    `<rect x="28" y="6" width="44" height="12" rx="4" fill="${c.dark}"/><path d="M26 18h48l-6 68q-1 6-6 6H38q-5 0-6-6z" fill="${c.base}"/><path d="M27.500 36h45l-1 12h-43z" fill="${c.light}"/>${renderShine('M34 20h7l3 70h-5z')}`,
  mug: (c) =>
    `<path d="M72 44h10q12 0 12 13t-12 13H72" stroke="${c.dark}" stroke-width="7" fill="none"/><path d="M16 30h58v48q0 14-14 14H30q-14 0-14-14z" fill="${c.base}"/><ellipse cx="45" cy="30" rx="29" ry="7" fill="${c.light}"/><ellipse cx="45" cy="31" rx="23" ry="4.500" fill="#6b4632"/>${renderShine('M23 42h7v44q-7-3-7-10z')}`,
  plates: (c) =>
    `${[84, 76, 68, 60].map((y, index) => `<ellipse cx="50" cy="${y}" rx="46" ry="11" fill="${index % 2 ? '#fff' : c.light}"/>`).join('')}<ellipse cx="50" cy="58" rx="46" ry="12" fill="#fff"/><ellipse cx="50" cy="58" rx="38" ry="9" fill="none" stroke="${c.base}" stroke-width="2.500"/><ellipse cx="50" cy="44" rx="26" ry="7" fill="${c.light}"/><path d="M24 42q2 18 26 18t26-18z" fill="${c.base}"/><ellipse cx="50" cy="42" rx="26" ry="7" fill="#fff"/>`,
  containers: (c) =>
    `${[
      [12, 62, 76, 30],
      [18, 36, 64, 24],
      [26, 14, 48, 20],
    ]
      .map(
        ([x, y, w, h]) =>
          `<rect x="${x}" y="${y}" width="${w}" height="${h}" rx="5" fill="#dff0f4"/><rect x="${x! + 4}" y="${y! + 9}" width="${w! - 8}" height="${h! - 13}" rx="3" fill="#fff" opacity=".7"/><rect x="${x! - 3}" y="${y! - 1}" width="${w! + 6}" height="7" rx="3" fill="${c.base}"/>`,
      )
      .join('')}`,
  board: (c) =>
    `<path d="M16 18h68q6 0 6 6v60q0 8-8 8H18q-8 0-8-8V24q0-6 6-6z" fill="${c.base}"/><path d="M16 40h68M16 58h68M16 76h68" stroke="${c.dark}" stroke-width="1.600" opacity=".6"/><circle cx="78" cy="28" r="4" fill="${c.dark}"/>${renderIcon('kitchen-knife', 46, 54, 50)}`,
  utensils: (c) =>
    `<path d="M24 46h52l-5 42q-1 4-5 4H34q-4 0-5-4z" fill="${c.base}"/>${renderShine('M32 50h6l2 40h-4z')}<g stroke-linecap="round" stroke-width="5" fill="none"><path d="M38 46L32 16" stroke="#a5744a"/><path d="M50 46V18" stroke="#c38b5c"/><path d="M62 46l7-26" stroke="#a5744a"/></g><ellipse cx="31" cy="13" rx="7" ry="10" fill="#a5744a"/><rect x="43" y="4" width="14" height="20" rx="4" fill="#c38b5c"/><path d="M64 4l14 4-4 18-12-4z" fill="#a5744a"/><path d="M24 46h52v6H24z" fill="${c.dark}"/>`,
  kettle: (c) =>
    `<path d="M74 34h10q10 2 10 16v28" stroke="#3a3d42" stroke-width="7" fill="none" stroke-linecap="round"/><path d="M26 28h46l8 50q1 8-7 8H25q-8 0-7-8z" fill="${c.base}"/><path d="M27 36L10 30l14 22z" fill="${c.dark}"/><path d="M30 20h38q4 0 4 8H26q0-8 4-8z" fill="${c.dark}"/><circle cx="49" cy="16" r="5" fill="#3a3d42"/><rect x="14" y="86" width="70" height="6" rx="3" fill="#3a3d42"/>${renderShine('M32 34h7l-5 48h-7z')}`,
  airfryer: (c) =>
    `<path d="M18 30q0-20 32-20t32 20v52q0 10-10 10H28q-10 0-10-10z" fill="${c.base}"/><path d="M18 48h64v30H18z" fill="${c.dark}"/><rect x="38" y="54" width="24" height="16" rx="7" fill="#f4f4f4"/><rect x="34" y="22" width="32" height="14" rx="5" fill="#2f3237"/><path d="M40 29h8M53 29h7" stroke="#7fe3c4" stroke-width="3" stroke-linecap="round"/>${renderShine('M24 32q0-10 10-14l-3 28h-7z')}`,
  ricecooker: (c) =>
    `<path d="M10 44q0-28 40-28t40 28v34q0 14-14 14H24q-14 0-14-14z" fill="${c.base}"/><path d="M10 44h80v5H10z" fill="${c.dark}"/><path d="M30 18q20-14 40 0" stroke="#55595f" stroke-width="5" fill="none"/><rect x="33" y="56" width="34" height="20" rx="6" fill="#2f3237"/><circle cx="42" cy="66" r="4" fill="#ff9d66"/><path d="M51 66h10" stroke="#fff" stroke-width="3" stroke-linecap="round"/>${renderShine('M18 42q2-14 16-19l-6 20z')}`,
  blender: (c) =>
    `<rect x="34" y="4" width="32" height="8" rx="3" fill="#3a3d42"/><path d="M26 12h48l-6 46H32z" fill="#e3f1f4"/><path d="M29 30h42l-3 28H32z" fill="#ff9aa5"/><path d="M72 18h10q6 0 5 7l-3 18q-1 6-7 6h-7" stroke="#3a3d42" stroke-width="5" fill="none"/><path d="M30 58h40l8 28q1 6-5 6H27q-6 0-5-6z" fill="${c.base}"/><circle cx="50" cy="76" r="8" fill="#fff"/><path d="M50 76v-6" stroke="${c.dark}" stroke-width="3"/>`,
  toaster: (c) =>
    `<path d="M28 18h18v22H28zM54 14h18v26H54z" fill="#e6b56f"/><path d="M10 46q0-12 12-12h56q12 0 12 12v36q0 8-8 8H18q-8 0-8-8z" fill="${c.base}"/><path d="M22 37h56" stroke="#3a3d42" stroke-width="5" stroke-linecap="round"/><rect x="90" y="48" width="7" height="16" rx="3" fill="#3a3d42"/><circle cx="74" cy="74" r="7" fill="#fff"/>${renderShine('M18 48q0-6 6-6h6l-8 42q-4 0-4-5z')}`,
  coffeemaker: (c) =>
    `<path d="M16 10h66q6 0 6 6v14H16z" fill="${c.dark}"/><path d="M62 30h26v54q0 8-8 8H62z" fill="${c.base}"/><path d="M12 84h62v8H12z" fill="${c.dark}"/><path d="M22 46h34l-3 38H25z" fill="#e3f1f4"/><path d="M23.500 62h31l-2 22H25z" fill="#5a3a2a"/><path d="M30 30h18l-3 8H33z" fill="#3a3d42"/><circle cx="75" cy="46" r="5" fill="#fff"/>`,
  fan: (c) =>
    `<path d="M46 60h8v26h-8z" fill="#9aa3ad"/><ellipse cx="50" cy="88" rx="24" ry="5" fill="${c.dark}"/><circle cx="50" cy="38" r="34" fill="#fff" stroke="${c.base}" stroke-width="4"/><g fill="${c.light}"><ellipse cx="50" cy="21" rx="9" ry="15"/><ellipse cx="50" cy="21" rx="9" ry="15" transform="rotate(120 50 38)"/><ellipse cx="50" cy="21" rx="9" ry="15" transform="rotate(240 50 38)"/></g><circle cx="50" cy="38" r="24" fill="none" stroke="${c.base}" stroke-width="1.200" opacity=".6"/><circle cx="50" cy="38" r="7" fill="${c.dark}"/>`,
  humidifier: (c) =>
    `<path d="M42 18q-8-6 0-14M54 18q-8-6 0-14" stroke="#b9d8ec" stroke-width="4" fill="none" stroke-linecap="round"/><path d="M26 48q0-26 24-26t24 26v32q0 12-12 12H38q-12 0-12-12z" fill="${c.light}"/><path d="M26 62h48v18q0 12-12 12H38q-12 0-12-12z" fill="${c.base}"/><circle cx="50" cy="77" r="5" fill="#fff"/>${renderShine('M33 46q0-12 8-16v28h-8z')}`,
  heater: (c) =>
    `<rect x="16" y="12" width="68" height="72" rx="9" fill="${c.base}"/><rect x="24" y="22" width="52" height="42" rx="4" fill="#3b2a28"/><path d="M29 32h42M29 43h42M29 54h42" stroke="#ff8a4c" stroke-width="5" stroke-linecap="round"/><circle cx="38" cy="74" r="4" fill="#fff"/><circle cx="52" cy="74" r="4" fill="#fff"/><path d="M22 84h14v8H22zM64 84h14v8H64z" fill="${c.dark}"/>`,
  vacuum: (c) =>
    `<path d="M78 8L46 78" stroke="#9aa3ad" stroke-width="6" stroke-linecap="round"/><path d="M66 10h18q6 0 6 6l-3 18q-1 5-6 5H66q-6 0-6-6V16q0-6 6-6z" fill="${c.base}"/><circle cx="73" cy="24" r="7" fill="${c.light}"/><path d="M22 78h44l4 12q0 2-3 2H16q-4 0-3-4z" fill="${c.dark}"/>`,
  robot: (c) =>
    `<ellipse cx="50" cy="70" rx="46" ry="22" fill="${c.dark}"/><ellipse cx="50" cy="62" rx="46" ry="22" fill="${c.base}"/><ellipse cx="50" cy="60" rx="34" ry="15" fill="${c.light}"/><ellipse cx="50" cy="58" rx="12" ry="6" fill="#3a3d42"/><circle cx="50" cy="56" r="2" fill="#7fe3c4"/>`,
  dryer: (c) =>
    `<path d="M52 50h18l-6 38q-1 4-5 4h-8q-5 0-4-5z" fill="${c.dark}"/><path d="M14 24h46q28 0 28 17T60 58H14z" fill="${c.base}"/><path d="M4 28h11v26H4z" fill="#3a3d42"/><circle cx="66" cy="41" r="10" fill="${c.light}"/>${renderShine('M18 28h40q10 0 16 4H18z')}`,
  iron: (c) =>
    `<path d="M8 78q4-34 44-36l34-2 6 38z" fill="${c.base}"/><path d="M6 78h88v8q0 6-6 6H10q-6 0-4-8z" fill="#c3cad3"/><path d="M34 42q2-22 26-22h20q8 0 8 8l-2 14" stroke="#3a3d42" stroke-width="8" fill="none"/><circle cx="62" cy="60" r="7" fill="#fff"/>`,
  speaker: (c) =>
    `<rect x="20" y="10" width="60" height="82" rx="12" fill="${c.base}"/><circle cx="50" cy="32" r="11" fill="${c.dark}"/><circle cx="50" cy="32" r="4" fill="${c.light}"/><circle cx="50" cy="65" r="19" fill="${c.dark}"/><circle cx="50" cy="65" r="11" fill="${c.light}"/><circle cx="50" cy="65" r="5" fill="${c.dark}"/>`,
  earbuds: (c) =>
    `<rect x="14" y="42" width="72" height="50" rx="20" fill="${c.base}"/><path d="M14 62h72" stroke="${c.dark}" stroke-width="2"/><path d="M30 12q11 0 11 11 0 6-5 8v22h-8V30q-8-2-8-9 0-9 10-9zM70 12q-11 0-11 11 0 6 5 8v22h8V30q8-2 8-9 0-9-10-9z" fill="#fff" stroke="#d5dae0" stroke-width="1.500"/><circle cx="50" cy="74" r="3" fill="#7fe3c4"/>`,
  charger: (c) =>
    `<path d="M52 62q-2 26 20 26t20-24V44" stroke="${c.dark}" stroke-width="5" fill="none" stroke-linecap="round"/><rect x="84" y="28" width="16" height="18" rx="4" fill="#3a3d42"/><rect x="10" y="22" width="54" height="44" rx="10" fill="${c.base}"/><path d="M24 8h6v14h-6zM44 8h6v14h-6z" fill="#b7bec7"/><path d="M39 30l-9 16h8l-3 13 12-18h-8l3-11z" fill="#fff"/>`,
  powerbank: (c) =>
    `<rect x="24" y="8" width="52" height="84" rx="10" fill="${c.base}"/><g fill="#fff"><circle cx="40" cy="22" r="2.500"/><circle cx="48" cy="22" r="2.500"/><circle cx="56" cy="22" r="2.500"/><circle cx="64" cy="22" r="2.500" opacity=".4"/></g><path d="M53 36L38 60h11l-4 18 17-26H51l5-16z" fill="${c.light}"/>${renderShine('M29 18q0-5 5-5v74q-5 0-5-5z')}`,
  phonecase: (c) =>
    `<rect x="26" y="6" width="48" height="86" rx="11" fill="${c.base}"/><rect x="31" y="12" width="22" height="24" rx="7" fill="${c.dark}"/><circle cx="38" cy="19" r="4" fill="#2f3237"/><circle cx="46" cy="28" r="4" fill="#2f3237"/><circle cx="50" cy="64" r="13" fill="${c.light}"/><path d="M50 57l2.300 4.700 5.200.7-3.800 3.600.9 5.100-4.600-2.400-4.600 2.400.9-5.100-3.800-3.600 5.200-.7z" fill="#fff"/>`,
  tv: (c) =>
    `<rect x="3" y="16" width="94" height="60" rx="4" fill="#2b2e33"/><rect x="7" y="20" width="86" height="52" rx="2" fill="${c.base}"/><path d="M7 60q24-20 44-6t42-14v30q0 2-2 2H9q-2 0-2-2z" fill="${c.light}"/><circle cx="72" cy="34" r="7" fill="#fff" opacity=".85"/><path d="M30 92l6-16h4l-4 16zM70 92l-6-16h-4l4 16z" fill="#55595f"/>`,
  pillow: (c) =>
    `<path d="M10 40q40-14 80 0 8 20 0 42-40 14-80 0-8-22 0-42z" fill="${c.dark}"/><path d="M10 34q40-14 80 0 8 20 0 40-40 14-80 0-8-20 0-40z" fill="${c.base}"/><path d="M18 42q30-9 62-2M20 66q30 8 60 1" stroke="${c.light}" stroke-width="3" fill="none" stroke-linecap="round"/>`,
  blanket: (c) =>
    `${[70, 52, 34].map((y, index) => `<rect x="${8 + index * 2}" y="${y}" width="${84 - index * 4}" height="22" rx="11" fill="${index === 1 ? c.light : c.base}"/><path d="M${20 + index * 2} ${y + 11}h${60 - index * 4}" stroke="${c.dark}" stroke-width="1.800" opacity=".5"/>`).join('')}<path d="M40 30h20v64H40z" fill="#fff" opacity=".55"/>`,
  towels: (c) =>
    `${[74, 56, 38, 20]
      .map((y, index) => {
        const fill = [c.base, '#fffdf8', c.light, c.dark][index];
        return `<rect x="12" y="${y}" width="76" height="17" rx="8" fill="${fill}"/><path d="M74 ${y}v17" stroke="#fff" stroke-width="3" opacity=".7"/>`;
      })
      .join('')}`,
  rug: (c) =>
    `<path d="M14 30h72l12 54H2z" fill="${c.base}"/><path d="M20 38h60l8 38H12z" fill="none" stroke="${c.light}" stroke-width="3"/><path d="M50 44l16 13-16 13-16-13z" fill="${c.light}"/><path d="M2 84h96" stroke="${c.dark}" stroke-width="5" stroke-dasharray="2 2.500"/>`,
  mattress: (c) =>
    `<path d="M6 50l24-20h64L82 50z" fill="#fff"/><path d="M6 50h76v26q0 4-4 4H10q-4 0-4-4z" fill="${c.light}"/><path d="M82 50l12-20v24L82 78z" fill="${c.base}"/><path d="M6 62h76l12-20" stroke="${c.base}" stroke-width="3" fill="none"/><path d="M24 46l18-13M44 46l18-13M64 46l16-13" stroke="#dfe5ea" stroke-width="2"/>`,
  sofa: (c) =>
    `<path d="M16 36q0-14 14-14h40q14 0 14 14v24H16z" fill="${c.dark}"/><rect x="22" y="52" width="28" height="18" rx="5" fill="${c.light}"/><rect x="50" y="52" width="28" height="18" rx="5" fill="${c.light}"/><path d="M4 52q0-8 8-8t8 8v18h60V52q0-8 8-8t8 8v30q0 4-4 4H8q-4 0-4-4z" fill="${c.base}"/><path d="M12 86h6v6h-6zM82 86h6v6h-6z" fill="#7a5a3e"/>`,
  chair: (c) =>
    `<path d="M28 8h44q6 0 6 6l-4 40H26l-4-40q0-6 6-6z" fill="${c.base}"/><path d="M20 54h60q5 0 5 5t-5 5H20q-5 0-5-5t5-5z" fill="${c.light}"/><path d="M24 64l-6 28M76 64l6 28M38 64l-2 22M62 64l2 22" stroke="#8a6a4c" stroke-width="5" stroke-linecap="round"/>${renderShine('M30 14h7l3 38h-6z')}`,
  table: (c) =>
    `<path d="M4 40h92l-4 10H8z" fill="${c.base}"/><path d="M8 50h84v5H8z" fill="${c.dark}"/><path d="M14 55h7l-2 37h-5zM79 55h7v37h-5z" fill="${c.dark}"/>${renderIcon('potted-plant', 50, 26, 32)}`,
  shelf: (c) =>
    `<path d="M12 6h6v86h-6zM82 6h6v86h-6z" fill="#7b828b"/>${[26, 54, 82].map((y) => `<rect x="10" y="${y}" width="80" height="6" rx="1" fill="${c.base}"/>`).join('')}<rect x="24" y="10" width="18" height="16" rx="2" fill="${c.light}"/>${renderIcon('potted-plant', 66, 15, 22)}<rect x="22" y="36" width="30" height="18" rx="3" fill="#f0e2cc"/><rect x="58" y="40" width="18" height="14" rx="3" fill="${c.light}"/><rect x="28" y="64" width="44" height="18" rx="3" fill="#e2d2b8"/>`,
  drawers: (c) =>
    `<rect x="16" y="8" width="68" height="80" rx="5" fill="${c.base}"/>${[14, 38, 62].map((y) => `<rect x="22" y="${y}" width="56" height="20" rx="3" fill="${c.light}"/><path d="M42 ${y + 7}h16" stroke="${c.dark}" stroke-width="4" stroke-linecap="round"/>`).join('')}<path d="M22 88h8v4h-8zM70 88h8v4h-8z" fill="#55595f"/>`,
  bins: (c) =>
    `<path d="M6 40h52l-4 50q0 2-3 2H13q-3 0-3-2z" fill="${c.base}"/><rect x="4" y="34" width="56" height="9" rx="3" fill="${c.dark}"/><rect x="22" y="54" width="20" height="9" rx="4" fill="#fff"/><path d="M54 56h42l-3 34q0 2-3 2H60q-3 0-3-2z" fill="${c.light}"/><rect x="52" y="50" width="46" height="8" rx="3" fill="${c.base}"/><rect x="67" y="68" width="16" height="8" rx="4" fill="#fff"/>`,
  curtain: (c) =>
    `<rect x="2" y="6" width="96" height="5" rx="2" fill="#8a6a4c"/><path d="M8 11h34q-2 50-26 70v11H8z" fill="${c.base}"/><path d="M92 11H58q2 50 26 70v11h8z" fill="${c.base}"/><path d="M18 11q0 44-8 68M28 11q0 40-16 66M82 11q0 44 8 68M72 11q0 40 16 66" stroke="${c.dark}" stroke-width="2" fill="none" opacity=".6"/><path d="M42 11h16q0 44 22 70v11H20V81q22-26 22-70z" fill="#eef7fb"/>`,
  lamp: (c) =>
    `<path d="M30 10h40l14 36H16z" fill="${c.base}"/><path d="M22 46h56l-8 10H30z" fill="#fff3c4" opacity=".8"/><path d="M47 46h6v38h-6z" fill="#8a6a4c"/><ellipse cx="50" cy="87" rx="22" ry="5" fill="#8a6a4c"/>${renderShine('M34 14h8l-8 30h-10z')}`,
  desklamp: (c) =>
    `<path d="M34 86L24 48l34-28" stroke="#9aa3ad" stroke-width="6" fill="none" stroke-linejoin="round" stroke-linecap="round"/><path d="M50 14l24-10 16 26-30 12z" fill="${c.base}"/><path d="M60 42l30-12 6 34q-22 18-40 6z" fill="#fff3c4" opacity=".7"/><ellipse cx="36" cy="87" rx="24" ry="5" fill="${c.dark}"/>`,
  vase: (c) =>
    `${renderIcon('tulip', 40, 22, 36, -14)}${renderIcon('sunflower', 62, 20, 34, 12)}${renderIcon('blossom', 50, 30, 26)}<path d="M38 40h24q-2 8 8 18 8 8 4 24-2 10-12 10H38q-10 0-12-10-4-16 4-24 10-10 8-18z" fill="${c.base}"/>${renderShine('M36 62q-5 12 0 24h5q-5-12 0-26z')}`,
  dumbbells: (c) =>
    `<path d="M28 38h44v10H28z" fill="#b7bec7"/><path d="M16 24h14v38H16zM70 24h14v38H70z" fill="${c.base}"/><path d="M8 30h9v26H8zM83 30h9v26h-9z" fill="${c.dark}"/><path d="M34 76h40v8H34z" fill="#b7bec7"/><path d="M24 66h12v26H24zM72 66h12v26H72z" fill="${c.light}"/>`,
  mat: (c) =>
    `<path d="M26 58h62q8 0 8 8v18q0 8-8 8H26z" fill="${c.light}"/><circle cx="26" cy="70" r="22" fill="${c.base}"/><circle cx="26" cy="70" r="15" fill="none" stroke="${c.light}" stroke-width="3"/><circle cx="26" cy="70" r="8" fill="none" stroke="${c.light}" stroke-width="3"/><path d="M36 50h50q8 0 8 8H44z" fill="${c.dark}"/>`,
  massager: (c) =>
    `<path d="M24 20q14-12 24 2l18 34q6 14-8 20" stroke="${c.base}" stroke-width="16" fill="none" stroke-linecap="round"/><circle cx="26" cy="22" r="13" fill="${c.dark}"/><circle cx="26" cy="22" r="6" fill="${c.light}"/><path d="M56 66l20 26" stroke="${c.dark}" stroke-width="14" stroke-linecap="round"/><circle cx="60" cy="46" r="4" fill="#fff"/>`,
  masks: (c) =>
    `${[18, 0].map((shift) => `<g transform="translate(${shift} ${-shift})"><path d="M12 44q26-12 52 0v28q-26 22-52 0z" fill="${shift ? c.light : c.base}"/><path d="M16 52q22-8 44 0M16 62q22-6 44 0" stroke="${c.dark}" stroke-width="1.800" fill="none" opacity=".5"/><path d="M12 48q-14 10 0 20M64 48q14 10 0 20" stroke="#c3cad3" stroke-width="2.500" fill="none"/></g>`).join('')}`,
  petbed: (c) =>
    `<ellipse cx="50" cy="72" rx="47" ry="20" fill="${c.dark}"/><ellipse cx="50" cy="64" rx="47" ry="20" fill="${c.base}"/><ellipse cx="50" cy="62" rx="33" ry="12" fill="#fff6ea"/>${renderIcon('dog-face', 50, 40, 44)}`,
  cattower: (c) =>
    `<path d="M24 30h9v56h-9zM66 12h9v74h-9z" fill="#d8b48a"/><path d="M24 40h9M24 50h9M24 60h9M24 70h9M66 24h9M66 36h9M66 48h9M66 60h9" stroke="#b98f60" stroke-width="2"/><rect x="10" y="84" width="80" height="8" rx="3" fill="${c.dark}"/><rect x="10" y="26" width="38" height="8" rx="4" fill="${c.base}"/><rect x="52" y="6" width="38" height="8" rx="4" fill="${c.base}"/><rect x="36" y="56" width="40" height="28" rx="5" fill="${c.light}"/><circle cx="56" cy="71" r="9" fill="#55483c"/>${renderIcon('cat-face', 29, 15, 24)}`,
  litterbox: (c) =>
    `<path d="M12 46q0-30 38-30t38 30v8H12z" fill="${c.light}"/><path d="M30 54q0-22 20-22t20 22z" fill="#4a4e55"/><path d="M8 54h84l-5 34q0 4-4 4H17q-4 0-4-4z" fill="${c.base}"/>${renderIcon('paw-prints', 50, 73, 24)}`,
  leash: (c) =>
    `<path d="M30 30q40-26 54 6t-30 30-28 20" stroke="${c.base}" stroke-width="7" fill="none" stroke-linecap="round"/><rect x="8" y="18" width="30" height="24" rx="10" fill="${c.dark}"/><rect x="15" y="24" width="16" height="12" rx="5" fill="#fff"/><circle cx="24" cy="87" r="5" fill="none" stroke="#9aa3ad" stroke-width="3.500"/>`,
  mop: (c) =>
    `<path d="M58 4L44 66" stroke="#9aa3ad" stroke-width="6" stroke-linecap="round"/><path d="M22 66h46l6 12H16z" fill="${c.dark}"/><path d="M14 78h62l4 10q0 4-4 4H14q-4 0-4-4z" fill="${c.base}"/><path d="M20 80v10M30 80v10M40 80v10M50 80v10M60 80v10M70 80v10" stroke="${c.light}" stroke-width="3"/>`,
  tissue: (c) =>
    `${[
      [28, 34],
      [62, 34],
      [28, 68],
      [62, 68],
    ]
      .map(
        ([x, y]) =>
          `<path d="M${x! - 15} ${y! - 10}v24q0 8 17 8t17-8v-24z" fill="#f1f3f5"/><ellipse cx="${x! + 2}" cy="${y! - 10}" rx="17" ry="8" fill="#fff"/><ellipse cx="${x! + 2}" cy="${y! - 10}" rx="6" ry="3" fill="#d8c2a6"/>`,
      )
      .join(
        '',
      )}<path d="M8 44h84v18H8z" fill="${c.base}" opacity=".9"/>${renderIcon('leaf-fluttering-in-wind', 50, 53, 16)}`,
  wetwipes: (c) =>
    `<path d="M8 42q0-8 8-8h68q8 0 8 8v42q0 8-8 8H16q-8 0-8-8z" fill="${c.base}"/><rect x="28" y="42" width="44" height="24" rx="9" fill="#fff"/><path d="M40 50q8-18 22-28 2 16-6 28z" fill="#fff" stroke="#dfe5ea" stroke-width="1.500"/>${renderIcon('droplet', 26, 79, 16)}<path d="M40 79h34" stroke="${c.light}" stroke-width="4" stroke-linecap="round"/>`,
  hanger: (c) =>
    `${[0, 12, 24]
      .map((y, index) => {
        const fill = [c.light, c.base, c.dark][index];
        return `<path d="M50 ${28 + y}q-2-8 4-10t2-8-8-3" stroke="#9aa3ad" stroke-width="3.500" fill="none" stroke-linecap="round"/><path d="M50 ${30 + y}l42 24q4 4-2 6H10q-6-2-2-6z" fill="none" stroke="${fill}" stroke-width="6" stroke-linejoin="round"/>`;
      })
      .join('')}`,
  tent: (c) =>
    `<path d="M50 16L96 90H4z" fill="${c.base}"/><path d="M50 16l20 74H30z" fill="${c.dark}"/><path d="M50 30l9 60H41z" fill="#fff6d8"/><path d="M50 16V6" stroke="#8a6a4c" stroke-width="3"/>${renderIcon('evergreen-tree', 90, 70, 28)}`,
  cooler: (c) =>
    `<path d="M24 34q0-20 26-20t26 20" stroke="${c.dark}" stroke-width="5" fill="none"/><rect x="10" y="44" width="80" height="48" rx="7" fill="${c.base}"/><rect x="7" y="32" width="86" height="15" rx="5" fill="#fff"/>${renderIcon('snowflake', 50, 69, 26)}`,
};

/** Draws a picture from its recipe. For example, `jar:honey-pot` is a jar with a honey pot on its label. */
export function drawPicture(recipe: string, paint: Palette) {
  const [name, picture] = recipe.split(':') as [string, string?];
  if (picture) return isIllustration(picture) ? packages[name]?.(paint, picture) : undefined;
  if (goods[name]) return goods[name](paint);
  return isIllustration(name) ? renderIcon(name, 50, 47, 92) : undefined;
}
