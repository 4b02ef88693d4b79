#include "server/answers/Chat.h"

#include "engine/core/Clock.h"
#include "net/FrameReader.h"
#include "server/Answers.h"

namespace server {

ANSWER(GetCacheChatListR, GetCacheChatListA) {
    answer = chat(player);
}

// Who says something reads it among the others' lines. Nobody else is here to read it.
NOTICE(SyncChat) {
    constexpr int KKept = 50;
    Msg::NotifyChat line;
    line.set_chatchannel(notice.chatchannel());
    line.set_content(notice.content());
    line.set_isface(notice.isface());
    line.set_playerid(player.info.id());
    line.set_playername(player.info.name());
    line.set_playerlevel(player.info.level());
    line.set_playerstar(player.info.star());
    line.set_playervip(player.info.viplevel());
    line.set_timestamp(static_cast<int32_t>(engine::Clock::UtcSeconds()));
    player.Push(line);
    auto& kept = chat(player);
    *kept.add_chatlist() = line;
    auto fits = [&] { return kept.ByteSizeLong() < net::FrameReader::KLargestBody - 2; };  // its id
    while (kept.chatlist_size() > KKept || !fits())
        kept.mutable_chatlist()->erase(kept.chatlist().begin());
}

}  // namespace server
