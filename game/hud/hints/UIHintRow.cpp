/*
 * Fills one line of a hint with a header and items, each with an icon, one text or two. Every
 * `Fill` turns its kind of row into texts and leaves the drawing to `UIHintRowItem::Show`. Rows
 * and items both come from pools: a row collects its items in `_items` and returns them in
 * `Despawned`, so `Fill` expects to start with an empty list.
 */
#include "game/hud/hints/UIHintRow.h"

#include <fmt/format.h>

#include "engine/fields/FieldVisitor.h"
#include "game/level/IUIIconLocator.h"

namespace Game::UI {

using namespace Level;

BRENNVALE_COMPONENT(UIHintRowItem, Engine::Component);
BRENNVALE_COMPONENT(UIHintRow, Engine::Component);

namespace {
constexpr Engine::Color enough{1, 1, 1, 1};
constexpr Engine::Color tooLittle{1, 0.85f, 0.2f, 1};
}  // namespace

// ---- One thing

void UIHintRowItem::Fields(Engine::FieldVisitor& visit) {
    visit("Icon", _icon)("First", _first)("Second", _second);
}

// Sets icon, texts and colour anew each time, because the item may have shown something else
// before. An empty second text hides its label.
void UIHintRowItem::Show(const Texts& texts) {
    _icon->GetObject().SetActive(false);
    _first->SetText(texts.First);
    _first->SetColor(texts.IsShort ? tooLittle : enough);
    _second->SetText(texts.Second);
    _second->GetObject().SetActive(!texts.Second.empty());
}

void UIHintRowItem::Show(EResourceType type, const Texts& texts) {
    Show(texts);
    // Must follow the call above, which switches the icon off.
    _icon->GetObject().SetActive(true);
    // The picture may come later than the texts. The token ties the request to the lifetime of
    // this item, which the callback points to.
    _iconLocator->GetResourceIconAsync(type, GetLifetime().GetToken(),
                                       [this](auto sprite) { _icon->SetSprite(std::move(sprite)); });
}

void UIHintRowItem::Show(EWorkerType type, const Texts& texts) {
    Show(texts);
    _icon->GetObject().SetActive(true);
    _iconLocator->GetWorkerIconAsync(type, GetLifetime().GetToken(),
                                     [this](auto sprite) { _icon->SetSprite(std::move(sprite)); });
}

// ---- One line

void UIHintRow::Despawned() {
    for (auto* item : _items) _itemPool->Despawn(*item);
    // The list must be empty for the next use, or a slash row would begin with a "/".
    _items.clear();
}

void UIHintRow::SetHeader(const std::string& header) {
    _header->SetText(header);
    _header->GetObject().SetActive(!header.empty());
}

UIHintRowItem& UIHintRow::AddItem() {
    auto& item = _itemPool->Spawn();
    item.GetObject().SetParent(&GetObject(), false);
    item.GetObject().SetAsLastSibling();
    _items.push_back(&item);
    return item;
}

void UIHintRow::Fill(const UIRowDefinition& row) {
    SetHeader(row.Header);
    for (auto& stack : row.Resources)
        AddItem().Show(stack.ResourceType, {fmt::format("+{}", stack.ResourceCount), {}, false});
}

void UIHintRow::Fill(const UIRowDefinitionNegative& row) {
    SetHeader(row.Header);
    for (auto& stack : row.Resources)
        AddItem().Show(stack.ResourceType, {fmt::format("-{}", stack.ResourceCount), {}, false});
}

void UIHintRow::Fill(const UIRowDefinitionSlash& row) {
    SetHeader(row.Header);
    for (auto& stack : row.Resources) {
        // A slash goes before each item but the first: stacks of 2 and 5 give "+2", "/", "+5".
        if (!_items.empty()) AddItem().Show({"/", {}, false});
        AddItem().Show(stack.ResourceType, {fmt::format("+{}", stack.ResourceCount), {}, false});
    }
}

void UIHintRow::Fill(const UIRowDefinitionMixed& row) {
    SetHeader(row.Header);
    for (std::size_t i = 0; i < row.Resources.size(); ++i) {
        // Despite its name this list holds what there is of each resource. It must be at least as
        // long as `Resources` and in the same order; `at` throws if it is shorter.
        auto& there = row.ResourcesNotEnough.at(i);
        const int needed = row.Resources[i].ResourceCount;
        // With 2 there and 5 needed it shows "2" in the warning colour and "/5"; with 5 there the
        // "5" is white.
        AddItem().Show(there.ResourceType, {std::to_string(there.ResourceCount), fmt::format("/{}", needed),
                                            there.ResourceCount < needed});
    }
}

void UIHintRow::Fill(const UIRowDefinitionWorker& row) {
    SetHeader(row.Header);
    // One worker of three gives "1" and "/3", the first in the warning colour.
    AddItem().Show(row.WorkerType, {std::to_string(row.Worker), fmt::format("/{}", row.NeedWorker),
                                    row.Worker < row.NeedWorker});
}

}  // namespace Game::UI
