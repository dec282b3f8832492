/** The Chinese words of a title, for places with little room: "【保税】小棕瓶精华 Repair 50ml(新版)" is "小棕瓶精华". */
export const cleanTitle = (title: string) =>
  title
    .replace(/【.*?】|\[.*?\]|\(.*?\)|（.*?）|《.*?》/gs, '')
    .replace(/\(.*?）|（.*?\)/gs, '')
    .replace(/[\s'、，&（）()\-/.A-Za-z0-9]/g, '')
