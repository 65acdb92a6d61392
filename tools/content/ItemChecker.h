#pragma once

#include <map>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "engine/container/Container.h"
#include "engine/fields/Asset.h"
#include "engine/scene/World.h"
#include "tools/content/Item.h"

namespace Content {

// Reads every item as the game will, with the game's own components and records, and notes what each refers
// to. Objects are made but never wired, so nothing of the game runs.
class ItemChecker final : public Engine::IAssetSource {
public:
    ItemChecker(Items& items, std::vector<std::string>& errors) : _items(items), _errors(errors) {}

    // `inCode` are names that the program uses by itself.
    void CheckAll(const Engine::NamesInCode::List& inCode);

private:
    std::shared_ptr<const void> FindAsset(std::type_index type, const std::string& path) override;
    bool HasName(Engine::NameKind kind, const std::string& name) override;
    std::shared_ptr<const void> FindSprite(const std::string& path);
    std::shared_ptr<const void> Read(Item& item);
    std::shared_ptr<const void> ReadNow(const Item& item);
    void MakeObjects(const Item& item);
    void CheckObject(const Engine::Object& object, const std::string& file);
    void Note(const Item& item);
    // Adds to each item's needs those of what it needs.
    void FollowNeeds();
    void ReadTexts();

    Items& _items;
    std::vector<std::string>& _errors;
    std::map<std::string, std::shared_ptr<const void>> _read;
    // What is being read, each for the one before it.
    std::vector<Item*> _open;
    std::map<std::string, std::map<std::string, std::shared_ptr<const void>>> _sprites;
    // Keys; the same in all languages.
    std::set<std::string> _texts;
    Engine::Container _services{"content"};
    Engine::World _world{_services};
};

}  // namespace Content
