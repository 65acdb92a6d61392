#pragma once

#include <functional>
#include <string>

#include "engine/base/Lifetime.h"

namespace Services {

struct PushMessage {
    std::string Id;
    std::string Title;
    std::string Tag;
    // The player has opened the game with it.
    bool IsOpened = false;
};

enum class EMessagingStatus { Available, Unavailable, Disabled, Invalid, Updating, Missing };

// Messages that a server sends to the device. Every answer comes later, on the main thread, and none once
// `owner` has ended.
class IPushMessaging {
public:
    virtual ~IPushMessaging() = default;
    virtual void CheckDependencies(const Engine::Lifetime::Token& owner,
                                   std::function<void(EMessagingStatus)> onAnswer) = 0;
    // From now on messages arrive, also one that has started the game.
    virtual void Listen(const Engine::Lifetime::Token& owner,
                        std::function<void(const PushMessage&)> onMessage) = 0;
    virtual void Subscribe(const std::string& topic, const Engine::Lifetime::Token& owner,
                           std::function<void()> onAnswer) = 0;
    virtual void RequestPermission(const Engine::Lifetime::Token& owner, std::function<void()> onAnswer) = 0;
};

}  // namespace Services
