#pragma once

#include <string>

namespace Game::UI {

// What a feedback is about.
struct FeedbackWindowParams {
    // Stands first in the mail's subject.
    std::string Rating;
    // What the player reads above his text, in his language.
    std::string Label;
};

}  // namespace Game::UI
