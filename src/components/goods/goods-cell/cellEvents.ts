import type { ShownGoods, Target } from '@/common/goods/goods'
import { loginRequest } from '@/common/member/loginRequest'
import { showPrompt } from '@/common/prompts/showPrompt'

/** The events of a row or card, which its list passes on. */
export type CellEvents<Type extends string> = {
  details: [target: Target<Type>, goods: ShownGoods]
  clickAddCar: [target: Target<Type>, goods: ShownGoods]
}

type Listener<Type extends string> = (target: Target<Type>, goods: ShownGoods) => void

interface Emit<Type extends string> {
  (event: 'details', ...given: Parameters<Listener<Type>>): void
  (event: 'clickAddCar', ...given: Parameters<Listener<Type>>): void
}

/** The tap handlers of a cell. A guest who taps the cart button is asked to log in. */
export function cellActions<Type extends string>(
  emit: Emit<Type>,
  cell: () => { goods: ShownGoods; dataType?: Type; index: number; leavesGuestsToPage?: boolean },
) {
  function payload(): Parameters<Listener<Type>> {
    const { goods, dataType, index } = cell()
    return [(dataType === 'home' ? goods.link : index) as Target<Type>, goods]
  }
  return {
    open: () => emit('details', ...payload()),
    add: () =>
      loginRequest.isLogin() || cell().leavesGuestsToPage
        ? emit('clickAddCar', ...payload())
        : showPrompt.LUMOshowToast('您未登录，请登录'),
  }
}

/** A list's listeners for its cells. Create them once: new functions would re-render every cell when the list grows. */
export const forwardTo = <Type extends string>(emit: Emit<Type>): Record<keyof CellEvents<Type>, Listener<Type>> => ({
  details: (...given) => emit('details', ...given),
  clickAddCar: (...given) => emit('clickAddCar', ...given),
})
