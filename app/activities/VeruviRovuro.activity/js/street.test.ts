// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { answerTo, type Mood } from '../standin/service'
import { incomeScale, moneyIn } from './incomes'
import { findPhotos, findPhotosOfFamily, readPhotos, serviceLanguage, type Photo } from './service'
import { everybody, openStreet, readChoice } from './street'
import { encodeTopic } from './things'

let mood: Mood
/**
 * Holds what follows the language parameter in each address, so the tests compare the choice and
 * not the fixed part. It is emptied through its length, since the constant must stay the same
 * array.
 */
const asked: string[] = []
beforeEach(() => {
  mood = 'well'
  asked.length = 0
  vi.useFakeTimers()
  vi.stubGlobal('fetch', async (address: string) => {
    asked.push(address.split('&lng=')[1]!)
    const { status, body, after } = answerTo(address, mood)
    if (after) await new Promise((resolve) => setTimeout(resolve, after))
    return new Response(body, { status })
  })
})
afterEach(() => vi.useRealTimers())

it('asks only for what was chosen', async () => {
  await findPhotos('families', { region: null }, 'en')
  await findPhotos('cups&mugs', { region: 'as', min: 5, max: 60.5 }, 'fr-FR')
  // A region of null leaves its parameter out, and the "&" within a topic is encoded, or it would
  // begin another parameter.
  expect(asked).toEqual(['en&topic=families', 'fr-FR&topic=cups%26mugs&regions=as&min=5&max=60.5'])
})

it('finds what a family has shown, but no films', async () => {
  const photos = await findPhotos('families', {}, 'en')
  asked.length = 0
  const family = photos[3]!
  const found = await findPhotosOfFamily({ ...family, family: { ...family.family, income: 57.8 } }, 'en')
  expect(found).toEqual([])
  expect(asked[0]).toBe(`en&topic=homes&regions=${family.region}&min=56&max=58`)
  // Family 4 has no films, so each of the 30 things brings a photo.
  expect((await findPhotosOfFamily(photos[4]!, 'en')).length).toBeGreaterThan(25)
})

it('takes texts, numbers and addresses in the web from the service', () => {
  const place = { id: 'a', income: 27, slug: '<b>van-der-berg' }
  const images = { full512: 'javascript:alert(1)', full2048: 'https://photos.example/1.jpg', cropped180: 5 }
  // The list is read from the fifth place of the hits. Its second entry has an income written as
  // text and its third is null, so both drop out.
  const list = [{ place, images, region: { id: 'xx' } }, { place: { id: 'b', income: '27' } }, null]
  const [photo, ...others] = readPhotos({ hits: [0, 0, 0, 0, list] })!
  expect(others).toEqual([])
  // The "v" stays small because a ">" stands before it, neither a space nor the beginning.
  expect(photo).toMatchObject({ topic: '', region: null, family: { name: '<b>van Der Berg' } })
  expect(photo!.images).toMatchObject({ full512: '', full2048: 'https://photos.example/1.jpg' })
  expect(readPhotos({ hits: [] })).toBeNull()
})

it('shows the cloud after a failure, until a choice works', async () => {
  const street = openStreet(({ currentThing }) => findPhotos(currentThing, {}, 'en'))
  mood = 'failing'
  street.show()
  await vi.runAllTimersAsync()
  expect(street.state.value).toBe('missing')
  mood = 'late'
  street.choose({ currentThing: 'toilets' })
  mood = 'well'
  street.choose({ currentThing: 'beds' })
  await vi.runAllTimersAsync()
  expect(street.state.value).toBe('there')
  // The answer to an earlier choice must not replace the photos of the latest one, even when it
  // arrives after it.
  expect(street.photos.value[0]!.topic).toBe('beds')
})

it('asks once when the slider rests, and remembers it before', async () => {
  const find = vi.fn(async () => [] as Photo[])
  const street = openStreet(find)
  // Each pause of 500 milliseconds is shorter than the second that the slider has to rest, and
  // each move starts that second anew. The choice itself changes at once, so the handles and the
  // journal needn't wait.
  for (const min of [100, 200, 300]) {
    street.chooseIncomes(min, 900)
    await vi.advanceTimersByTimeAsync(500)
  }
  expect(find).not.toHaveBeenCalled()
  expect(street.choice.value.currentMinIncome).toBe(300)
  await vi.advanceTimersByTimeAsync(500)
  expect(find).toHaveBeenCalledExactlyOnceWith(street.choice.value)
})

it('reads only a choice from the journal', () => {
  expect(readChoice({ ...everybody, currentRegion: 'af', more: 1 })).toEqual({
    ...everybody,
    currentRegion: 'af',
  })
  // The region goes into the address without being encoded, so nothing but one of the known codes
  // may pass.
  expect(readChoice({ ...everybody, currentRegion: 'af&min=0' })).toBeNull()
  expect(readChoice({ ...everybody, currentMinIncome: '26' })).toBeNull()
})

it('lays the incomes along the slider', () => {
  // One place on the slider is (520 - 20) / 100 = 5 dollars, so place 10 begins at 20 + 50 = 70.
  // Incomes beyond the ends are held at 0 and 100.
  const scale = incomeScale({ poor: 20, rich: 520 })
  expect([0, 10].map(scale.lowest)).toEqual([20, 70])
  expect([100, 50].map(scale.highest)).toEqual([520, 250])
  expect([scale.placeOfLowest(70), scale.placeOfHighest(250)]).toEqual([10, 50])
  expect([scale.placeOfLowest(0), scale.placeOfHighest(9999)]).toEqual([0, 100])
})

it('speaks the service’s languages', () => {
  // A language has to be the beginning of a code that the service knows: "fr" is one of "fr-FR",
  // while "fr-CA" is not and falls back to English.
  expect(['fr', 'es', 'de', 'fr-CA'].map(serviceLanguage)).toEqual(['fr-FR', 'es-ES', 'en', 'en'])
  // Cents are cut off, not rounded. French puts a narrow no-break space between the thousands and
  // a no-break space before the sign.
  expect([moneyIn('en')(1057.8), moneyIn('fr-FR')(1057.8)]).toEqual(['$1,057', '1\u202f057\u00a0$'])
  expect(encodeTopic('Cups, mugs and glasses')).toBe('cups-mugs-and-glasses')
})
