/*
 * Tells whether something in the guild's monster fights waits for the player, and writes the
 * server's messages into the records that these checks read. The player's own part is
 * GuildMonsterPInfo, while the state of the bosses lies in guildSelf of the Guild part. Each check
 * first goes through OpenGuild and is false if that gives nothing. Pushes replace what is held,
 * and accepted answers update the player's part, the guild's bosses or the bag.
 */
#include "player/parts/GuildMonster.h"

#include <algorithm>

#include "config/tables/CfgMgr.h"
#include "config/tables/guildExpData.pb.h"
#include "player/Change.h"
#include "player/MessageExtend.h"
#include "player/PlayerData.h"
#include "player/Pushes.h"
#include "player/Refill.h"
#include "player/parts/Bag.h"
#include "player/parts/Guild.h"
#include "player/parts/Unlocks.h"
#include "proto/Guild.pb.h"
#include "proto/Maps.h"
#include "proto/PlayerData.pb.h"
#include "proto/PlayerRecords.pb.h"

namespace player {
namespace {

constexpr int32_t KGoldDonation = 1;  // a bit of ContributionIndex

// None while the player can't take part.
Kept<Msg::GuildSelf> OpenGuild(const GuildMonster& own) {
    bool isOpen =
        PlayerData::instance().unlocks->IsGameFunctionEnable(Msg::EGameFunction_GuildMonster);
    // A guild that is returned also vouches for GuildMonsterPInfo being there, and the checks
    // below dereference it on the strength of that.
    return isOpen && own.GuildMonsterPInfo ? PlayerData::instance().guild->guildSelf : nullptr;
}

}  // namespace

// A login without this record sets it to none, so nothing of an earlier login is left.
void GuildMonster::Fill(const Msg::GetPlayerDataA& msg) {
    GuildMonsterPInfo = msg.has_guildmonsterpinfo() ? Share(msg.guildmonsterpinfo()) : nullptr;
}

bool GuildMonster::CheckGuildMonsterAwardRp() const {
    auto guild = OpenGuild(*this);
    if (!guild) return false;
    auto& bosses = guild->guildmonsterginfo().bosslist();
    return std::ranges::any_of(bosses, [this](auto& boss) {
        // An award waits when the boss is passed and awardstate has no entry for his id.
        // GuildMonsterAwardA writes that entry, which ends the wait.
        return boss.state() == Msg::Passed &&
               !proto::EntryOf(std::as_const(*GuildMonsterPInfo).awardstate(), boss.bossid());
    });
}

// True only while the fight is on, some monster is still alive and the player hasn't fought at
// all: one battle is enough to make it false.
bool GuildMonster::CheckGuildMonsterBattleRp() const {
    auto guild = OpenGuild(*this);
    return guild && MessageExtend::IsMonsterStart(guild->guildmonsterginfo()) &&
           !MessageExtend::IsAllMonsterKilled(guild->guildmonsterginfo()) &&
           GuildMonsterPInfo->battletimes() == 0;
}

bool GuildMonster::CheckGuildMonsterContributionRp() const {
    auto guild = OpenGuild(*this);
    if (!guild || MessageExtend::IsMonsterStart(guild->guildmonsterginfo())) return false;
    auto level = config::CfgMgr::GetRecordById<Config::guildExpData>(guild->guild_lv());
    // The guild's level sets how much must be contributed. With 100 needed and 60 given, an index
    // of 2 gives true, since 2 & 1 is 0, but 3 gives false, since the gold bit is set. A level
    // without a row gives false.
    return level && guild->guildmonsterginfo().contribution() < level->open_monster() &&
           !(GuildMonsterPInfo->contributionindex() & KGoldDonation);
}

bool GuildMonster::CheckGuildMonsterRp() const {
    return CheckGuildMonsterAwardRp() || CheckGuildMonsterBattleRp() ||
           CheckGuildMonsterContributionRp();
}

// ---------------------------------------------------------------- what the server tells

PUSH(GuildMonsterPInfo) {
    PlayerData::instance().guildMonster->GuildMonsterPInfo =
        std::make_shared<Msg::GuildMonsterPInfo>(msg);
}

PUSH(GuildMonsterGInfo) {
    auto guild = PlayerData::instance().guild->guildSelf;
    // The bosses are part of the guild's record, so without one there is nowhere to put the
    // message, and it is dropped.
    if (!guild) return;
    *Change(guild).mutable_guildmonsterginfo() = msg;
}

PUSH(GuildMonsterBoss) {
    auto guild = PlayerData::instance().guild->guildSelf;
    if (!guild) return;
    for (auto& boss : *Change(guild).mutable_guildmonsterginfo()->mutable_bosslist()) {
        // The boss is replaced as a whole. An id that isn't in the list changes no entry and adds
        // none.
        if (boss.bossid() == msg.bossid()) boss = msg;
    }
}

namespace {

// Whoever has never taken part has no record yet.
Msg::GuildMonsterPInfo& OwnPart() {
    // This must be a reference, so that a record made here becomes the one the part holds and not
    // just a local one.
    auto& own = PlayerData::instance().guildMonster->GuildMonsterPInfo;
    if (!own) own = std::make_shared<Msg::GuildMonsterPInfo>();
    return Change(own);
}

}  // namespace

ACCEPTED(GuildMonsterContributionA) {
    auto& player = PlayerData::instance();
    auto& own = OwnPart();
    // These three are totals and overwrite the old values, while the money and vrmb below are
    // amounts spent and are subtracted from the bag.
    own.set_contributiontimes(msg.contributiontimes());
    own.set_contributionindex(msg.contributionindex());
    own.set_contributionall(msg.contributionall());
    if (msg.consumemoney())
        player.bag->SubMoney(msg.consumemoney(), Msg::EMoneySubType_GuildMonster);
    if (msg.consumevrmb()) player.bag->SubVrmb(msg.consumevrmb(), Msg::EVRmbSubType_GuildMonster);
}

ACCEPTED(GuildMonsterBeginA) {
    const auto guild = PlayerData::instance().guild->guildSelf;
    if (!guild || !msg.has_ginfo()) return;
    *Change(guild).mutable_guildmonsterginfo() = msg.ginfo();
}

ACCEPTED(GuildMonsterAwardA) {
    proto::EntryFor(OwnPart().mutable_awardstate(), msg.bossid())->set_value(msg.indexaward());
    PlayerData::instance().bag->GainObjects(msg.lootlist(),
                                            Msg::EObjectSourceType_ChallengeExtraAward);
}

ACCEPTED(GuildMonsterBattleA) {
    auto& player = PlayerData::instance();
    player.bag->GainObjects(msg.lootlist(), Msg::EObjectSourceType_HuntingBoss);
    // The server's count replaces the old one, and once it isn't 0, CheckGuildMonsterBattleRp
    // stops reporting.
    OwnPart().set_battletimes(msg.battletimes());
    if (msg.consumevrmb())
        player.bag->SubVrmb(msg.consumevrmb(), Msg::EVRmbSubType_GuildMonsterBattle);
}

}  // namespace player
