// Fights between players, as the client has noted them: each is kept as long as its record.
#include <algorithm>
#include <filesystem>

#include "engine/core/Files.h"
#include "server/Answers.h"
#include "server/PracticeServer.h"
#include "server/Refusal.h"
#include "server/answers/Arena.h"
#include "server/answers/Ladder.h"

namespace server {
namespace {

// Keeps the replays of fights as files, in one folder for each player and with the battle's id as
// the file name. A notice stores a replay, a request reads it back. Files whose battle is in
// neither the arena's nor the ladder's records are cleared away when the next replay comes in.
std::string FolderOf(const Player& player) {
    return player.connection->server.home + "/replays/" + std::to_string(player.info.id());
}

std::string PathOf(const Player& player, int64_t battleID) {
    return FolderOf(player) + "/" + std::to_string(battleID);
}

void DropForgotten(Player& player) {
    // Before the first replay there is no folder; with an error code the iterator is then simply
    // at its end instead of throwing.
    std::error_code none;
    for (auto& file : std::filesystem::directory_iterator(FolderOf(player), none)) {
        const auto isItsRecord = [&](auto& record) {
            return std::to_string(record.br().battleid()) == file.path().filename().string();
        };
        if (std::ranges::none_of(arena(player).battlerecordlist(), isItsRecord) &&
            std::ranges::none_of(ladder(player).ladderbattlerecordlist(), isItsRecord))
            std::filesystem::remove(file.path(), none);
    }
}

}  // namespace

// It comes before the report that makes the record.
NOTICE(SyncPVPBattleRecord) {
    // Clearing must come before writing: the new battle has no record yet, so its file would be
    // deleted at once.
    DropForgotten(player);
    engine::Files::Write(PathOf(player, notice.battleid()), notice.recordzip());
}

ANSWER(GetBattleRecordR, GetBattleRecordA) {
    const auto replay = engine::Files::Read(PathOf(player, request.battleid()));
    if (!replay) throw Refusal(Msg::ERR_ArenaBattleRecord);
    answer.set_battlid(request.battleid());
    answer.set_recordzip(*replay);
}

}  // namespace server
