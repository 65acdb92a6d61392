#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "engine/ui/UiImage.h"

namespace Game::UI {

// A bar or a ring over a map object. It stays where it was put, whatever the object does.
class ProgressBar : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& visit) override;
    void Spawned(const Engine::Vec3& position);
    // 0..1
    void SetProgress(float progress) { _fill->SetFillAmount(progress); }

private:
    Engine::Link<Engine::UiImage> _fill;
};

}  // namespace Game::UI
