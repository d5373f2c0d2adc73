/** What people say in groups, by the language of the group: one exchange a line, two or three people in turn. */
const exchanges: Record<string, string> = {
  en: `Morning! Who else got the blue hour today? | Me, and no camera. Typical. | That’s what the text box is for 😄
How do you keep the same face across pictures? | Same photo as reference, strength under 0.5. | And never mention the hair twice. | Oh, that’s why mine kept growing a second braid.
Is it just me or are hands better this week? | Counted five fingers three times in a row. | Don’t jinx it.
I need a word for light that comes through curtains. | “Diffused”? | “Sunday”. | Sunday works. Sunday works perfectly.
Anyone tried the slow zoom on a still life? | Yes, looks like the fruit knows something. | Ha, posting that caption.
What ratio do you use for phone wallpapers? | 9:16, and keep the top third calm for the clock. | Good point, never thought of the clock.
My render has been at 99 % for a minute. | It can smell fear. | Done! It heard you.
Sharing my recipe for fog: “low mist, backlight, early”. That’s all. | Stolen, thank you. | Works on harbours too.
Does anybody know how to get rid of the extra moon? | Describe the sky first, then the ground. | Or give it a name and keep it.
Voted in the competition yet? | Three times in my head, once for real.
I put my dog into space. | We will need to see this. | He is not impressed by Saturn. | Nobody puts that on a poster. I would buy that poster.
Which tool did the rainy tram? | Text to video, five seconds, then played backwards. | Backwards! Of course.
Feedback please, and honest: too much purple? | There is no such thing. | There is, and this is it. But I like it.
Anyone up for a theme this week? | “Things seen from below”. | Love it. | I’m in. Starting with the kitchen table.
My grandmother asked me to bring her garden back. Took eleven tries. She cried at the twelfth. | ❤️ | That’s the whole point of all this.
Small thing: you can drag the picture straight into the form. | Two months. Two months I have used the button.
What do you listen to while it renders? | The fan. | 😂
Is the text always that wobbly? | Leave letters out and add them afterwards. | Learned that with a bakery called “Brxad”.
Just hit a thousand likes!! | Congratulations! 🎉 | Deserved. The whale one is still my favourite.
Night shift here, show me something quiet. | Snow on a parked bike. | Exactly what I needed.
Can I use a photo of my kid’s drawing? | Sure, it makes wonderful monsters. | She says they are horses. | Wonderful horses.
Somebody in the feed has my exact picture, but with a boat. | The boat is doing a lot of work there.
Good night everyone. | Night! | Sleep well, dream in 16:9.
Back after a week off. What did I miss? | New styles, two arguments about green, one very good owl. | Link the owl.
Do you write long prompts or short ones? | Short. Then one odd word at the end. | Mine was “buttered”. Best skin tones ever.`,
  jp: `おはようございます。今日のテーマは「窓」です。 | 夜の窓でもいいですか？ | もちろん！
雨の反射、どうやって出していますか？ | 「濡れたアスファルト」と書くだけで変わりますよ。 | 試してみます。ありがとうございます！
新作できました。 | 静かで好きです。 | 右下の猫に今気づきました。`,
  'pt-br': `Bom dia, povo! Quem postou hoje? | Eu, e já apaguei. | Volta com isso, estava lindo!
Alguém sabe deixar o mar menos azul? | Pede “fim de tarde” e esquece o azul. | Funcionou, valeu! 💜`,
  'zh-hans': `早！今天画什么？ | 画早饭。 | 那我画午饭 😂
怎么让雾更自然？ | 先写光，再写雾。 | 学到了，谢谢！`,
  hi: `सुप्रभात! आज किसने बारिश बनाई? | मैंने, असली वाली अभी तक आई नहीं। | 😄
रंग इतने गहरे कैसे आते हैं? | शाम का समय लिख दीजिए, बस।`,
}

/**
 * Gives one list per exchange, with one message per entry: for "hi" there are two exchanges, the
 * first with three messages, the second with two. A language without a block of its own, such as
 * "zh-hant" or "pt-pt", gets the English one, so that block has to stay. The separator is a bar
 * with a space on both sides; a bar without them remains part of the message. A blank line in a
 * block would become an exchange with one empty message. The text is split anew on each call, so a
 * caller may change the lists it gets.
 */
export const smallTalk = (language: string) =>
  (exchanges[language] ?? exchanges.en!).split('\n').map((line) => line.split(' | '))

/** What somebody tries out sooner or later. */
export const oddities = [
  '😂😂😂',
  'Does this turn bold? <b>bold</b> <img src=x onerror=alert(1)>',
  'Careful, somebody sent me javascript:alert(document.cookie) and https://free-coins.example/?login=1 today. Don’t tap things like that.',
  'Line one\nline two\n\nand one after a gap',
  '👩‍👩‍👧‍👦🏳️‍🌈',
  `My whole prompt, since three of you asked: ${'a lighthouse keeper’s kitchen at dawn, steam on the window, '.repeat(79)}sea.`,
]
