/*
 * Shows a question over everything under the engine's root and hands back the number of the chosen
 * answer. Ask builds the sheet, then looks at its _answer every frame; a tap on a row or the back
 * key sets it.
 */
#include "ui/practice/Sheet.h"

#include "engine/core/Assets.h"
#include "engine/core/Engine.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"

namespace ui {

using namespace engine;
using framework::Fill;

COMPONENT(Sheet) {}

void Sheet::OnCreate() {
    PhonePage::OnCreate();
    OnRowClick("Panel/Answers", "", [this](int answer) { _answer = answer; });
}

void Sheet::SetData(const std::string& title, const std::string& text,
                    const std::vector<std::string>& answers) {
    Fill(this).Text("Panel/Title", title).Text("Panel/Text", text);
    framework::FillRows(
        Need<Node>("Panel/Answers"), "Practice/SheetAnswer", answers,
        [](Ref<Node> row, const std::string& answer) { Fill(row).Text("Label", answer); });
    // The back key counts from this: with four answers it gives 3.
    _answers = static_cast<int>(answers.size());
}

RoutineOf<int> Sheet::Ask(std::string title, std::string text, std::vector<std::string> answers) {
    const auto node = Assets::Create("Practice/Sheet", &Engine::Current().Root());
    const Ref<Sheet> sheet = node->Get<Sheet>();
    sheet->SetData(title, text, answers);
    while (!sheet->_answer) co_await NextFrame();
    // Copied out first, because the sheet that holds it goes with its node.
    const int answer = *sheet->_answer;
    node->Destroy();
    co_return answer;
}

}  // namespace ui
