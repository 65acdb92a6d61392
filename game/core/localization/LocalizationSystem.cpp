/*
 * Holds the languages of the settings and answers keys from the selected one. The constructor
 * skips empty references and refuses to end without a language, so _current is a valid index into
 * _assets from the start and the lookups need no range check. The device's language and the step
 * to the next one both go through SelectAsset, which alone moves the index and announces the
 * change.
 */
#include "game/core/localization/LocalizationSystem.h"

#include <fmt/format.h>

#include "engine/base/ContentError.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/platform/System.h"
#include "engine/signals/SignalBus.h"
#include "game/core/localization/LocalizationAsset.h"
#include "game/shared/LogSystem.h"
#include "game/shared/StringExtensions.h"

namespace Game::Systems {

void LocalizationSettings::Fields(Engine::FieldVisitor& visit) {
    visit("LocalizationAssets", LocalizationAssets)("DefaultId", DefaultId);
}

LocalizationSystem::LocalizationSystem(const LocalizationSettings& settings, Engine::SignalBus* signalBus,
                                       LogSystem* log)
    : _defaultId(settings.DefaultId), _signalBus(signalBus), _log(log) {
    for (auto& asset : settings.LocalizationAssets) {
        if (!asset) continue;
        for (auto& other : _assets) {
            if (other->Id == asset->Id) {
                throw Engine::ContentError(fmt::format("Two localizations are called {}.", asset->Id));
            }
        }
        // The settings' order is kept: the first language answers until another is selected, and
        // SelectNextAsset walks the same order.
        _assets.push_back(asset);
    }
    if (_assets.empty()) throw Engine::ContentError("The game has no localization.");
}

void LocalizationSystem::Initialize() {
    SelectDeviceLanguage(Engine::System::GetLanguage());
}

void LocalizationSystem::SelectDeviceLanguage(std::string_view language) {
    // A new language has to be added here as well as in the settings, or devices that speak it get
    // the default one.
    const bool isSpoken = language == "en" || language == "de" || language == "ru";
    SelectAsset(isSpoken ? language : _defaultId);
}

void LocalizationSystem::SelectAsset(std::string_view id) {
    auto found = std::find_if(_assets.begin(), _assets.end(), [&](auto& asset) { return asset->Id == id; });
    if (found == _assets.end()) return;
    _current = static_cast<std::size_t>(found - _assets.begin());
    if (_log) _log->LogInfo(fmt::format("Select {} localization", id));
    // Fired after _current is set, so that listeners who read their texts in answer get the new
    // language.
    if (_signalBus) _signalBus->Fire(LocalizationChangedSignal{});
}

void LocalizationSystem::SelectNextAsset() {
    // With three languages, index 2 leads to (2 + 1) % 3 = 0. A single language is selected again.
    SelectAsset(_assets[(_current + 1) % _assets.size()]->Id);
}

std::string LocalizationSystem::_(const Engine::TextKey& key) const {
    auto& texts = _assets[_current]->Texts;
    if (auto found = texts.find(key.Get()); found != texts.end()) return found->second;
    if (_log) _log->LogError(fmt::format("Key: {} no found in localization", key.Get()));
    return key;
}

std::string LocalizationSystem::_(const Engine::TextKey& key,
                                  const std::vector<std::string>& arguments) const {
    auto text = _(key);
    for (std::size_t i = 0; i < arguments.size(); ++i) {
        // The doubled braces are fmt's escape for literal ones, so i = 0 looks for {0}. A
        // placeholder whose number has no argument stays in the text.
        StringExtensions::ReplaceAll(text, fmt::format("{{{}}}", i), arguments[i]);
    }
    return text;
}

const std::string& LocalizationSystem::CurrentLocalization() const {
    return _assets[_current]->Id;
}

}  // namespace Game::Systems
