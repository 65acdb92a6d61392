#pragma once

#include <vector>

#include "engine/Forward.h"
#include "engine/render/Sprite.h"
#include "engine/ui/CanvasGroup.h"
#include "game/hud/hints/UIHintRow.h"

namespace Game::UI {

class HintSprites;

// A hint at a map object or a worker: a bubble that holds rows, or a plain picture. It stands above its
// object, or beside or below it where the screen ends. `UIHintManager` hands them out.
class UIHint final : public Engine::Component, public Level::IHint {
public:
    using Pool = Engine::Pool<UIHint, Level::IHintProvider*, UIHintType>;

    void Construct(const HintSprites& sprites, UIHintRow::Pool& rows, Engine::TweenRunner& tweens,
                   const Engine::Clock& clock);
    void Fields(Engine::FieldVisitor& visit) override;
    void Awake() override;

    // Invisible until it fades in.
    void Spawned(Level::IHintProvider* provider, UIHintType type);
    void Despawned();

    UIHint& SetType(UIHintType type) override;
    UIHint& SetPosition(const Engine::Vec3& position) override;
    UIHint& AddRow(const Level::UIRowDefinition& row) override { return Add(row); }
    UIHint& AddRow(const Level::UIRowDefinitionNegative& row) override { return Add(row); }
    UIHint& AddRow(const Level::UIRowDefinitionSlash& row) override { return Add(row); }
    UIHint& AddRow(const Level::UIRowDefinitionMixed& row) override { return Add(row); }
    UIHint& AddRow(const Level::UIRowDefinitionWorker& row) override { return Add(row); }
    void FitToScreen() override;
    UIHintType GetHintType() const { return _type; }

    // Each ends the fade before it, with its callback.
    void FadeIn();
    void FadeOut(std::function<void()> callback) { Fade(0.3, std::move(callback)); }
    void FadeFastOut(std::function<void()> callback) { Fade(0.05, std::move(callback)); }
    void FadeVeryFastOut(std::function<void()> callback) override { Fade(0, std::move(callback)); }

private:
    template <class Row>
    UIHint& Add(const Row& definition) {
        NewRow().Fill(definition);
        return *this;
    }
    UIHintRow& NewRow();
    void ClearRows();
    void SetImage();
    void ShowBubble(const Engine::SpritePtr& sprite);
    void ShowIcon(const Engine::SpritePtr& sprite);
    void SetPivot(Engine::Vec2 pivot);
    void MoveTo(UIHintType side, Level::EHintPositionType anchor);
    void Fade(double seconds, std::function<void()> callback);

    const HintSprites* _sprites = nullptr;
    UIHintRow::Pool* _rowPool = nullptr;
    Engine::TweenRunner* _tweens = nullptr;
    const Engine::Clock* _clock = nullptr;
    Engine::Link<Engine::CanvasGroup> _group;
    Engine::Link<Engine::UiImage> _background;
    Engine::Link<Engine::UiImage> _tip;
    Engine::Link<Engine::UiImage> _body;
    Engine::RectTransform* _rect = nullptr;
    // Only while it is shown.
    Level::IHintProvider* _provider = nullptr;
    UIHintType _type = UIHintType::Give;
    std::vector<UIHintRow*> _rows;
};

}  // namespace Game::UI
