#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// The state machine of an Animator as its file describes it: which animation plays in which state, and which
// parameters lead from one state to another. Shared and never changed. The format is described in
// content/skeletons/README.md.
class AnimatorData final {
public:
    static constexpr int none = -1;

    enum class Kind { Float, Bool, Trigger };

    struct Parameter {
        std::string name;
        Kind kind = Kind::Float;
    };

    // With several animations, the parameter `chooser` says which one plays.
    struct State {
        std::string name;
        std::vector<std::string> animations;
        int chooser = none;
        bool loop = true;
        float speed = 1;
        // Begins somewhere within its animation, so that a crowd does not move as one.
        bool startsAnywhere = false;
    };

    struct Condition {
        enum class Test { Done, IsSet, IsNotSet, Above, Below };
        Test test = Test::IsSet;
        int parameter = none;
        float value = 0;
    };

    // From any state when `from` is none. The first one whose conditions all hold is taken.
    struct Transition {
        int from = none;
        int to = 0;
        float blend = 0;
        std::vector<Condition> conditions;
    };

    // Throws ContentError when the text is damaged; `file` only serves the message.
    static std::shared_ptr<const AnimatorData> Parse(std::string_view json, std::string_view file);

    int FindParameter(std::string_view name) const;
    int FindState(std::string_view name) const;

    std::vector<Parameter> parameters;
    // The first is the one that an animator begins in.
    std::vector<State> states;
    std::vector<Transition> transitions;
};

}  // namespace Engine
