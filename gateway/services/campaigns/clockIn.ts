import { ok, via } from '../../kit'

const answers = via('LumoRequest_activity_php', {
  // The client has no call that clocks in, so this never changes.
  'RODUvo/yx/index.php/api/Clockin/index': () => ok({ data: { isClokin: 0, amount: 1 } }),
})

export default answers
