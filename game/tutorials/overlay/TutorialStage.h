#pragma once

#include <optional>
#include <vector>

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "game/core/Forward.h"
#include "game/level/PlayerFeedback.h"
#include "game/tutorials/overlay/ArrowTutorial.h"
#include "game/tutorials/overlay/TutorialStroke.h"

namespace Game::UI {

class Hole;
class UITimeDisplay;

// Puts the parts of a step where they belong: the openings in the dimmed screen, the hands, the rings, and
// the chief with his sentence on the free side.
class TutorialStage final : public Engine::Component {
public:
    void Construct(const Managers::CameraManager::InterfaceCamera& interfaceCamera,
                   TutorialStroke::Pool& strokes, TutorialTimebar::Pool& timebars,
                   UITimeDisplay& timeDisplay);
    void Fields(Engine::FieldVisitor& visit) override;
    void Awake() override;

    // `slot`: the button of the bonus, if the step presents one.
    void Show(const TutorialStep& step, const Engine::Object* slot);
    void Clear();

    void StopArrow(int index) { (index == 0 ? _arrow : _arrow2)->Stop(); }
    // All can be seen until the step ends.
    void Brighten();
    // The touch went elsewhere.
    void WarnOfMiss();
    // Only the goal is pointed at while the worker is on his way.
    void SetDragging(bool isDragging);

private:
    void ShowTimeBar();
    void ShowStar();
    void ShowOne(const TutorialStep& step);
    void ShowWithPlace(const TutorialStep& step);
    void ShowTwo(const TutorialStep& step);
    void ShowSlot(const Engine::Object& slot);
    void Aim(ArrowTutorial& arrow, const Level::Bounds& bounds, EArrowType type);
    void AddStroke(const Engine::Vec3& place, float radius);
    bool IsLow(Engine::Vec2 place) const;
    // Away from what the step is about.
    void PlaceContent(Engine::Vec2 lowest);

    const Managers::CameraManager::InterfaceCamera* _interfaceCamera = nullptr;
    TutorialStroke::Pool* _strokePool = nullptr;
    TutorialTimebar::Pool* _timebarPool = nullptr;
    UITimeDisplay* _timeDisplay = nullptr;

    Engine::Link<Hole> _hole;
    Engine::Link<ArrowTutorial> _arrow;
    Engine::Link<ArrowTutorial> _arrow2;
    // The chief and his bubble.
    Engine::Link<Engine::RectTransform> _content;
    Engine::Link<Engine::Object> _label;
    // Lies over the bonuses.
    Engine::Link<Engine::Object> _bonusBlockedLayer;

    // Else there is neither hand nor ring.
    bool _asksForTouch = false;
    std::vector<TutorialStroke*> _tutorialStrokes;
    TutorialTimebar* _timebar = nullptr;
    // Where the time bar belongs, while it is elsewhere.
    std::optional<Engine::Vec3> _timeDisplayHome;
    EArrowType _secondArrow{};
    Level::Bounds _secondBounds;
    Engine::Vec2 _contentHome{0, 0};
};

}  // namespace Game::UI
