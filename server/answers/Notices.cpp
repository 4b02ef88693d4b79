// Small things between the client and the server: settings, marks, the texts that only the server
// has.
#include "proto/Maps.h"
#include "proto/Notices.pb.h"
#include "server/Answers.h"
#include "server/PracticeServer.h"
#include "server/answers/Chat.h"

namespace server {

// Copies what the client reports about settings, hints and red points straight into the player's
// info and data, with no answer sent. The one request here is for a text: its id is looked up
// among the server's texts, and an id that isn't there is refused.
NOTICE(SyncAutoSkillState) {
    player.info.set_isautoskill(notice.isautoskill());
}
NOTICE(SyncBattleSpeed) {
    player.info.set_battlespeed(notice.battlespeed());
}
NOTICE(SyncChangeRegion) {
    player.info.set_region(notice.newregion());
}
NOTICE(SyncChangeLanguage) {
    language(player).set_value(notice.language());
}
NOTICE(SyncIsNoNoticeBoard) {
    player.info.set_isnonoticeboard(notice.isnonoticeboard());
}
NOTICE(SyncIsAutoDecompose) {
    player.info.set_isautodecompose(notice.isautodecompose());
}
NOTICE(SyncIsJumpBattle) {
    player.info.set_isjumpbattle(notice.isjumpbattle());
}
NOTICE(SyncIsHeroDecomposePrompt) {
    player.info.set_isherodecomposeprompt(notice.isherodecomposeprompt());
}

// Hints come back: only the device knows them.
NOTICE(SyncGuideStep) {
    constexpr int KLastLesson = 30;
    // Steps outside 1 to 30 are dropped without an error, so the map holds no stray keys from
    // here: 0 and 31 change nothing.
    if (notice.guidestep() < 1 || notice.guidestep() > KLastLesson) return;
    proto::EntryFor(player.data.mutable_guidestatus(), notice.guidestep())->set_value(true);
}

NOTICE(SyncDailyRedPoint) {
    proto::EntryFor(player.data.mutable_dailyrpstatus(), notice.rptype())->set_value(true);
}

NOTICE(SyncUnlockedFunctionKnown) {
    auto& marked = *player.data.mutable_unlockedfunctionlist();
    // std::remove only moves the entries that stay to the front, and erase then cuts off the rest.
    // A function that isn't in the list changes nothing, so the same notice may come twice.
    marked.erase(std::remove(marked.begin(), marked.end(), notice.function()), marked.end());
}

ANSWER(DyncLanguageR, DyncLanguageA) {
    auto text = player.connection->server.texts.find(request.id());
    if (text == player.connection->server.texts.end()) throw Refusal(Msg::ERR_LogicErr);
    answer = text->second;
}

}  // namespace server
