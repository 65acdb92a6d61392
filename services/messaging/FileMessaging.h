#pragma once

#include <filesystem>

#include "engine/async/RoutineRunner.h"
#include "engine/data/Files.h"
#include "services/messaging/IPushMessaging.h"

namespace Engine {
class FieldVisitor;
}

namespace Services {

struct FileMessagingSettings {
    EMessagingStatus Status = EMessagingStatus::Available;
    // Before each answer, in real time.
    double AnswerSeconds = 0.5;

    void Fields(Engine::FieldVisitor& visit);
};

// Messages are lines of the file `push.jsonl` beside the save, such as
// {"Id": "7", "Title": "Berries!", "Tag": "berries", "IsOpened": true}. Whatever is put there arrives within
// a second, and the file goes.
class FileMessaging final : public IPushMessaging {
public:
    FileMessaging(const FileMessagingSettings& settings, const Engine::AppFolders& folders,
                  Engine::RoutineRunner& routines)
        : _settings(settings), _file(folders.persistentData / "push.jsonl"), _routines(routines) {}

    void CheckDependencies(const Engine::Lifetime::Token& owner,
                           std::function<void(EMessagingStatus)> onAnswer) override;
    void Listen(const Engine::Lifetime::Token& owner,
                std::function<void(const PushMessage&)> onMessage) override;
    void Subscribe(const std::string& topic, const Engine::Lifetime::Token& owner,
                   std::function<void()> onAnswer) override;
    void RequestPermission(const Engine::Lifetime::Token& owner, std::function<void()> onAnswer) override;

private:
    void AnswerLater(const Engine::Lifetime::Token& owner, std::function<void()> answer);

    FileMessagingSettings _settings;
    std::filesystem::path _file;
    Engine::RoutineRunner& _routines;
};

}  // namespace Services
