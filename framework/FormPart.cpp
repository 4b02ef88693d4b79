/*
 * Parts collect their drawings in OnCreate, and Drawings runs the stale ones once per frame in
 * LateUpdate. A notification or Redraw only marks drawings as stale, so however many arrive in a
 * frame, the work is done once. Drawings holds the parts, and each part holds its own drawings
 * with their stale flag and last frame.
 */
#include "framework/FormPart.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "engine/core/Engine.h"
#include "framework/BaseUIForm.h"
#include "framework/FillRows.h"

namespace framework {

using namespace engine;

// All parts, which are drawn at the end of each frame's work, before its picture.
class Drawings : public System {
 public:
    Drawings() {
        Engine::Current().At(Stage::LateUpdate, this, [this] { DrawAll(); });
        UINotificationCenter::Instance().told.Add(this, [this] { _isTold = true; });
    }
    void Add(FormPart* part) { _parts.emplace_back(part); }
    bool IsDrawing() const { return _isDrawing; }

 private:
    // What is drawn may show or make others, which then belong to the same picture.
    void DrawAll() {
        std::erase_if(_parts, [](const Ref<FormPart>& part) { return !part; });
        // Reset before drawing begins: a notification that comes during the drawing sets it again
        // and counts for the next frame.
        if (std::exchange(_isTold, false))
            for (auto& part : _parts) part->MarkStale();
        for (bool hasDrawn = true; std::exchange(hasDrawn, false);) {
            Engine::Current().StartWaiting();
            _isDrawing = true;
            // By index, since a drawing may Add parts and so move the vector's storage. Parts
            // added meanwhile are reached in the same pass.
            for (size_t i = 0; i < _parts.size(); ++i)
                if (_parts[i] && _parts[i]->DrawStale()) hasDrawn = true;
            _isDrawing = false;
        }
    }

    std::vector<Ref<FormPart>> _parts;
    bool _isTold = false, _isDrawing = false;
};

void FormPart::Redraw() {
    for (auto& part : Host().AllBelow<FormPart>()) part->MarkStale();
}

bool FormPart::IsDrawing() {
    return Engine::Current().Use<Drawings>().IsDrawing();
}

// A routine begun in frame 120 gets false if the form was opened again in frame 150, as 120 < 150.
bool FormPart::IsStillOpen() const {
    const auto form = Host().Above<BaseUIForm>();
    return IsRunning() && form && !form->IsClosing() &&
           Routines::BeganInFrame(*this) >= form->OpenedInFrame();
}

void FormPart::Dot(std::string_view node, Dots dot) {
    Dot(node, [dot] { return RedDots::Current().Shines(dot); });
}

void FormPart::Dot(std::string_view node, std::function<bool()> question) {
    Draw([dot = Need<Node>(node), question = std::move(question)] { dot->SetActive(question()); });
}

void FormPart::AddDrawing(Callback<> draw) {
    // Only the first drawing registers the part, so it stands in _parts once.
    if (_drawings.empty()) Engine::Current().Use<Drawings>().Add(this);
    _drawings.push_back({std::move(draw)});
}

void FormPart::AddRowClick(std::string_view list, std::string_view button, Callback<int> click) {
    RowsOf(Need<Node>(list)).OnRowClick(button, std::move(click));
}

void FormPart::MarkStale() {
    for (auto& drawing : _drawings) drawing.isStale = true;
}

bool FormPart::DrawStale() {
    bool hasDrawn = false;
    for (size_t i = 0; i < _drawings.size() && IsRunning(); ++i) {
        auto& drawing = _drawings[i];
        // One that went stale again after it was drawn stays stale until the next frame. That also
        // lets DrawAll's loop end when two drawings keep marking each other.
        if (!drawing.isStale || drawing.frame == Clock::Frame()) continue;
        drawing.isStale = false;
        drawing.frame = Clock::Frame();
        hasDrawn = true;
        // A copy, because the function may add a drawing, which can move _drawings and leave the
        // reference dangling.
        auto draw = drawing.draw;
        draw();
    }
    return hasDrawn;
}

}  // namespace framework
