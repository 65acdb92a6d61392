/*
 * Names the fields of the server and mail settings for the visitor and checks the pack server's
 * address.
 */
#include "game/persistence/packs/UrlSettings.h"

namespace Game::Managers::PackManager {

void UrlSettings::Fields(Engine::FieldVisitor& visit) {
    visit("UrlFirebaseSendEmailFunction", UrlFirebaseSendEmailFunction)("UrlBackendServer", UrlBackendServer)(
        "UrlPackServer", UrlPackServer)("UrlPrivacy", UrlPrivacy)("SupportEmail", SupportEmail)(
        "UrlStore", UrlStore)("ApplicationId", ApplicationId);
    // An empty address passes. It is tested first because back() on an empty string is undefined.
    visit.Check(UrlPackServer.empty() || UrlPackServer.back() == '/', "UrlPackServer", "has to end with /");
}

void EmailSettings::Fields(Engine::FieldVisitor& visit) {
    visit("Login", Login)("Password", Password)("Smtp", Smtp);
}

}  // namespace Game::Managers::PackManager
