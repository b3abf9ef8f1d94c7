const shortTitles: Record<string, string> = {
  '출산/유아동': '육아',
  '패션의류/잡화': '패션',
  주방용품: '주방',
  생활용품: '생활',
  홈인테리어: '리빙',
};

export const CategoryRename = (title: string) => shortTitles[title] ?? title;
