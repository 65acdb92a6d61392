/*
 * A shared base deals with the test id, the text and the press, while two small subclasses choose
 * between the manager's calls for AB and for ABC tests. A separate component makes the buttons and
 * hands out the ids.
 */
#pragma once

#include "engine/fields/Asset.h"
#include "engine/scene/ObjectTemplate.h"
#include "game/devtools/panel/UIDevButton.h"
#include "game/persistence/Forward.h"

// A button for each test that the player is in: it names his option and moves him to the next one.
namespace Game::UI {

class DevTestButton : public UIDevButton {
public:
    void Construct(Managers::ABTestManager::ABTestManager& abTestManager);
    void SetTest(const std::string& id);

protected:
    // Goes into the button's text as its only argument, and is asked for anew at each Refresh that
    // shows the button.
    virtual std::string GetOption() const = 0;
    virtual void Toggle() = 0;
    Managers::ABTestManager::ABTestManager& GetTests() const { return *_abTestManager; }
    const std::string& GetTestId() const { return _testId; }

private:
    void OnButtonClick() override;
    std::string GetText() const override;
    // Without an id there is no test to name, so the button stays hidden between its Awake and
    // SetTest.
    bool IsUseful() const override { return !_testId.empty(); }

    Managers::ABTestManager::ABTestManager* _abTestManager = nullptr;
    std::string _testId;
};

class UIDevABTestButton final : public DevTestButton {
    std::string GetOption() const override;
    void Toggle() override;
};

class UIDevABCTestButton final : public DevTestButton {
    std::string GetOption() const override;
    void Toggle() override;
};

// Makes them when the menu begins.
class UIDevABTestButtons final : public Engine::Component {
public:
    void Construct(const Managers::ABTestManager::ABTestManager& abTestManager) {
        _abTestManager = &abTestManager;
    }
    void Fields(Engine::FieldVisitor& visit) override;
    void Awake() override;

private:
    void Make(const Engine::Asset<Engine::ObjectTemplate>& source, const std::string& testId);

    // Const, since the maker only lists the running tests; the buttons hold a pointer of their own
    // through which they can toggle.
    const Managers::ABTestManager::ABTestManager* _abTestManager = nullptr;
    Engine::Asset<Engine::ObjectTemplate> _template;
    Engine::Asset<Engine::ObjectTemplate> _abcTemplate;
};

}  // namespace Game::UI
