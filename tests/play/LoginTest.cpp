/*
 * Logs in with made-up accounts and checks what the player gains or keeps by it. BeginAs writes
 * the account into the launch settings and starts the game on the same device, so coins and names
 * carry over from one start to the next. Requests return promises, and these settle while the
 * session is stepped.
 */
#include "game/economy/wallets/CoinManager.h"
#include "game/rewards/login/FacebookSDK.h"
#include "tests/play/GameFixture.h"

namespace {

using Game::Managers::CoinManager::CoinManager;
using Game::Systems::FacebookSDKSystem::FacebookSDK;

// One run of the game after the other, on one device.
class LoginTest : public GameFixture {
protected:
    void BeginAs(const std::string& account) {
        auto options = Options();
        // The account is pasted in as raw JSON, so it must be a complete object, and it has to be
        // written before the game begins.
        Engine::Files::Write(options.launch.settings, R"({"LocalSocialLogin": )" + account + "}");
        Begin(options);
        Await(GameState::Menu);
    }
    FacebookSDK& Login() { return Get<FacebookSDK>(); }
    int Coins() { return Get<CoinManager>().GetCount(); }
    Engine::Promise<> LogIn() { return Finish(Login().Login()); }
    // The request has been made before the frames run, since the argument is evaluated first; 120
    // frames give it time to settle.
    Engine::Promise<> Finish(Engine::Promise<> promise) {
        Session().Step(120);
        return promise;
    }
};

TEST_F(LoginTest, EachAccountEarnsItsGiftOnce) {
    BeginAs(R"({"UserId": "a", "Name": "Runa"})");
    const int before = Coins(), gift = Login().GetGiftCount();
    EXPECT_TRUE(LogIn().IsResolved());
    EXPECT_EQ(Coins(), before + gift);
    EXPECT_EQ(Login().GetUsername(), "Runa");
    EXPECT_TRUE(Login().GetAvatar());
    EXPECT_TRUE(Finish(Login().Logout()).IsResolved());
    EXPECT_FALSE(Login().IsLoggedIn());
    LogIn();
    EXPECT_EQ(Coins(), before + gift);
    Login().SetNewName("Brenna");
    // An empty name does not replace the chosen one, as the check for Brenna shows below.
    Login().SetNewName("");
    BeginAs(R"({"UserId": "b", "Name": "Bero"})");
    LogIn();
    EXPECT_EQ(Coins(), before + 2 * gift);
    EXPECT_EQ(Login().GetUsername(), "Brenna") << "he has chosen that himself";
}

TEST_F(LoginTest, WhatFailsChangesNothing) {
    for (const char* account : {R"({"Outcome": "Cancelled"})", R"({"Outcome": "Failed"})"}) {
        BeginAs(account);
        const int before = Coins();
        EXPECT_TRUE(LogIn().IsRejected());
        EXPECT_EQ(Coins(), before);
        EXPECT_FALSE(Login().IsLoggedIn());
    }
    BeginAs(R"({"IsAvailable": false})");
    EXPECT_FALSE(Login().IsInitialized());
}

TEST_F(LoginTest, NamesAreMadeOfPlainCharacters) {
    BeginAs("{}");
    for (const char character : {'a', '7', '-', '_', '.'}) EXPECT_TRUE(Login().IsMatchChar(character));
    // The last is a byte outside ASCII.
    for (const char character : {' ', '!', '\xc3'}) EXPECT_FALSE(Login().IsMatchChar(character));
}

}  // namespace
