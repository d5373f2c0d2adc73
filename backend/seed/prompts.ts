/** Inspirations for an empty prompt box. */
export const prompts = [
  {
    en: 'A tram full of plants crossing a flooded city at dawn, soft fog, reflections',
    'zh-hans': '清晨，一辆装满植物的电车驶过被水淹没的城市，薄雾，倒影',
    'zh-hant': '清晨，一輛裝滿植物的電車駛過被水淹沒的城市，薄霧，倒影',
  },
  {
    en: 'Neon noodle stand in the rain, steam, one empty chair, seen from across the street',
    'zh-hans': '雨中的霓虹面摊，热气升腾，一把空椅子，从街对面望去',
    'zh-hant': '雨中的霓虹麵攤，熱氣升騰，一把空椅子，從對街望去',
  },
  {
    en: 'A lighthouse on a tiny planet with rings, violet nebula, long exposure',
    'zh-hans': '带光环的小星球上的灯塔，紫色星云，长曝光',
    'zh-hant': '帶光環的小星球上的燈塔，紫色星雲，長曝光',
  },
  {
    en: 'Portrait of an old sailor made of folded paper, warm side light',
    'zh-hans': '折纸做成的老水手肖像，温暖的侧光',
    'zh-hant': '摺紙做成的老水手肖像，溫暖的側光',
  },
  {
    en: 'Jellyfish drifting through a library at night, teal glow, dust in the air',
    'zh-hans': '夜晚的图书馆里漂浮的水母，青色微光，空气中的尘埃',
    'zh-hant': '夜晚的圖書館裡漂浮的水母，青色微光，空氣中的塵埃',
  },
  {
    en: 'A greenhouse on a rooftop in Lagos, golden hour, laundry in the wind',
    'zh-hans': '拉各斯屋顶上的温室，黄金时刻，风中的衣物',
    'zh-hant': '拉哥斯屋頂上的溫室，黃金時刻，風中的衣物',
  },
  {
    en: 'Mountains painted with three strokes of ink, pale moon, much empty paper',
    'zh-hans': '三笔水墨画成的山，淡月，大片留白',
    'zh-hant': '三筆水墨畫成的山，淡月，大片留白',
  },
  {
    en: 'A fox reading a map under a street lamp, film still, shallow focus',
    'zh-hans': '路灯下看地图的狐狸，电影剧照，浅景深',
    'zh-hant': '路燈下看地圖的狐狸，電影劇照，淺景深',
  },
  {
    en: 'Desert made of pink silk, one small door standing open, surreal',
    'zh-hans': '粉色丝绸般的沙漠，一扇小门敞开着，超现实',
    'zh-hant': '粉色絲綢般的沙漠，一扇小門敞開著，超現實',
  },
  {
    en: 'Breakfast table by the sea, wind lifts the tablecloth, seen from above',
    'zh-hans': '海边的早餐桌，风掀起桌布，俯视',
    'zh-hant': '海邊的早餐桌，風掀起桌布，俯視',
  },
  {
    en: 'An astronaut watering a single sunflower, grey dust, black sky',
    'zh-hans': '宇航员给一朵向日葵浇水，灰色尘土，黑色天空',
    'zh-hant': '太空人替一朵向日葵澆水，灰色塵土，黑色天空',
  },
  {
    en: 'Old cinema at midnight, the only guest is a cat, red velvet, dust in the beam',
    'zh-hans': '午夜的老影院，唯一的观众是一只猫，红丝绒，光束中的尘埃',
    'zh-hant': '午夜的老戲院，唯一的觀眾是一隻貓，紅絲絨，光束中的塵埃',
  },
]
