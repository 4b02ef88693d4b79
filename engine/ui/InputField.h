#pragma once

#include <string>

#include "engine/core/Signal.h"
#include "engine/ui/Control.h"
#include "engine/ui/Input.h"
#include "engine/ui/Text.h"

namespace engine {

// A text that the player writes. A tap begins; a tap elsewhere or the enter key ends it.
class InputField : public Control {
 public:
    Signal<const std::string&> changed;  // every real change, by typing or by code
    Signal<const std::string&> ended;

    const std::string& GetText() const { return _text; }
    void SetText(std::string_view text);

    void Begin();
    void End();
    bool IsWriting() const { return _isWriting; }

    void SetLimit(int letters) { _limit = letters; }  // 0: none
    void SetDigits(bool digits) { _onlyDigits = digits; }
    void SetMultiline(bool multiline) { _isMultiline = multiline; }
    void SetLines(int most) { _mostLines = most; }  // of several; 0: as many as there is room
    void SetShown(Ref<Text> text) { _shown = text; }
    void SetHint(Ref<Node> hint) { _hint = hint; }  // shows while there is no text
    void SetCaretColor(const Color& color) { _caretColor = color; }

    void OnClick(const Touch& touch) override;
    void OnCreate() override { Show(); }
    void OnUpdate() override;
    void OnDisable() override;

 private:
    void HearKey(Key key);
    void HearText(std::string_view text);
    void HearTap(Vec2 screenPoint);
    std::u32string Allowed(std::string_view text, std::u32string_view beside) const;
    void Change(std::u32string letters);
    void Show();
    void PlaceCaret();

    std::u32string _letters;
    std::string _text;
    size_t _caret = 0;  // letters before it
    size_t _first = 0;  // letters that are out of sight on the left
    int _limit = 0, _mostLines = 0;
    bool _onlyDigits = false, _isMultiline = false, _isWriting = false;
    Ref<Text> _shown;
    Ref<Node> _hint, _caretNode;
    Color _caretColor{0.886f, 0.322f, 0.243f, 1};
    double _caretSince = 0;
};

}  // namespace engine
