/*
 * Shows marked-up text through the Text beside it, lays images over the room left for pictures,
 * and posts the target of a tapped link. SetText stores the markup; the images are placed later,
 * in OnLateUpdate, since their places depend on the laid-out text.
 */
#include "framework/widgets/LinkText.h"

#include "framework/widgets/ResourceImages.h"

namespace framework {

using namespace engine;

COMPONENT(LinkText) {
    it.Has("text", &LinkText::SetText);
    it.Has("linkColor", &LinkText::hyperlinColor);
}

void LinkText::OnCreate() {
    Host().GetOrAdd<Text>()->SetTakesHits(true);
}

void LinkText::SetText(std::string_view text) {
    // The colour is written into the shown text here, so a later change of hyperlinColor shows
    // only after the next SetText.
    _markup = LinkMarkup::Read(text, hyperlinColor);
    Host().GetOrAdd<Text>()->SetText(_markup.shown);
    // Forgets the last placing, so that OnLateUpdate places the new text's pictures.
    _placedShape = 0;
}

// Once the layouts have given the text its width.
void LinkText::OnLateUpdate() {
    if (_placedShape == GetWidget().ShapeVersion()) return;
    _placedShape = GetWidget().ShapeVersion();
    ShowPictures();
}

void LinkText::ShowPictures() {
    const size_t count = _markup.pictures.size();
    while (_pictures.size() < count) _pictures.push_back(Host().AddChild("Picture")->Add<Image>());
    // Images are kept for reuse; those beyond the new count are only hidden.
    for (size_t i = 0; i < _pictures.size(); ++i) _pictures[i]->Host().SetActive(i < count);
    for (size_t i = 0; i < count; ++i) {
        auto& picture = _markup.pictures[i];
        auto sprite = funLoadSprite ? funLoadSprite(picture.sprite)
                                    : ResourceImages::GetSprite(picture.sprite);
        _pictures[i]->SetSprite(sprite);
        _pictures[i]->Host().SetActive(sprite != nullptr);
        auto& widget = _pictures[i]->GetWidget();
        widget.SetSize(Vec2(picture.size));
        const Rect room = Shown()->LetterBox(picture.place);
        widget.Host().SetLocalPosition(Vec3(room.Center(), 0));
    }
}

void LinkText::OnClick(const Touch& touch) {
    auto point = GetWidget().ToLocal(touch.position);
    if (!point) return;
    for (auto& link : _markup.links)
        for (auto& box : Shown()->LineBoxes(link.first, link.end))
            if (box.Contains(*point)) {
                const std::string target = link.target;  // a listener may set another text
                return onHrefClick.Post(target);
            }
}

}  // namespace framework
