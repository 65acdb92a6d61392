/*
 * Keeps a row of worker icons at a hut and moves them as workers come in, get busy or become free.
 * The icons are found once in Awake, and each worker who enters takes the next unused one, which
 * stays his. Every change sets the look of one icon and then calls SortIcons, which reads the
 * state back from the icons and gives them their places anew.
 */
#include "game/mapobjects/signs/WorkerIcons.h"

#include <algorithm>

#include "engine/render/SpriteRenderer.h"
#include "engine/scene/Context.h"
#include "game/mapobjects/buildings/WorkerBuilding.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(WorkerIcon, Engine::Component);
BRENNVALE_COMPONENT(WorkerIconController, Engine::Component);

// Lets whatever stands at a hut hear who comes and goes.
class WorkerIconControllerInstaller final : public Engine::Installer {
public:
    void InstallBindings(Engine::Container& container) override {
        auto& signals = container.Signals();
        signals.Declare<Hut::WorkerCreatedSignal>();
        signals.Declare<Hut::WorkerExitSignal>();
        signals.Declare<Hut::WorkerEnterSignal>();
    }
};
BRENNVALE_COMPONENT(WorkerIconControllerInstaller, Engine::Installer);

// ---- WorkerIcon

void WorkerIcon::Fields(Engine::FieldVisitor& visit) {
    visit("Enable", _enable)("Disable", _disable);
}

void WorkerIcon::SetParametrs(const Engine::Vec3& position, const IconStack& icons) {
    SetPosition(position);
    SetIcon(icons);
}

void WorkerIcon::SetPosition(const Engine::Vec3& position) {
    GetTransform().SetPosition(position);
}

void WorkerIcon::SetIcon(const IconStack& icons) {
    _enable->SetSprite(icons.Enable.Share());
    _disable->SetSprite(icons.Disable.Share());
}

void WorkerIcon::Enable() {
    _state = EState::Enable;
    Show(true, false);
}

void WorkerIcon::Disable() {
    _state = EState::Disable;
    Show(false, true);
}

void WorkerIcon::Unvisible() {
    // Leaves _state alone, unlike Enable and Disable, since SortIcons goes by that field and not
    // by what is visible.
    Show(false, false);
}

void WorkerIcon::Show(bool enable, bool disable) {
    _enable->GetObject().SetActive(enable);
    _disable->GetObject().SetActive(disable);
}

// ---- WorkerIconController

void WorkerIconController::Construct(StateController& workerBuilding) {
    _workerBuilding = dynamic_cast<WorkerBuilding*>(&workerBuilding);
}

void WorkerIconController::Awake() {
    _workerIcons = GetObject().FindAll<WorkerIcon>(true);
    for (auto* icon : _workerIcons) icon->Unvisible();
}

WorkerIcon* WorkerIconController::Find(const IWorker& worker) const {
    // Workers are told apart by address, so a worker in the row has to outlive his entry; nothing
    // here takes entries out.
    const auto found = std::ranges::find(_row, &worker, &Row::value_type::first);
    return found == _row.end() ? nullptr : found->second;
}

void WorkerIconController::OnWorkerEnter(IWorker& worker) {
    auto* icon = Find(worker);
    if (!icon) {
        // The length of the row is also the index of the next unused icon. With three icons the
        // fourth worker finds number 3 equal to the size and gets none; later calls for him then
        // end at Find. Without a hut the row stays empty. A worker who comes in again keeps his
        // icon and is only enabled.
        const auto number = _row.size();
        if (!_workerBuilding || number == _workerIcons.size()) return;
        icon = _workerIcons[number];
        icon->SetParametrs(_workerBuilding->GetPositionWorkerIcon(static_cast<int>(number)),
                           worker.GetIconStack());
        _row.emplace_back(&worker, icon);
    }
    icon->Enable();
    SortIcons();
}

void WorkerIconController::OnWorkerBusy(IWorker& worker) {
    auto* icon = Find(worker);
    if (!icon) return;
    icon->Disable();
    SortIcons();
}

void WorkerIconController::OnWorkerFree(IWorker& worker) {
    auto* icon = Find(worker);
    if (!icon) return;
    icon->Enable();
    SortIcons();
}

// Free workers go in at the front and busy ones at the back, so the free ones come out in reverse
// order: free A, free B, busy C becomes B, A, C. The hut is used without a check because the row
// has entries only if there is one.
void WorkerIconController::SortIcons() {
    Row sorted;
    for (auto& entry : _row) {
        const bool isFree = entry.second->GetState() == WorkerIcon::EState::Enable;
        sorted.insert(isFree ? sorted.begin() : sorted.end(), entry);
    }
    _row = std::move(sorted);
    for (std::size_t i = 0; i < _row.size(); ++i) {
        _row[i].second->SetPosition(_workerBuilding->GetPositionWorkerIcon(static_cast<int>(i)));
    }
}

}  // namespace Game::MapObjects
