import type { Locale } from '#/core/language/locale'

interface SavingTexts {
  gallery: string
  files: string
  failed: string
  invalidUrl: string
}

export const savingTexts: Record<Locale, SavingTexts> = {
  en: {
    gallery: 'Saved to the "MIVO-AI" album (Photos / Files → Android/media).',
    files: 'Saved to the Documents folder in your Files app.',
    failed: 'Save failed. Please try again.',
    invalidUrl: 'Invalid download link.',
  },
  'zh-hans': {
    gallery: '已保存到相册「MIVO-AI」。若系统相册未显示，可在「文件」→ Android/media 中查看。',
    files: '已保存到「文件」应用的文档目录。',
    failed: '保存失败，请稍后重试。',
    invalidUrl: '下载地址无效。',
  },
  'zh-hant': {
    gallery: '已儲存到相簿「MIVO-AI」。若系統相簿未顯示，可在「檔案」→ Android/media 中查看。',
    files: '已儲存到「檔案」應用的文件目錄。',
    failed: '儲存失敗，請稍後再試。',
    invalidUrl: '下載地址無效。',
  },
  jp: {
    gallery:
      '「MIVO-AI」に保存しました。ギャラリーに無い場合は Files → Android/media を確認してください。',
    files: 'ファイルアプリのドキュメントフォルダに保存しました。',
    failed: '保存に失敗しました。もう一度お試しください。',
    invalidUrl: 'ダウンロードURLが無効です。',
  },
  hi: {
    gallery: '"MIVO-AI" में सहेजा गया। गैलरी में न दिखे तो Files → Android/media देखें।',
    files: 'आपके Files ऐप के Documents फ़ोल्डर में सहेजा गया।',
    failed: 'सहेजना विफल। कृपया पुनः प्रयास करें।',
    invalidUrl: 'अमान्य डाउनलोड लिंक।',
  },
  'pt-br': {
    gallery: 'Salvo no álbum "MIVO-AI". Se não aparecer, veja em Arquivos → Android/media.',
    files: 'Salvo na pasta Documentos do app Arquivos.',
    failed: 'Falha ao salvar. Tente novamente.',
    invalidUrl: 'Link de download inválido.',
  },
  'pt-pt': {
    gallery: 'Guardado no álbum "MIVO-AI". Se não aparecer, veja em Ficheiros → Android/media.',
    files: 'Guardado na pasta Documentos da app Ficheiros.',
    failed: 'Falha ao guardar. Tente novamente.',
    invalidUrl: 'Ligação de descarga inválida.',
  },
}
