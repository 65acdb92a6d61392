#include "tools/content/ItemChecker.h"

#include <fmt/format.h>

#include <exception>
#include <nlohmann/json.hpp>

#include "engine/assets/AtlasFile.h"
#include "engine/base/ContentError.h"
#include "engine/base/Log.h"
#include "engine/fields/AssetType.h"
#include "engine/fields/ContentReport.h"
#include "engine/fields/FieldReader.h"
#include "engine/fields/JsonText.h"
#include "engine/render/SpriteAtlas.h"
#include "engine/scene/ObjectTemplate.h"

namespace Content {

using Engine::AssetType;
using Engine::ObjectTemplate;

void ItemChecker::CheckAll(const Engine::NamesInCode::List& inCode) {
    ReadTexts();
    // Some readers make do with damaged bytes and only say so.
    const auto before = Engine::Log::SetSink([this](auto channel, std::string_view line) {
        if (channel == Engine::Log::Channel::Error) _errors.emplace_back(line);
    });
    for (auto& [name, item] : _items) Read(item);
    Engine::Log::SetSink(before);
    for (auto& [kind, name] : inCode) {
        if (!HasName(kind, name))
            _errors.push_back(fmt::format("the game asks for the {} \"{}\", which is not there",
                                          Engine::WordFor(kind), name));
    }
    FollowNeeds();
}

void ItemChecker::ReadTexts() {
    for (auto& [name, item] : _items) {
        if (!name.starts_with("texts/")) continue;
        const auto record = Engine::ParseJson(item.bytes, item.file);
        for (auto& text : record["Texts"].items()) _texts.insert(text.key());
    }
}

bool ItemChecker::HasName(Engine::NameKind kind, const std::string& name) {
    return kind == Engine::NameKind::Text ? _texts.contains(name) : _items.contains("audio/" + name);
}

void ItemChecker::FollowNeeds() {
    bool hasChanged = true;
    while (hasChanged) {
        hasChanged = false;
        for (auto& [name, item] : _items) {
            const std::size_t before = item.needs.size();
            for (auto& need : std::set(item.needs))
                item.needs.insert(_items[need].needs.begin(), _items[need].needs.end());
            item.needs.erase(name);
            hasChanged |= item.needs.size() != before;
        }
    }
}

std::shared_ptr<const void> ItemChecker::Read(Item& item) {
    const auto [place, isNew] = _read.try_emplace(item.name);
    if (!isNew) return place->second;
    _open.push_back(&item);
    try {
        place->second = ReadNow(item);
    } catch (const std::exception& error) {
        _errors.emplace_back(error.what());
    }
    _open.pop_back();
    return place->second;
}

std::shared_ptr<const void> ItemChecker::ReadNow(const Item& item) {
    // The atlas builder vouches for its own.
    if (item.type == Item::atlasType) return std::make_shared<Engine::SpriteAtlas>();
    if (item.type == Item::sceneType) {
        MakeObjects(item);
        return nullptr;
    }
    const auto* type = AssetType::Find(item.type);
    if (!type) throw Engine::ContentError(fmt::format("{}: there is no record \"{}\"", item.file, item.type));
    auto asset = type->read({item.file, item.bytes})(*this, _errors);
    if (type->type == typeid(ObjectTemplate)) {
        // Templates may refer to each other in a circle.
        _read[item.name] = asset;
        MakeObjects(item);
    }
    return asset;
}

void ItemChecker::MakeObjects(const Item& item) {
    auto& scene = _world.CreateScene(item.name);
    ObjectTemplate::Parse(item.bytes, item.file)->Create(_world, nullptr, &scene, *this, _errors);
    if (item.type == Item::sceneType) {
        // What a check only looks at is no need of the scene.
        Item looked;
        _open.push_back(&looked);
        for (auto& root : scene.Roots()) CheckObject(*root, item.file);
        _open.pop_back();
    }
    _world.DestroyScene(scene);
}

void ItemChecker::CheckObject(const Engine::Object& object, const std::string& file) {
    for (auto& component : object.Components()) {
        const auto name = Engine::ComponentType::Of(*component).name;
        Engine::ContentReport report(fmt::format("{}: {} {}", file, object.Path(), name), *this, _errors);
        component->CheckContent(report);
    }
    for (auto& child : object.Children()) CheckObject(*child, file);
}

void ItemChecker::Note(const Item& item) {
    if (!_open.empty()) _open.back()->needs.insert(item.name);
}

std::shared_ptr<const void> ItemChecker::FindAsset(std::type_index type, const std::string& path) {
    if (type == typeid(Engine::Sprite)) return FindSprite(path);
    const auto found = _items.find(path);
    const auto* known = AssetType::Find(type);
    const std::string_view wanted = type == typeid(Engine::SpriteAtlas) ? Item::atlasType
                                    : known                             ? known->name
                                                                        : "";
    if (found == _items.end() || found->second.type != wanted) return nullptr;
    auto asset = Read(found->second);
    Note(found->second);
    return asset;
}

std::shared_ptr<const void> ItemChecker::FindSprite(const std::string& path) {
    const auto slash = path.find('/');
    const auto atlas = _items.find("art/" + path.substr(0, slash));
    if (slash == path.npos || atlas == _items.end()) return nullptr;
    auto& sprites = _sprites[atlas->first];
    if (sprites.empty()) {
        const auto json = Engine::ParseJson(atlas->second.bytes, atlas->first);
        for (auto& entry : Engine::ReadPlainRecord<Engine::AtlasFile>(json, atlas->first).sprites) {
            auto sprite = std::make_shared<Engine::Sprite>();
            sprite->name = entry.name;
            sprite->size = entry.size;
            sprites.emplace(entry.name, sprite);
        }
    }
    const auto sprite = sprites.find(path.substr(slash + 1));
    if (sprite == sprites.end()) return nullptr;
    Note(atlas->second);
    return sprite->second;
}

}  // namespace Content
