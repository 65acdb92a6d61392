/*
 * Binds what the hints need into the container: the signal that hides them all, the sprites, three
 * pools and the classes that show and trigger hints. The pools follow the nesting of a hint, which
 * is made of rows that are made of items, each with its own prefab. The manager is also bound as
 * IHintManager, so level code can use it without knowing the UI class.
 */
#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Context.h"
#include "game/hud/hints/HintSprites.h"
#include "game/hud/hints/InputOverHintHandler.h"
#include "game/hud/hints/TaskCreationFailedHandler.h"
#include "game/hud/hints/UIHintManager.h"
#include "game/windows/WindowSignals.h"

namespace Game::UI {

class UIHintManagerInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override {
        visit("HintPrefab", _hint)("HintRowPrefab", _row)("HintRowItemPrefab", _item);
    }

    void InstallBindings(Engine::Container& container) override {
        container.Signals().Declare<HideAllHintSignal>();
        container.Bind<HintSprites>();
        // The numbers are initial sizes: 6 items, 4 rows and 5 hints.
        BindPool<UIHintRowItem::Pool>(container, _item, 6);
        BindPool<UIHintRow::Pool>(container, _row, 4);
        BindPool<UIHint::Pool>(container, _hint, 5);
        container.Bind<UIHintManager>().As<Level::IHintManager>();
        container.Bind<TaskCreationFailedHandler>();
        container.Bind<InputOverHintHandler>();
    }

    // Puts the objects of all three pools under the same canvas node, so only type, prefab and
    // size differ between the calls.
    template <class Pool>
    static void BindPool(Engine::Container& container, const Engine::Asset<Engine::ObjectTemplate>& prefab,
                         std::size_t initialSize) {
        container.Bind<Pool>().From(Engine::MakePool<Pool>(
            {.content = prefab, .initialSize = initialSize, .parent = Engine::Node("Canvas/Hints")}));
    }

    Engine::Asset<Engine::ObjectTemplate> _hint;
    Engine::Asset<Engine::ObjectTemplate> _row;
    Engine::Asset<Engine::ObjectTemplate> _item;
};
BRENNVALE_COMPONENT(UIHintManagerInstaller, Engine::Installer);

}  // namespace Game::UI
