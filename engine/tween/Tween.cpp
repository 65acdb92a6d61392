/*
 * The handle side of a tween: the building methods write into the shared node, the others question
 * or command it. Building needs a handle that has a node, while questions and endings accept an
 * empty one too. As copies share the node, a setting made through one holds for all of them.
 */
#include "engine/tween/Tween.h"

#include "engine/tween/TweenNode.h"

namespace Engine {
namespace {

void Add(std::function<void()>& callbacks, std::function<void()> callback) {
    if (!callbacks) {
        callbacks = std::move(callback);
        return;
    }
    // The chain so far becomes the first half, which keeps the order: a, b, c runs as (a, b), c.
    callbacks = [first = std::move(callbacks), second = std::move(callback)] {
        first();
        second();
    };
}

}  // namespace

TweenProperty TweenProperty::Part(int index) const {
    return {target, [index, get = get] { return TweenValue(get().parts[index]); },
            [index, get = get, set = set](const TweenValue& part) {
                // Read anew at each step, so that changes made elsewhere to the other parts
                // survive.
                TweenValue value = get();
                // A single number travels in x, whichever part it stands for.
                value.parts[index] = part.parts.x;
                set(value);
            }};
}

Tween& Tween::Ease(Engine::Ease ease) {
    _node->ease = ease;
    return *this;
}

Tween& Tween::Delay(double seconds) {
    _node->delay = seconds;
    return *this;
}

Tween& Tween::Loops(int count, LoopKind kind) {
    // Counts of 0 or -3 become 1; only -1 is kept, as endless.
    _node->loops = count == endless ? endless : std::max(count, 1);
    _node->loopKind = kind;
    return *this;
}

Tween& Tween::From(const TweenValue& value) {
    _node->GiveStart(value);
    return *this;
}

Tween& Tween::OnUpdate(std::function<void()> callback) {
    Add(_node->onUpdate, std::move(callback));
    return *this;
}

Tween& Tween::OnComplete(std::function<void()> callback) {
    Add(_node->onComplete, std::move(callback));
    return *this;
}

Tween& Tween::OnKill(std::function<void()> callback) {
    Add(_node->onKill, std::move(callback));
    return *this;
}

bool Tween::IsRunning() const {
    return _node && _node->IsRunning();
}
bool Tween::IsPlaying() const {
    return IsRunning() && !_node->paused;
}

void Tween::SetPaused(bool paused) const {
    if (_node) _node->paused = paused;
}

// In these three, a callback may drop the last handle: the copy keeps the tween for as long as it is at work.
void Tween::Complete() const {
    if (auto node = _node) node->Complete(true);
}

void Tween::CompleteSilently() const {
    if (auto node = _node) node->Complete(false);
}

void Tween::Kill() const {
    if (auto node = _node) node->Kill();
}

double Tween::Duration() const {
    return _node ? _node->Duration() : 0;
}

}  // namespace Engine
