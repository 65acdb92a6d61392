/*
 * Counts down by the seconds it is given and carries what overshoots zero into the next period.
 */
#include "game/shared/helpers/Timer.h"

namespace Game {

bool Timer::Tick(float seconds) {
    if (_count == 0) return true;
    _rest -= seconds;
    if (_rest > 0) return false;
    _rest += _period;
    if (_count > 0) --_count;
    return true;
}

void Timer::Restart(float period) {
    _count = _defaultCount;
    _period = period;
    _rest = period;
}

}  // namespace Game
