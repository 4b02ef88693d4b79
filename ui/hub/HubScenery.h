#pragma once

#include "ui/hub/HubMoment.h"

namespace ui {

inline constexpr const char* KMusicOfTown = "主城音乐";

// What lies behind the main screen: the campaign's place, the town or the guild hall. Only one of
// them is seen and heard.
struct HubScenery {
    static void Show(HubMode mode);
    // The player goes there: it has its own music, and in the town the waves rest.
    static void GoTo(HubMode mode);
    // The fight is heard where it is seen: neither in the town nor behind a page that fills the
    // screen. Asked for in each frame.
    static void MuteFight(HubMode mode);
};

}  // namespace ui
