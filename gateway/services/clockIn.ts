/*
 * Gives every caller the same fixed clock-in reply and keeps no state.
 */
import { ok, type Answers } from '../kit'

const answers: Answers = {
  'RODUvo/yx/index.php/api/Clockin/index': () => ok({ data: { isClokin: 0, amount: 1 } }),
}

export default answers
