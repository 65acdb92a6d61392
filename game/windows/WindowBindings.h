#pragma once

#include <array>
#include <string>
#include <string_view>

#include "engine/base/TypeName.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Bindings.h"
#include "game/core/flow/UIGlobalCanvas.h"

namespace Game::UI {

// The windows of an installer, which are made when its context is built. Content gives each its template, in
// a field of the window's name. They are bound in this order: before a window stands the one that it derives
// from, since managers answer with the first that fits.
//
//   void Fields(Engine::FieldVisitor& visit) override { _windows.Fields(visit); }
//   void InstallBindings(Engine::Container& container) override { _windows.InstallInScene(container); }
//   WindowTemplates<ShopWindow, SaleWindow> _windows;
template <class... Windows>
class WindowTemplates final {
public:
    void Fields(Engine::FieldVisitor& visit) {
        auto* next = _templates.data();
        const auto visitNext = [&](std::string_view window) {
            auto& made = *next++;
            visit(window, made);
            visit.Check(!made.Path().empty(), window, "needs a template");
        };
        (visitNext(Engine::ClassName<Windows>()), ...);
    }

    // Below a place of the canvas for the whole run.
    void InstallGlobal(Engine::Container& container, const std::string& place) {
        Install(container, Engine::NodeOf<UIGlobalCanvas>(place));
    }
    // Below the scene's own canvas, with which they go.
    void InstallInScene(Engine::Container& container) { Install(container, Engine::Node("Canvas/Windows")); }
    // In the strip of the menu's pages.
    void InstallTabs(Engine::Container& container) { Install(container, Engine::Node("Canvas/Tabs")); }

private:
    void Install(Engine::Container& container, const Engine::NodeFinder& place) {
        auto* next = _templates.data();
        (container.Bind<Windows>().FromExisting(Engine::FromTemplate<Windows>(*next++, place)), ...);
    }

    std::array<Engine::Asset<Engine::ObjectTemplate>, sizeof...(Windows)> _templates;
};

}  // namespace Game::UI
