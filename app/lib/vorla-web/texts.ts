import { fill, inUserLanguage } from './l10n'

/** What the library itself says: too little for a table that has to be fetched. */
const english = {
  close: 'Close',
  activityTitle: '{{name}} Activity',
  unreadable: 'The old one can’t be opened. Here is a new one!',
  notSaved: 'Oh, this couldn’t be saved. Please try again.',
  notShared: 'Nobody can be reached right now. You can go on alone.',
}

const texts = {
  en: english,
  fr: {
    close: 'Fermer',
    activityTitle: 'Activité {{name}}',
    unreadable: 'L’ancien ne s’ouvre pas. En voici un nouveau !',
    notSaved: 'Oh, l’enregistrement n’a pas marché. Essaie encore une fois.',
    notShared: 'On ne peut joindre personne en ce moment. Tu peux continuer sans les autres.',
  },
  es: {
    close: 'Cerrar',
    activityTitle: 'Actividad {{name}}',
    unreadable: 'El anterior no se puede abrir. ¡Aquí tienes uno nuevo!',
    notSaved: 'Vaya, no se pudo guardar. Inténtalo otra vez.',
    notShared: 'Ahora no se puede llegar a nadie. Puedes seguir por tu cuenta.',
  },
  pt: {
    close: 'Fechar',
    activityTitle: '{{name}} Atividade',
    unreadable: 'O antigo não abre. Aqui está um novo!',
    notSaved: 'Ah, não foi possível salvar. Tente outra vez.',
    notShared: 'Não dá para falar com ninguém agora. Você pode continuar sem os outros.',
  },
  de: {
    close: 'Schließen',
    activityTitle: 'Aktivität {{name}}',
    unreadable: 'Das alte lässt sich nicht öffnen. Hier ist ein neues!',
    notSaved: 'Oh, das ließ sich nicht speichern. Versuch es noch einmal.',
    notShared: 'Gerade ist niemand zu erreichen. Du kannst allein weitermachen.',
  },
  pl: {
    close: 'Zamknij',
    activityTitle: '{{name}} Activity',
    unreadable: 'Starego nie da się otworzyć. Oto nowy!',
    notSaved: 'Ojej, nie udało się zapisać. Spróbuj jeszcze raz.',
    notShared: 'Nie można teraz nikogo znaleźć. Możesz działać dalej bez innych.',
  },
  ar: {
    close: 'إغلاق',
    activityTitle: '{{name}} Activity',
    unreadable: 'لا يمكن فتح العمل القديم. إليك عملاً جديداً!',
    notSaved: 'عذراً، لم يتم الحفظ. حاول مرة أخرى.',
    notShared: 'لا يمكن الوصول إلى أحد الآن. يمكنك المتابعة وحدك.',
  },
  ja: {
    close: 'とじる',
    activityTitle: '{{name}} Activity',
    unreadable: 'まえのものが ひらけません。あたらしいものを どうぞ！',
    notSaved: 'ほぞんできませんでした。もういちど ためしてね。',
    notShared: 'いまは だれにも つながりません。ひとりで つづけられます。',
  },
}

/** A text of the library in the user's language, else in English. */
export const say = (key: keyof typeof english, values?: Record<string, unknown>): string =>
  fill(inUserLanguage<typeof english>(texts)[key], values)
