/*
 * Keeps a text's key and posts onLocalize when the text starts, is enabled again or gets another
 * key.
 */
#include "spare/UILocalizeExt.h"

#include "engine/ui/Text.h"

namespace spare {

using namespace engine;

COMPONENT(UILocalizeExt) {
    it.Has("key", &UILocalizeExt::key);
}

void UILocalizeExt::OnStart() {
    mStarted = true;
    OnLocalize();
}

void UILocalizeExt::OnEnable() {
    // Enabling before the start is passed over, since OnStart tells it then; otherwise the first
    // showing would be told twice.
    if (mStarted) OnLocalize();
}

void UILocalizeExt::RuntimeUpdateKey(const std::string& newKey) {
    if (newKey.empty() || newKey == key) return;
    key = newKey;
    if (mStarted) OnLocalize();
}

void UILocalizeExt::OnLocalize() {
    auto text = Host().Get<Text>();
    // Taken over only while the key is empty, so later changes of the text don't alter it.
    if (key.empty() && text) key = text->GetText();
    onLocalize.Post();
}

}  // namespace spare
