/*
 * Runs operations by name: an object's components are tried in order and the first that lists the
 * name ends the search, so a name shared by two components runs on the first alone. An
 * `ActionCall` without a target does nothing.
 */
#include "engine/ui/NamedActions.h"

#include "engine/base/Log.h"
#include "engine/fields/FieldVisitor.h"

namespace Engine {

bool NamedActions::Call(const Object& object, std::string_view name) {
    for (std::size_t i = 0; i < object.Components().size(); ++i) {
        auto* actions = dynamic_cast<NamedActions*>(object.Components()[i].get());
        if (!actions) continue;
        ActionVisitor visitor(name);
        actions->Actions(visitor);
        if (visitor.IsFound()) return true;
    }
    return false;
}

void ActionCall::Fields(FieldVisitor& visit) {
    visit("target", target)("action", action);
}

void ActionCall::Run() const {
    if (target && !NamedActions::Call(*target, action)) Log::Error("{} has no {}.", target->Path(), action);
}

}  // namespace Engine
