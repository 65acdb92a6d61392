#pragma once

#include "engine/scene/Context.h"
#include "game/workers/clan/WorkerSettings.h"

namespace Game::Level {

// Puts a worker together, in the context at the root of his template. Other kinds replace parts.
class WorkerInstaller : public Engine::Installer {
public:
    void Fields(Engine::FieldVisitor& visit) override { _settings.Fields(visit); }
    void InstallBindings(Engine::Container& container) final;

private:
    virtual void BindController(Engine::Container& container);
    virtual void BindAnimation(Engine::Container& container);
    virtual void BindHandlers(Engine::Container& container);

    WorkerSettings _settings;
};

}  // namespace Game::Level
