#pragma once

#include "engine/core/Signal.h"
#include "engine/ui/Image.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/Text.h"
#include "framework/widgets/LinkMarkup.h"

namespace framework {

// Beside a Text: shows links that can be tapped, and small pictures between the words. How they are
// written stands in LinkMarkup.h. What a target means is up to the listener.
//     _content->SetText(mail.content());
//     _content->onHrefClick.Add(this, [](const std::string& target) { Device::OpenAddress(target);
//     });
class LinkText : public engine::WidgetPart, public engine::TouchHandler {
 public:
    void SetText(std::string_view text);
    engine::Signal<const std::string&> onHrefClick;

    std::string hyperlinColor = "#A65A13";
    // Finds a picture by its plain name; none: those of the atlas "Images".
    static inline std::function<engine::SpriteRef(const std::string& name)> funLoadSprite;

    unsigned Hears() const override { return _markup.links.empty() ? 0 : Clicks; }
    void OnClick(const engine::Touch& touch) override;
    void OnCreate() override;
    void OnLateUpdate() override;

 private:
    engine::Ref<engine::Text> Shown() const { return Host().Get<engine::Text>(); }
    void ShowPictures();

    LinkMarkup _markup;
    std::vector<engine::Ref<engine::Image>> _pictures;  // the first ones are in use
    uint32_t _placedShape = 0;                          // of the text's box
};

}  // namespace framework
