#include "framework/FormPart.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "engine/core/Engine.h"
#include "framework/BaseUIForm.h"
#include "framework/FillRows.h"

namespace framework {

using namespace engine;

// The parts that have something to draw anew: at the end of each frame's work, before its picture.
class Drawings : public System {
 public:
    Drawings() {
        Engine::Current().At(Stage::LateUpdate, this, [this] { DrawAll(); });
    }
    void Add(FormPart* part) {
        if (std::find(_waiting.begin(), _waiting.end(), part) == _waiting.end())
            _waiting.emplace_back(part);
    }

 private:
    // What is drawn may show or make others, which then belong to the same picture.
    void DrawAll() {
        for (bool hasDrawn = true; std::exchange(hasDrawn, false);) {
            Engine::Current().StartWaiting();
            for (size_t i = 0; i < _waiting.size(); ++i)
                if (_waiting[i] && _waiting[i]->DrawStale()) hasDrawn = true;
        }
        std::erase_if(_waiting,
                      [](const Ref<FormPart>& part) { return !part || !part->IsStale(); });
    }

    std::vector<Ref<FormPart>> _waiting;
};

void FormPart::Redraw() {
    for (auto& part : Host().AllBelow<FormPart>())
        for (size_t i = 0; i < part->_drawings.size(); ++i) part->MarkStale(i);
}

bool FormPart::IsStillOpen() const {
    const auto form = Host().Above<BaseUIForm>();
    return IsRunning() && form && !form->IsClosing() &&
           Routines::BeganInFrame(*this) >= form->OpenedInFrame();
}

void FormPart::Dot(std::string_view node, Dots dot) {
    const size_t drawing = _drawings.size();
    Dot(node, [dot] { return RedDots::Current().Shines(dot); });
    if (RedDots::Current().ComesWithTime(dot))
        Listen(NotificationMsg::DotsOfTimeChange, [this, drawing] { MarkStale(drawing); });
}

void FormPart::Dot(std::string_view node, std::function<bool()> question,
                   std::initializer_list<NotificationMsg> events) {
    const size_t drawing = _drawings.size();
    Draw([dot = Need<Node>(node), question = std::move(question)] { dot->SetActive(question()); },
         events);
    Listen(NotificationMsg::DotsChange, [this, drawing] { MarkStale(drawing); });
}

void FormPart::AddDrawing(Callback<> draw, std::initializer_list<NotificationMsg> events) {
    const size_t drawing = _drawings.size();
    _drawings.push_back({std::move(draw)});
    MarkStale(drawing);
    for (auto event : events) Listen(event, [this, drawing] { MarkStale(drawing); });
}

void FormPart::AddRowClick(std::string_view list, std::string_view button, Callback<int> click) {
    RowsOf(Need<Node>(list)).OnRowClick(button, std::move(click));
}

void FormPart::MarkStale(size_t drawing) {
    _drawings[drawing].isStale = true;
    Engine::Current().Use<Drawings>().Add(this);
}

bool FormPart::IsStale() const {
    return std::any_of(_drawings.begin(), _drawings.end(),
                       [](const Drawing& drawing) { return drawing.isStale; });
}

bool FormPart::DrawStale() {
    bool hasDrawn = false;
    for (size_t i = 0; i < _drawings.size() && IsRunning(); ++i) {
        auto& drawing = _drawings[i];
        if (!drawing.isStale || drawing.frame == Clock::Frame()) continue;
        drawing.isStale = false;
        drawing.frame = Clock::Frame();
        hasDrawn = true;
        auto draw = drawing.draw;
        draw();
    }
    return hasDrawn;
}

}  // namespace framework
