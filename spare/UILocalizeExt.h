#pragma once

#include <string>

#include "engine/core/Component.h"
#include "engine/core/Signal.h"

namespace spare {

// Beside a text: keeps its key, and tells others each time the text is shown that it was looked up.
// New texts have their key themselves: <Text key="UI_Mail"/>.
class UILocalizeExt : public engine::Component {
 public:
    std::string key;  // empty: what the text says when it is first shown
    engine::Signal<> onLocalize;

    void RuntimeUpdateKey(const std::string& newKey);
    void OnLocalize();

    void OnEnable() override;
    void OnStart() override;

 private:
    bool mStarted = false;
};

}  // namespace spare
