#pragma once

#include <string>
#include <vector>

#include "engine/core/Signal.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"

namespace engine {

// Shows one of several choices; a tap opens the list of all. The list is a node with a layout, or
// with a ScrollView around one, to which a row is added for each choice: a copy of a template with
// a Button and a Text, named as the choice. Where there is no room below, the list lies above.
class Dropdown : public Control {
 public:
    Signal<int> changed;  // every real change, by touch or by code

    void SetChoices(std::vector<std::string> choices);
    const std::vector<std::string>& Choices() const { return _choices; }
    int Value() const { return _value; }
    void SetValue(int value);
    void SetValueSilently(int value);  // tells nobody

    void Open();
    void Close();
    bool IsOpen() const { return _list && _list->IsActive(); }

    void SetShown(Ref<Text> text) { _shown = text; }
    void SetList(Ref<Node> list) { _list = list; }
    void SetRow(std::string_view templatePath) { _rowTemplate = templatePath; }

    void OnClick(const Touch& touch) override;
    void OnCreate() override;
    void OnDisable() override;

 private:
    void FillList();
    void MoveList(const Ref<Node>& parent);
    void Fit(Widget& list, float scale) const;
    void CloseAtTaps(Node& canvas);

    std::vector<std::string> _choices;
    int _value = 0;
    Ref<Text> _shown;
    Ref<Node> _list, _listHome, _shield;
    Vec2 _listOffset{0};  // at home
    std::string _rowTemplate;
};

}  // namespace engine
