/*
 * Writes the name with ever fewer letters until it fits, down to a single one.
 */
#include "ui/widgets/WriteName.h"

#include "framework/Plain.h"

namespace ui {

void WriteName(engine::Text& text, std::string_view name) {
    int letters = framework::KLongestName;
    do text.SetText(framework::Plain(name, letters));
    while (!text.Fits() && --letters > 0);
}

}  // namespace ui
