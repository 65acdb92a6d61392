/*
 * Keeps the scene tree consistent: who owns an object, which container serves it and whether it is
 * active. Ownership runs down through the lists of children and scene roots, while `_parent` and
 * `_scene` point back up without owning. A move changes the list and both pointers together, then
 * hangs contexts below their new container, works out the activity again and tells the components.
 */
#include "engine/scene/Object.h"

#include <algorithm>

#include "engine/base/Guard.h"
#include "engine/scene/Context.h"
#include "engine/scene/World.h"

namespace Engine {

Object::Object(World& world, std::string name) : _world(world), _name(std::move(name)) {
    _transform._object = this;
}

Object::~Object() = default;

std::string Object::Path() const {
    return _parent ? _parent->Path() + "/" + _name : _name;
}

Scene* Object::GetScene() const {
    // `_scene` is null on everything but roots, so the answer has to come from the top of the
    // tree.
    auto* root = this;
    while (root->_parent) root = root->_parent;
    return root->_scene;
}

Container& Object::GetContainer() const {
    auto* object = this;
    for (;; object = object->_parent) {
        if (object->_container) return *object->_container;
        if (!object->_parent) break;
    }
    // The loop leaves `object` at the root, the one place where `_scene` can be set; without a
    // scene the world's container serves.
    return object->_scene ? object->_scene->GetContainer() : _world.RootContainer();
}

void Object::SetActive(bool isActive) {
    _isActiveSelf = isActive;
    SetActiveInTree(!_parent || _parent->_isActive);
}

// The result is kept in `_isActive`, and an unchanged result ends the walk, since children depend
// on this object through that value alone. `SetActive(true)` below an inactive parent thus only
// records the wish; it takes effect when the parent becomes active and the walk comes down here.
void Object::SetActiveInTree(bool parentIsActive) {
    bool isActive = parentIsActive && _isActiveSelf;
    if (isActive == _isActive) return;
    _isActive = isActive;
    // Ends the tokens handed out by `Activity` before any component is refreshed. The next call
    // makes a new lifetime, so old tokens do not revive with the object.
    if (!isActive) _activity.reset();
    // Hooks may add to both lists, or switch this object again.
    for (std::size_t i = 0; i < _components.size() && _isActive == isActive; ++i) {
        Component& component = *_components[i];
        RunGuarded([&] { component.RefreshRunning(); }, [&] { return component.Name(); });
    }
    for (std::size_t i = 0; i < _children.size() && _isActive == isActive; ++i)
        _children[i]->SetActiveInTree(isActive);
}

Lifetime::Token Object::Activity() {
    if (!_activity) _activity = std::make_unique<Lifetime>();
    return _activity->GetToken();
}

std::vector<std::unique_ptr<Object>>& Object::Siblings() const {
    return _parent ? _parent->_children : _scene->_roots;
}

void Object::SetParent(Object* parent, bool keepWorldPosition) {
    if (parent == _parent) return;
    if (parent && (parent == this || parent->IsBelow(*this))) {
        throw std::logic_error("Object " + Path() + " cannot be put below itself.");
    }
    // Both are read before the pointers change: `GetScene` climbs through `_parent`, and
    // `Siblings` chooses its list by it. The second call to `Siblings` below then gives the new
    // list.
    auto* scene = GetScene();
    auto& siblings = Siblings();
    auto place = std::find_if(siblings.begin(), siblings.end(), [this](auto& o) { return o.get() == this; });
    // Holds the object while it is in neither list; erasing the slot without this would destroy
    // it.
    auto self = std::move(*place);
    siblings.erase(place);
    _parent = parent;
    _scene = parent ? nullptr : scene;
    Siblings().push_back(std::move(self));
    _transform.SetParent(parent ? &parent->_transform : nullptr, keepWorldPosition);
    MoveContexts();
    SetActiveInTree(!parent || parent->_isActive);
    NotifyTreeChanged();
}

void Object::MoveContexts() {
    if (!_container) {
        // Stops at the first container on each branch, since object contexts further down hang on
        // that one and move with it.
        for (auto& child : _children) child->MoveContexts();
        return;
    }
    // The others hang on the scene or on the whole run, wherever their objects stand.
    if (Find<Context>()->Scope() != ContextScope::Object) return;
    // Asks the parent, because `GetContainer` on this object would return its own container.
    _container->SetParent(_parent ? _parent->GetContainer() : _scene->GetContainer());
}

std::size_t Object::SiblingIndex() const {
    auto& siblings = Siblings();
    auto place = std::find_if(siblings.begin(), siblings.end(), [this](auto& o) { return o.get() == this; });
    return static_cast<std::size_t>(place - siblings.begin());
}

void Object::SetSiblingIndex(std::size_t index) {
    auto& siblings = Siblings();
    auto from = siblings.begin() + static_cast<std::ptrdiff_t>(SiblingIndex());
    // An index past the end means the last place, which is how `SetAsLastSibling` works with the
    // largest `size_t`.
    auto to = siblings.begin() + static_cast<std::ptrdiff_t>(std::min(index, siblings.size() - 1));
    if (from == to) return;
    // Shifts only what lies between the two places. With A, B, C, D, moving A to index 2 gives B,
    // C, A, D; moving D to index 1 gives A, D, B, C.
    from < to ? std::rotate(from, from + 1, to + 1) : std::rotate(to, from, from + 1);
    NotifyTreeChanged();
}

void Object::NotifyTreeChanged() {
    for (std::size_t i = 0; i < _components.size(); ++i) _components[i]->OnTreeChanged();
    for (std::size_t i = 0; i < _children.size(); ++i) _children[i]->NotifyTreeChanged();
    // The parent's layout depends on its children's order.
    if (_parent) {
        for (std::size_t i = 0; i < _parent->_components.size(); ++i)
            _parent->_components[i]->OnTreeChanged();
    }
}

bool Object::IsBelow(const Object& other) const {
    for (auto* object = _parent; object; object = object->_parent) {
        if (object == &other) return true;
    }
    return false;
}

Object* Object::FindChild(std::string_view path) const {
    auto slash = path.find('/');
    auto name = path.substr(0, slash);
    for (auto& child : _children) {
        if (child->_name != name) continue;
        if (slash == path.npos) return child.get();
        // A failed branch does not end the search: for "Body/Icon" with two children named "Body",
        // the second is tried when the first has no "Icon".
        if (auto* found = child->FindChild(path.substr(slash + 1))) return found;
    }
    return nullptr;
}

void Object::AddComponent(std::unique_ptr<Component> component) {
    auto& added = *component;
    added._object = this;
    _components.push_back(std::move(component));
    if (!_isWired) return;
    added._isInjected = true;
    ComponentType::Of(added).Inject(added, GetContainer());
    added._isAwake = true;
    added.Awake();
    added.RefreshRunning();
}

void Object::Destroy() {
    if (_isDestroying) return;
    _isDestroying = true;
    _world.MarkForDestruction(*this);
}

void Object::KeepAcrossScenes() {
    if (_parent) SetParent(nullptr);
    // Besides saving work, this ensures that the two root lists below differ, so `push_back`
    // cannot invalidate `place`.
    if (_scene == &_world.LastingScene()) return;
    auto& siblings = _scene->_roots;
    auto place = std::find_if(siblings.begin(), siblings.end(), [this](auto& o) { return o.get() == this; });
    _scene = &_world.LastingScene();
    _scene->_roots.push_back(std::move(*place));
    siblings.erase(place);
    MoveContexts();
}

}  // namespace Engine
