/*
 * Plays one timeline of about two seconds: a band fades in and out, texts rise through it, the
 * gain counts up and arrows pass one after another. Show sets the start values and builds the
 * sequence in _showing; Hide stops it and hides the band, and is also what the sequence calls at
 * its end.
 */
#include "ui/widgets/PowerRise.h"

#include "engine/ui/Fade.h"
#include "engine/ui/Widget.h"
#include "framework/Fill.h"
#include "framework/GetString.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::Number;

COMPONENT(PowerRise) {}

void PowerRise::Hide() {
    _showing.Stop();
    Fill(this).Shown("fightBG1", false);
}

void PowerRise::Show(int32_t before, int32_t now) {
    // Comes before the check, so a call without a gain also ends what is still showing.
    Hide();
    if (now <= before) return;
    Fill(this)
        .Shown("fightBG1", true)
        .Shown("fightBG1/fightBG2/fightAddText", false)
        .Text("fightBG1/fightBG2/fightText",
              framework::GetString("UI_Fighting") + ": " + Number(before));
    auto band = Need<Fade>("fightBG1");
    auto texts = Need<Widget>("fightBG1/fightBG2");
    auto arrows = Need<Node>("fightBG1/ArrowGroup");
    const double height = Need<Widget>("fightBG1")->Height();
    const double low = -0.25 * height;  // from there they rise through the band
    band->SetAlpha(0);
    // With a height of 100 the texts start at -25, are at -5 after 0.3 seconds, and then drift on
    // more slowly.
    texts->SetOffset({0, low});

    _showing = Sequence(this);
    _showing.RealTime();
    _showing.Insert(0, Tween::Alpha(band, 1, 0.2)).Insert(1.8, Tween::Alpha(band, 0, 0.2));
    _showing.Insert(0, Tween::MoveY(texts, low + 0.2 * height, 0.3))
        .Insert(0.3, Tween::MoveY(texts, low + 0.3 * height, 1.7))
        .Insert(1.7, Tween::MoveY(texts, low + 0.5 * height, 0.3));
    _showing.Call(0.5, [this] { Fill(this).Shown("fightBG1/fightBG2/fightAddText", true); });
    // The old power stays as it is; just the gain counts, from 0.5 to 1.0 seconds, starting as its
    // text appears.
    _showing.Insert(0.5, Tween::Number(this, 0, now - before, 0.5, &PowerRise::Count));
    double start = 0;
    for (auto& place : arrows->Children()) {
        auto arrow = place->Need<Fade>("Arrow");
        // An earlier run leaves the arrow raised, so both alpha and offset are set back.
        arrow->SetAlpha(0);
        arrow->Need<Widget>("")->SetOffset({0, 0});
        _showing.Insert(start, Tween::Alpha(arrow, 1, 0.2))
            .Insert(start, Tween::MoveY(arrow, 0.5 * height, 1))
            .Insert(start + 0.7, Tween::Alpha(arrow, 0, 0.3));
        // Each arrow takes one second and starts 0.2 after the one before: the third runs from 0.4
        // to 1.4.
        start += 0.2;
    }
    _showing.OnEnd(this, &PowerRise::Hide);
}

void PowerRise::Count(double gain) {
    // The cast cuts off the fraction, so 12.7 is shown as "+12" on the way.
    Fill(this).Text("fightBG1/fightBG2/fightAddText",
                    "+" + std::to_string(static_cast<int64_t>(gain)));
}

}  // namespace ui
