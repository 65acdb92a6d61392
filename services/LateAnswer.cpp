/*
 * Sleeps in real time, then calls the answer it holds by value.
 */
#include "services/LateAnswer.h"

namespace Services {

Engine::Routine AnswerAfter(double seconds, std::function<void()> answer) {
    co_await Engine::RealSeconds(seconds);
    answer();
}

}  // namespace Services
