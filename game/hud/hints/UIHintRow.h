#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "engine/scene/Pool.h"
#include "engine/ui/Label.h"
#include "engine/ui/UiImage.h"
#include "game/level/Forward.h"
#include "game/level/Hints.h"

namespace Game::UI {

// One thing in a row of a hint: a picture with a text, such as "+3", or with two, such as "1" and "/3".
class UIHintRowItem final : public Engine::Component {
public:
    struct Texts {
        std::string First;
        std::string Second;
        // The first one says how little there is.
        bool IsShort = false;
    };
    using Pool = Engine::Pool<UIHintRowItem>;

    void Construct(IUIIconLocator& iconLocator) { _iconLocator = &iconLocator; }
    void Fields(Engine::FieldVisitor& visit) override;

    void Show(Level::EResourceType type, const Texts& texts);
    void Show(Level::EWorkerType type, const Texts& texts);
    // Without a picture.
    void Show(const Texts& texts);

private:
    IUIIconLocator* _iconLocator = nullptr;
    Engine::Link<Engine::UiImage> _icon;
    Engine::Link<Engine::Label> _first;
    Engine::Link<Engine::Label> _second;
};

// One line of a hint: a header, which may be empty, and items.
class UIHintRow final : public Engine::Component {
public:
    using Pool = Engine::Pool<UIHintRow>;

    void Construct(UIHintRowItem::Pool& items) { _itemPool = &items; }
    void Fields(Engine::FieldVisitor& visit) override { visit("Header", _header); }
    void Despawned();

    void Fill(const Level::UIRowDefinition& row);
    void Fill(const Level::UIRowDefinitionNegative& row);
    void Fill(const Level::UIRowDefinitionSlash& row);
    void Fill(const Level::UIRowDefinitionMixed& row);
    void Fill(const Level::UIRowDefinitionWorker& row);

private:
    void SetHeader(const std::string& header);
    UIHintRowItem& AddItem();

    UIHintRowItem::Pool* _itemPool = nullptr;
    Engine::Link<Engine::Label> _header;
    std::vector<UIHintRowItem*> _items;
};

}  // namespace Game::UI
