#pragma once

#include <filesystem>

#include "engine/async/RoutineRunner.h"
#include "engine/data/Files.h"
#include "services/attribution/IAttribution.h"

namespace Engine {
class FieldVisitor;
}

namespace Services {

struct FileAttributionSettings {
    bool RefusesPurchases = false;
    // Before the answer to a purchase, in real time.
    double AnswerSeconds = 0.5;

    void Fields(Engine::FieldVisitor& visit);
};

// What the service would tell about the player is a JSON object in the file `attribution.json` beside the
// save, such as {"media_source": "cliffside", "campaign": "berries"}.
class FileAttribution final : public IAttribution {
public:
    FileAttribution(const FileAttributionSettings& settings, const Engine::AppFolders& folders,
                    Engine::RoutineRunner& routines)
        : _settings(settings), _file(folders.persistentData / "attribution.json"), _routines(routines) {}

    void Start(const AttributionSettings& settings, IAttributionListener& listener) override;
    void ValidatePurchase(const PurchaseToValidate& purchase) override;

private:
    FileAttributionSettings _settings;
    std::filesystem::path _file;
    Engine::RoutineRunner& _routines;
    IAttributionListener* _listener = nullptr;
    Engine::Lifetime _lifetime;
};

}  // namespace Services
