import { WandSparkles } from 'lucide-react'
import { clip, icon, picture } from './screens.ts'

const fan = (pictures: number[]) =>
  `<div class="fan">${pictures.map((number) => `<img src="${picture(number)}">`).join('')}</div>`

/** No words: the same picture speaks every language. */
export const promos = [
  fan([65, 190, 3, 12, 91]),
  `<div class="film"><img src="${clip(2)}"><img src="${clip(11)}"><img src="${clip(17)}"><img src="${clip(7)}"><img src="${clip(15)}"></div>`,
  `<div class="looks"><p>${icon(WandSparkles)}<i style="width:190px"></i><i style="width:110px"></i><i style="width:150px"></i></p>${[7, 27, 102, 119].map((number) => `<img src="${picture(number)}">`).join('')}</div>`,
]

export const promoStyles = `
  .fan, .film, .looks { position: relative; height: 506px; }
  .fan img { position: absolute; top: 56px; left: 335px; width: 230px; height: 306px; object-fit: cover; border: 5px solid #fff; background: #fff; border-radius: 30px; box-shadow: 0 26px 50px -12px #05030fcc; }
  .fan img:nth-child(1) { transform: translate(-306px, 74px) rotate(-15deg) scale(.84); }
  .fan img:nth-child(2) { z-index: 1; transform: translate(-164px, 30px) rotate(-8deg) scale(.96); }
  .fan img:nth-child(3) { z-index: 2; transform: translateY(6px) scale(1.08); }
  .fan img:nth-child(4) { z-index: 1; transform: translate(164px, 30px) rotate(8deg) scale(.96); }
  .fan img:nth-child(5) { transform: translate(306px, 74px) rotate(15deg) scale(.84); }
  .film { display: flex; align-items: center; justify-content: center; gap: 14px; }
  .film img { width: 150px; height: 270px; object-fit: cover; border-radius: 26px; box-shadow: 0 20px 40px -10px #05030fcc; }
  .film img:nth-child(3) { width: 220px; height: 380px; border: 5px solid #fff; background: #fff; border-radius: 34px; }
  .film img:nth-child(2), .film img:nth-child(4) { height: 320px; }
  .looks p { position: absolute; top: 40px; left: 130px; display: flex; align-items: center; gap: 16px; width: 640px; height: 84px; margin: 0; padding: 0 32px; border-radius: 44px; background: #fffffff2; color: #ec4899; box-shadow: 0 16px 50px -8px #8b5cf6; }
  .looks i { height: 14px; border-radius: 9px; background: #3a2a6a; opacity: .5; }
  .looks svg { width: 40px; height: 40px; }
  .looks img { position: absolute; top: 158px; width: 196px; height: 262px; object-fit: cover; border: 5px solid #fff; background: #fff; border-radius: 28px; box-shadow: 0 24px 46px -12px #05030fcc; }
  .looks img:nth-of-type(1) { left: 34px; transform: rotate(-4deg); }
  .looks img:nth-of-type(2) { left: 246px; transform: translateY(14px) rotate(2deg); }
  .looks img:nth-of-type(3) { left: 458px; transform: rotate(-2deg); }
  .looks img:nth-of-type(4) { left: 670px; transform: translateY(14px) rotate(4deg); }
`
