#include "spare/Ways.h"

#include "framework/BaseUIForm.h"

namespace spare {
namespace {

std::function<void()> To(const char* form) {
    return [form] { framework::BaseUIForm::OpenUIForm(form); };
}

}  // namespace

// A screen or fight to which nothing else leads yet gets a row here. It goes once a button or a
// building of the town leads there.
const std::vector<Way>& Way::All() {
    static const std::vector<Way> all = {
        {"UI_OptionsTittle", To("OptionsUI")},
    };
    return all;
}

}  // namespace spare
