/**
 * Turns compact lines of text into tag categories with a name for each of three languages. A line
 * is split at its equals signs, so "cat=猫=貓" becomes en "cat", zh-hans "猫" and zh-hant "貓". Names
 * and tags go through the same function, and the result is built once, when the module loads.
 */
const named = (text: string) => {
  // A part that is left out becomes an empty string rather than undefined, and anything after a
  // third part is dropped. A name can't contain an equals sign itself.
  const [en = '', hans = '', hant = ''] = text.split('=')
  return { en, 'zh-hans': hans, 'zh-hant': hant }
}

/** One tag a line: English, simplified and traditional Chinese. The last category is longer than anybody may choose. */
const categories: [category: string, tags: string][] = [
  [
    'Mood=情绪=情緒',
    `smile=微笑=微笑
quiet=安静=安靜
dreamy=梦幻=夢幻
melancholy=忧郁=憂鬱
playful=俏皮=俏皮
mysterious=神秘=神祕
hopeful=充满希望=充滿希望
tense=紧张=緊張
cosy=温馨=溫馨
lonely=孤独=孤獨`,
  ],
  [
    'Light=光线=光線',
    `golden hour=黄金时刻=黃金時刻
blue hour=蓝调时刻=藍調時刻
backlight=逆光=逆光
neon glow=霓虹光=霓虹光
candlelight=烛光=燭光
soft window light=柔和窗光=柔和窗光
moonlight=月光=月光
studio light=棚拍光=棚拍光
fog=雾=霧
long shadows=长影子=長影子`,
  ],
  [
    'Camera=镜头=鏡頭',
    `close-up=特写=特寫
wide shot=广角=廣角
from above=俯视=俯視
low angle=低角度=低角度
shallow focus=浅景深=淺景深
macro=微距=微距
film grain=胶片颗粒=底片顆粒
long exposure=长曝光=長曝光
fisheye=鱼眼=魚眼
symmetrical=对称构图=對稱構圖`,
  ],
  [
    'Things=元素=元素',
    `cat=猫=貓
dog=狗=狗
fox=狐狸=狐狸
whale=鲸鱼=鯨魚
jellyfish=水母=水母
butterfly=蝴蝶=蝴蝶
crane=鹤=鶴
horse=马=馬
dragon=龙=龍
owl=猫头鹰=貓頭鷹
cherry blossom=樱花=櫻花
sunflower=向日葵=向日葵
fern=蕨类=蕨類
mushroom=蘑菇=蘑菇
old oak=老橡树=老橡樹
bamboo=竹子=竹子
lotus=莲花=蓮花
cactus=仙人掌=仙人掌
lighthouse=灯塔=燈塔
windmill=风车=風車
bridge=桥=橋
tram=电车=電車
bicycle=自行车=自行車
sailing boat=帆船=帆船
train station=火车站=火車站
hot-air balloon=热气球=熱氣球
spaceship=飞船=太空船
satellite=卫星=衛星
robot=机器人=機器人
astronaut=宇航员=太空人
lantern=灯笼=燈籠
umbrella=雨伞=雨傘
mirror=镜子=鏡子
staircase=楼梯=樓梯
open door=敞开的门=敞開的門
piano=钢琴=鋼琴
violin=小提琴=小提琴
old camera=老相机=老相機
typewriter=打字机=打字機
pocket watch=怀表=懷錶
teapot=茶壶=茶壺
paper plane=纸飞机=紙飛機
kite=风筝=風箏
balloon=气球=氣球
crown=王冠=皇冠
mask=面具=面具
feather=羽毛=羽毛
crystal=水晶=水晶
waterfall=瀑布=瀑布
volcano=火山=火山
iceberg=冰山=冰山
coral reef=珊瑚礁=珊瑚礁
sand dunes=沙丘=沙丘
rainbow=彩虹=彩虹
shooting star=流星=流星
full moon=满月=滿月
northern lights=极光=極光
thunderstorm=雷暴=雷暴
snowflakes=雪花=雪花
rain on glass=窗上的雨=窗上的雨`,
  ],
]

/**
 * Every line break separates two tags. A blank line in a list would become a tag without a name,
 * and indentation would end up in the English name, which is why the lists stand at the left
 * margin.
 */
export const promptTags = categories.map(([category, tags]) => ({
  category: named(category),
  tags: tags.split('\n').map(named),
}))
