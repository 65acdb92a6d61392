#pragma once

#include <string>

#include "engine/scene/Bindings.h"
#include "game/core/flow/UIGlobalCanvas.h"

// For installers: windows are made from their templates when their context is built.
namespace Game::UI {

using WindowTemplate = Engine::Asset<Engine::ObjectTemplate>;

// Below a place of the canvas for the whole run.
template <class Window>
void InstallGlobal(Engine::Container& container, const WindowTemplate& source, std::string node) {
    container.Bind<Window>().FromExisting(
        Engine::FromTemplate<Window>(source, Engine::NodeOf<UIGlobalCanvas>(std::move(node))));
}

// Below the scene's own canvas, with which it goes.
template <class Window>
void InstallInScene(Engine::Container& container, const WindowTemplate& source) {
    container.Bind<Window>().FromExisting(
        Engine::FromTemplate<Window>(source, Engine::Node("Canvas/Windows")));
}

// In the strip of the menu's pages.
template <class Tab>
void InstallTab(Engine::Container& container, const WindowTemplate& source) {
    container.Bind<Tab>().FromExisting(Engine::FromTemplate<Tab>(source, Engine::Node("Canvas/Tabs")));
}

}  // namespace Game::UI
