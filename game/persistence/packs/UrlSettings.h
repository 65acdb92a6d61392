#pragma once

#include <string>

#include "engine/data/Encoding.h"
#include "engine/fields/FieldVisitor.h"

namespace Game::Managers::PackManager {

// Where the game finds its servers and pages. Addresses that others append a path to end with "/".
struct UrlSettings {
    // A web function that takes feedback.
    std::string UrlFirebaseSendEmailFunction;
    std::string UrlBackendServer;
    // Serves level packs, patches, sales and tests, below a folder for each version of the game.
    std::string UrlPackServer;
    std::string UrlPrivacy;
    std::string SupportEmail;
    // The platform's store, up to where the game's own identifier belongs.
    std::string UrlStore;
    std::string ApplicationId;

    // The game's own page there.
    std::string GetStorePage() const { return UrlStore + Engine::ToUrlPiece(ApplicationId); }

    void Fields(Engine::FieldVisitor& visit);
};

// The mailbox that sends feedback where there is no web function. Its login and password come from the
// settings that the game is started with and never stand in the content.
struct EmailSettings {
    std::string Login;
    std::string Password;
    std::string Smtp;

    void Fields(Engine::FieldVisitor& visit);
};

}  // namespace Game::Managers::PackManager
