/*
 * Gathers changes to the server's texts into one delayed write of their table.
 */
#include "config/TextKeeper.h"

#include <utility>

#include "config/tables/CfgMgr.h"
#include "config/tables/language_dync.pb.h"
#include "engine/core/Log.h"
#include "engine/core/Routine.h"

namespace config {

TextKeeper::~TextKeeper() {
    Write();
}

void TextKeeper::OnTextsChanged() {
    // A write is already due and will include this change.
    if (std::exchange(_isWaiting, true)) return;
    engine::Routines::AfterReal(this, 1, [this] { Write(); });
}

void TextKeeper::Write() {
    if (!std::exchange(_isWaiting, false)) return;
    // Serialized on the calling thread, so the writing thread works on a copy of its own.
    auto write = [table = CfgMgr::GetTable<Config::language_dync>()->SerializeAsString()] {
        // What can't be kept is asked for again.
        engine::Guard("keeping the server's texts",
                      [&] { CfgMgr::SaveTableEncrypt("language_dync", table); });
    };
    // A future from std::async waits when destroyed, so the keeper's end waits for this write.
    _writing = std::async(std::launch::async, std::move(write));
}

}  // namespace config
