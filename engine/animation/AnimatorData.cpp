/*
 * Turns the JSON text of a state machine into AnimatorData, with names replaced by indices so that
 * an Animator need not search while it runs. Parameters are read first, then states, then
 * transitions, because each step looks up names in what the earlier ones have stored. The first
 * thing that does not fit throws, so a caller gets complete data or none.
 */
#include "engine/animation/AnimatorData.h"

#include <charconv>
#include <sstream>

#include "engine/animation/FindNamed.h"
#include "engine/animation/JsonFields.h"
#include "engine/fields/AssetType.h"
#include "engine/fields/JsonText.h"

namespace Engine {

namespace {

using Fields = JsonFields;
using Json = Fields::Json;
using Condition = AnimatorData::Condition;

// A list longer than its limit is refused before its entries are read. `mostStates` also bounds
// the animations of a single state.
constexpr std::size_t mostParameters = 64;
constexpr std::size_t mostStates = 128;
constexpr std::size_t mostTransitions = 512;
constexpr std::size_t mostConditions = 16;

AnimatorData::Kind ReadKind(const Fields& fields) {
    const std::string name = fields.Text();
    if (name == "float") return AnimatorData::Kind::Float;
    if (name == "bool") return AnimatorData::Kind::Bool;
    if (name == "trigger") return AnimatorData::Kind::Trigger;
    fields.Fail("must be float, bool or trigger");
}

// Makes an unknown name an error at the field that uses it, so that a stored index is valid for
// `_values` in the Animator.
int FindParameter(const AnimatorData& data, const Fields& fields, std::string_view name) {
    const int found = data.FindParameter(name);
    if (found == AnimatorData::none) fields.Fail(fmt::format("there is no parameter \"{}\"", name));
    return found;
}

AnimatorData::State ReadState(const AnimatorData& data, const Fields& fields, const std::string& name) {
    fields.AllowOnly({"animation", "animations", "choose", "loop", "speed", "startsAnywhere"});
    AnimatorData::State state;
    state.name = name;
    if (fields["choose"].Value().is_null()) {
        state.animations.push_back(fields["animation"].Text());
    } else {
        state.chooser = FindParameter(data, fields["choose"], fields["choose"].Text());
        const Fields animations = fields["animations"];
        for (const Json& animation : animations.List(mostStates)) {
            state.animations.push_back(Fields(animation, animations.Where("name")).Text());
        }
        // The Animator falls back to animation 0 when the chooser is out of range, so the list
        // must not be empty.
        if (state.animations.empty()) animations.Fail("there must be at least one");
    }
    state.loop = fields["loop"].Flag(true);
    state.speed = fields["speed"].Number(1);
    state.startsAnywhere = fields["startsAnywhere"].Flag(false);
    return state;
}

// "done", "action", "not action", "speed > 0.1", "speed < 0.1"
Condition ReadCondition(const AnimatorData& data, const Fields& fields) {
    using enum Condition::Test;
    // Words are split at blanks, and those not there stay empty. "speed > 0.1" becomes Above with
    // the index of speed and 0.1, while "speed>0.1" is a single word and is looked up as a
    // parameter's name.
    std::istringstream words(fields.Text());
    std::string first, second, third, rest;
    words >> first >> second >> third >> rest;
    if (!rest.empty()) fields.Fail("holds too many words");
    // "done" and "not" are special only in these shapes: "done > 1" still compares a parameter
    // called done.
    if (first == "done" && second.empty()) return {Done, AnimatorData::none, 0};
    if (first == "not" && third.empty()) return {IsNotSet, FindParameter(data, fields, second), 0};

    Condition condition{IsSet, FindParameter(data, fields, first), 0};
    if (second.empty()) return condition;
    if (second != ">" && second != "<") fields.Fail("must compare with > or <");
    condition.test = second == ">" ? Above : Below;
    const auto [end, error] = std::from_chars(third.data(), third.data() + third.size(), condition.value);
    // The whole word must be a number: "0.1x" stops early and fails, and so does "speed >" with
    // nothing after it.
    if (error != std::errc() || end != third.data() + third.size()) fields.Fail("must compare with a number");
    return condition;
}

AnimatorData::Transition ReadTransition(const AnimatorData& data, const Fields& fields) {
    fields.AllowOnly({"from", "to", "when", "blend"});
    const auto findState = [&](const Fields& field) {
        const int state = data.FindState(field.Text());
        if (state == AnimatorData::none) field.Fail(fmt::format("there is no state \"{}\"", field.Text()));
        return state;
    };
    AnimatorData::Transition transition;
    // Without "from" the transition keeps `none` and applies in every state.
    if (!fields["from"].Value().is_null()) transition.from = findState(fields["from"]);
    transition.to = findState(fields["to"]);
    transition.blend = fields["blend"].Number(0);
    const Fields when = fields["when"];
    for (const Json& condition : when.List(mostConditions)) {
        transition.conditions.push_back(ReadCondition(data, Fields(condition, when.Where("condition"))));
    }
    // Without conditions a transition would hold at once, since a test of all of none is true, and
    // its state would be left on the first update.
    if (transition.conditions.empty()) when.Fail("there must be at least one condition");
    return transition;
}

}  // namespace

std::shared_ptr<const AnimatorData> AnimatorData::Parse(std::string_view json, std::string_view file) {
    // The JsonFields below only refer to this value, so it must live until the reading is done.
    const Json parsed = ParseJson(json, file);
    const Fields fields(parsed, std::string(file));
    fields.AllowOnly({"parameters", "states", "transitions"});

    const auto data = std::make_shared<AnimatorData>();
    for (const auto& [name, value] : fields["parameters"].Object(mostParameters).items()) {
        data->parameters.push_back({name, ReadKind(fields.Named("parameter", name, value))});
    }
    // The JSON type keeps the order of the file, so the state written first is the one an animator
    // begins in.
    for (const auto& [name, value] : fields["states"].Object(mostStates).items()) {
        data->states.push_back(ReadState(*data, fields.Named("state", name, value), name));
    }
    if (data->states.empty()) fields["states"].Fail("there must be at least one");
    // All states are known by now, so a transition may lead to any of them. The list keeps its
    // order, since the first that holds wins.
    for (const Json& value : fields["transitions"].List(mostTransitions)) {
        const std::string where = fields.Where(fmt::format("transition {}", data->transitions.size() + 1));
        data->transitions.push_back(ReadTransition(*data, Fields(value, where)));
    }
    return data;
}

static std::shared_ptr<const AnimatorData> ReadAnimator(AssetInput input) {
    return AnimatorData::Parse(input.bytes, input.name);
}
BRENNVALE_ASSET(AnimatorData, ReadAnimator);

// FindNamed answers -1 for an unknown name, which equals `none`.
int AnimatorData::FindParameter(std::string_view name) const {
    return FindNamed(parameters, name);
}

int AnimatorData::FindState(std::string_view name) const {
    return FindNamed(states, name);
}

}  // namespace Engine
