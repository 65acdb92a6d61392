#pragma once

#include <memory>
#include <string>
#include <typeindex>
#include <utility>

#include "engine/fields/ContentName.h"

namespace Engine {

// An editable reference to something of a bundle: a sprite, a clip, a template, a settings record. Content
// names it by its path; the reader puts the loaded asset behind it. Empty if the content leaves it out.
template <class T>
class Asset final {
public:
    Asset() = default;
    explicit Asset(std::shared_ptr<const T> value, std::string path = {})
        : _path(std::move(path)), _value(std::move(value)) {}

    const T* Get() const { return static_cast<const T*>(_value.get()); }
    std::shared_ptr<const T> Share() const { return std::static_pointer_cast<const T>(_value); }
    const T* operator->() const { return Get(); }
    const T& operator*() const { return *Get(); }
    explicit operator bool() const { return _value != nullptr; }
    const std::string& Path() const { return _path; }

private:
    friend class FieldVisitor;
    std::string _path;
    std::shared_ptr<const void> _value;
};

// Where a reader finds assets: the bundles that are open, or a test's own.
class IAssetSource {
public:
    virtual ~IAssetSource() = default;
    // Null if there is none of that type and path.
    virtual std::shared_ptr<const void> FindAsset(std::type_index type, const std::string& path) = 0;
    // Whether there is a text or sound of that name. Only the content build knows them all.
    virtual bool HasName(NameKind, const std::string&) { return true; }

    template <class T>
    std::shared_ptr<const T> Find(const std::string& path) {
        return std::static_pointer_cast<const T>(FindAsset(typeid(T), path));
    }
};

// Where there are no bundles, as in small tests and files that refer to nothing.
class NoAssets final : public IAssetSource {
public:
    static NoAssets instance;
    std::shared_ptr<const void> FindAsset(std::type_index, const std::string&) override { return nullptr; }
};
inline NoAssets NoAssets::instance;

}  // namespace Engine
