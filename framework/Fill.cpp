#include "framework/Fill.h"

#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "framework/UIManager.h"

namespace framework {

template <class T>
engine::Ref<T> Fill::Need(std::string_view path) const {
    auto node = _top->Find(path);
    if (auto found = node ? node->Get<T>() : nullptr) return found;
    engine::ThrowMissing(*_top, path, typeid(T));
}

Fill& Fill::Text(std::string_view path, std::string_view text) {
    Need<engine::Text>(path)->SetText(text);
    return *this;
}

Fill& Fill::Color(std::string_view path, const engine::Color& color) {
    Need<engine::Graphic>(path)->SetColor(color);
    return *this;
}

Fill& Fill::Picture(std::string_view path, std::string_view atlas, std::string_view name) {
    UIManager::SetImageSpriteFromAtlas(Need<engine::Image>(path), atlas, name);
    return *this;
}

Fill& Fill::Shown(std::string_view path, bool shown) {
    auto node = _top->Find(path);
    if (!node) engine::ThrowMissing(*_top, path, typeid(engine::Node));
    node->SetActive(shown);
    return *this;
}

Fill& Fill::Usable(std::string_view path, bool usable) {
    Need<engine::Control>(path)->SetUsable(usable);
    return *this;
}

Fill& Fill::Bar(std::string_view path, float value) {
    Need<engine::Slider>(path)->SetValue(value);
    return *this;
}

}  // namespace framework
