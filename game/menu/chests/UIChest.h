#pragma once

#include <optional>

#include "engine/Forward.h"
#include "engine/fields/ContentName.h"
#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "game/core/Forward.h"
#include "game/level/Forward.h"
#include "game/records/Forward.h"
#include "game/windows/Forward.h"
#include "game/windows/ITutorialObject.h"

namespace Game::UI {

// A chest of the menu that the player fills by playing. While it is not ready, a tap explains it.
class UIChest : public Engine::Component, public ITutorialObject {
public:
    void Construct(Engine::SignalBus& signalBus, WindowManager& globalWindows, MenuWindowManager& menuWindows,
                   const Systems::LocalizationSystem& localizationSystem, IUIIconLocator& iconLocator);
    void Fields(Engine::FieldVisitor& visit) override;
    void Awake() override;
    void Start() override { UpdateState(); }

    void SetParent(Engine::Object& parent) override;
    void ResetObject() override;
    Engine::RectTransform& GetRectTransform() const override;

protected:
    struct Explanation {
        std::string icon;
        Engine::TextKey header;
        Engine::TextKey text;
        // What has to be reached.
        int goal;
        Systems::AnalyticsSystem::EScreenType screen;
    };

    virtual void UpdateState() = 0;
    virtual void OnOpenClick() = 0;
    virtual Explanation Explain() const = 0;

    // Of the chest and of what shows that it is ready.
    void ShowReady(bool isReady);
    void SetCount(const std::string& text);
    void SetProgress(int count, int maximum);
    // With a sound.
    void Announce(const Engine::TextKey& text);

    Engine::SignalBus& GetSignalBus() const { return *_signalBus; }
    MenuWindowManager& GetMenuWindows() const { return *_menuWindows; }
    const Systems::LocalizationSystem& GetLocalization() const { return *_localizationSystem; }
    Engine::Object& GetClosed() const { return *_close; }

private:
    // Where it belongs while a lesson has it.
    struct Place {
        Engine::Object* parent;
        Engine::Vec2 position;
        Engine::Vec2 scale;
    };

    void OnPopupClick();
    void PutInto(const Place& place);

    Engine::SignalBus* _signalBus = nullptr;
    WindowManager* _globalWindows = nullptr;
    MenuWindowManager* _menuWindows = nullptr;
    const Systems::LocalizationSystem* _localizationSystem = nullptr;
    IUIIconLocator* _iconLocator = nullptr;
    Engine::Link<Engine::Button> _openButton;
    Engine::Link<Engine::Button> _popupButton;
    Engine::Link<Engine::Object> _open;
    Engine::Link<Engine::Object> _close;
    Engine::Link<Engine::Object> _light;
    Engine::Link<Engine::Label> _count;
    // May be missing.
    Engine::Link<Engine::UiImage> _fill;
    std::optional<Place> _home;
};

}  // namespace Game::UI
