interface Tips {
  /** For every tool that starts from a picture. */
  general: string[]
  text_to_image: string[]
  text_to_video: string[]
}

const chinese: Tips = {
  general: [
    '功能说明：本功能可以将你的图片进行AI风格化处理，实现多种艺术视觉效果。',
    '图片选择：请选择主体突出、轮廓清晰的照片，确保画面核心内容完整，避免背景过于杂乱。',
    '拍摄角度：建议采用常规拍摄视角，确保主体比例协调，避免极端的透视或严重畸变。',
    '注意事项：选择高质量、光线充足的图片，避免模糊、过暗或噪点过多的照片。',
    '风格匹配：AI生成会参考原图的构图与轮廓，但具体细节会随风格变化，请根据需求选择合适的底图。',
    '内容遮挡：画面主体不宜有过多遮挡物，否则可能影响AI对形状的识别与重绘效果。',
  ],
  text_to_image: [
    '功能说明：用文字描述你想看到的画面，AI会为你画出来。',
    '描述方法：先写主体，再写场景、光线和风格，越具体，画面越接近你的想象。',
    '参考图片：如果添加参考图，AI会沿用它的构图与色调，文字则决定要改变的部分。',
    '避免事项：不要在一句话里放入互相矛盾的要求，也不要指望画面中出现大段可读的文字。',
    '结果差异：同样的描述每次都会得到不同的画面，多试几次，留下最喜欢的一张。',
  ],
  text_to_video: [
    '功能说明：用文字描述一个场景，AI会把它变成一段短视频。',
    '描述方法：写明谁在做什么，再加上镜头的运动，例如“镜头缓缓推近”或“从上方俯拍”。',
    '参考图片：添加的图片会作为视频的第一帧或风格参考，请选择主体完整、清晰的图片。',
    '运动幅度：幅度越大画面越活跃，但也越容易变形；人物特写建议使用较小的幅度。',
    '生成时间：视频比图片需要更久，提交后可以离开页面，在创作记录中查看进度。',
  ],
}

const english: Tips = {
  general: [
    'Overview: Apply AI styling to your images for a variety of artistic visual effects.',
    'Image selection: Choose photos with a clear subject and defined contours. Keep the main content complete and avoid overly cluttered backgrounds.',
    'Shooting angle: Use a normal perspective so proportions look natural. Avoid extreme perspective or heavy distortion.',
    'Tips: Use high-quality, well-lit images. Avoid blur, underexposure, or heavy noise.',
    'Style matching: AI generation follows your image’s composition and outline, but details change with the style. Pick a base image that fits your goal.',
    'Occlusion: Avoid heavy obstructions on the main subject, or AI may struggle to read shapes and redraw accurately.',
  ],
  text_to_image: [
    'Overview: Describe what you want to see, and AI paints it for you.',
    'Writing the prompt: Start with the subject, then add the scene, the light and the style. The more precise you are, the closer the picture comes.',
    'Reference picture: With one, AI keeps its composition and colours, and your words decide what changes.',
    'What to avoid: Wishes that contradict each other, and longer texts that should be readable in the picture.',
    'Variation: The same words give a new picture every time. Try a few runs and keep the one you like best.',
  ],
  text_to_video: [
    'Overview: Describe a scene, and AI turns it into a short video.',
    'Writing the prompt: Say who does what, and how the camera moves, such as “slowly closing in” or “seen from above”.',
    'Reference picture: It becomes the first frame or sets the style. Choose one that shows the whole subject clearly.',
    'Motion strength: More motion is livelier but distorts more easily. Keep it low for close-ups of people.',
    'Running time: Videos take longer than pictures. You can leave the page and follow the progress in your creation history.',
  ],
}

/** How to get good results from a tool, for `UsageTipsPanel`. */
export function usageTips(locale: string, toolName = '') {
  const isChinese = locale.startsWith('zh')
  const { general, ...ofTools } = isChinese ? chinese : english
  const own = new Map(Object.entries(ofTools)).get(toolName)
  return {
    title: isChinese ? '使用说明' : 'Usage Tips',
    items: (own ?? general).map((text) => ({ text })),
  }
}
