#pragma once

#include <functional>
#include <string>

#include "engine/base/Listeners.h"
#include "engine/scene/Link.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/PointerHandlers.h"

namespace Engine {

class Clock;
class Label;

// Lets the player write into a label. A press gives it the focus; a tap puts the cursor, which stays in its
// place while he scrolls. The placeholder shows while there is no text. Itself it draws only the cursor.
class TextInput final : public Graphic, public IClickHandler, public IFocusHandler {
public:
    // Answers the character to write, or 0 to refuse it.
    using Filter = std::function<char32_t(char32_t)>;

    void Construct(const Clock& clock) { _clock = &clock; }
    void Fields(FieldVisitor& visit) override;
    void Awake() override;

    // UTF-8.
    const std::string& GetText() const { return _text; }
    // Neither filtered nor told to anyone.
    void SetText(std::string_view text);
    void SetFilter(Filter filter) { _filter = std::move(filter); }

    // After every change by the player.
    int AddListener(const Lifetime::Token& owner, std::function<void(const std::string& text)> listener);

    void OnPointerClick(const PointerEvent& event) override;
    void OnFocus() override;
    void OnFocusLost() override;
    bool WantsText() const override { return true; }
    void OnText(std::string_view text) override;
    void OnKey(Key key) override;

protected:
    void DrawContent(SpriteBatcher& batcher, const DrawStyle& style) override;

private:
    void Insert(std::string_view text);
    void Erase(std::size_t from, std::size_t to);
    std::size_t Before(std::size_t index) const;
    std::size_t After(std::size_t index) const;
    void MoveCursor(std::size_t index);
    void Show();
    void KeepCursorInView();

    const Clock* _clock = nullptr;
    Link<Label> _label;
    Link<Object> _placeholder;
    bool _isMultiLine = false;
    // In characters; 0 is none.
    int _limit = 0;
    Filter _filter;

    std::string _text;
    // In bytes.
    std::size_t _cursor = 0;
    bool _hasFocus = false;
    double _blinkStart = 0;
    Listeners<const std::string&> _changed;
};

}  // namespace Engine
