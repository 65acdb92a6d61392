#pragma once

#include <string>
#include <string_view>

#include "engine/scene/Link.h"

namespace Engine {

class FieldVisitor;

// Walks the operations of a component to run the one that was asked for.
class ActionVisitor final {
public:
    explicit ActionVisitor(std::string_view wanted) : _wanted(wanted) {}

    template <class Action>
    ActionVisitor& operator()(std::string_view name, const Action& action) {
        if (_isFound || name != _wanted) return *this;
        _isFound = true;
        action();
        return *this;
    }
    bool IsFound() const { return _isFound; }

private:
    std::string_view _wanted;
    bool _isFound = false;
};

// A component with operations that content and tools call by name. It lists them once:
//
//   void Actions(ActionVisitor& visit) override { visit("OnPlayClick", [this] { OnPlayClick(); }); }
class NamedActions {
public:
    virtual ~NamedActions() = default;
    virtual void Actions(ActionVisitor& visit) = 0;

    // On whatever component of the object has it; false if none does.
    static bool Call(const Object& object, std::string_view name);
};

// What a control does by its content alone: an operation of some object.
struct ActionCall {
    Link<Object> target;
    std::string action;

    void Fields(FieldVisitor& visit);
    // Logs an operation that nobody has.
    void Run() const;
};

}  // namespace Engine
