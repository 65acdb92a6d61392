/*
 * Declares the window for the player's text together with what goes into the mail: the address of
 * the sending function, the HTTP client and the sources of the version, test and level in the
 * subject. SetParams brings the rating and the label and has to come before Show. OnSendClick
 * starts the mail, and Tell reports an empty text, success or failure.
 */
#pragma once

#include "engine/Forward.h"
#include "engine/fields/ContentName.h"
#include "game/analytics/Forward.h"
#include "game/menu/settings/FeedbackWindowParams.h"
#include "game/persistence/Forward.h"
#include "game/shared/Forward.h"
#include "game/windows/Forward.h"
#include "game/windows/StandardWindow.h"

namespace Game::UI {

// Takes what the player writes to the makers of the game, and tells whether it has reached them. The text
// stays until he closes the window himself, so that he can try again.
class FeedbackInputWindow final : public StandardWindow {
public:
    using Params = FeedbackWindowParams;

    void Construct(WindowManager& globalWindows, MenuWindowManager& windowManager,
                   const Managers::PackManager::UrlSettings& urls,
                   const Managers::VersionManager::GameVersion& version,
                   const Managers::RemoteSettingsManager::RemoteSettingsManager& remoteSettings,
                   const Managers::ABTestManager::ABTestManager& abTestManager,
                   const Systems::AnalyticsSystem::AnalyticsGlobalContext& analyticsContext,
                   Engine::HttpClient& http);
    void Fields(Engine::FieldVisitor& visit) override;
    // Taken by value and moved on, so a caller with a temporary copies no strings.
    void SetParams(Params params) { _params = std::move(params); }
    void Show() override;

private:
    void OnCloseClick();
    void OnSendClick();
    // Takes a text's key, not the text. Success is told through the same window as failure.
    void Tell(const Engine::TextKey& message);
    std::string GetSubject() const;

    // Used for the popups. The menu's window manager is needed just to register and isn't kept.
    WindowManager* _globalWindows = nullptr;
    const Managers::PackManager::UrlSettings* _urls = nullptr;
    const Managers::VersionManager::GameVersion* _version = nullptr;
    const Managers::RemoteSettingsManager::RemoteSettingsManager* _remoteSettings = nullptr;
    const Managers::ABTestManager::ABTestManager* _abTestManager = nullptr;
    const Systems::AnalyticsSystem::AnalyticsGlobalContext* _analyticsContext = nullptr;
    Engine::HttpClient* _http = nullptr;
    FeedbackWindowParams _params;
    Engine::Link<Engine::Button> _sendButton;
    Engine::Link<Engine::Button> _closeButton;
    Engine::Link<Engine::Button> _cancelButton;
    Engine::Link<Engine::Label> _labelText;
    Engine::Link<Engine::TextInput> _feedbackText;
};

}  // namespace Game::UI
