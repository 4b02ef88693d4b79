// What a player sets about himself: his name, his account; and gift codes.
#include "server/answers/Settings.h"

#include <algorithm>
#include <map>

#include "config/AwardsOf.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/gift_code_award.pb.h"
#include "config/tables/language_ui.pb.h"
#include "engine/draw/Names.h"
#include "proto/Login.pb.h"
#include "proto/Player.pb.h"
#include "proto/Purchases.pb.h"
#include "server/Answers.h"
#include "server/People.h"
#include "server/PracticeServer.h"
#include "server/Purse.h"

namespace server {
namespace {

// Changes what a player sets about himself: name, portrait and region, the account he is bound to,
// and the gift codes he uses. A new name goes through Rename, which checks it, takes the price and
// only then stores it. Used gift codes are kept for each player by the number of their award.
// Binding is refused when the player has another account or the account has another player.
constexpr int KLongestName = 14;

// The codes that are known here, in any letter case, with their record in the table
// gift_code_award.
const std::map<std::string, int32_t> KGiftCodes = {{"lantern", 1}, {"hearth", 2}, {"heroes", 3}};

const Kept<Msg::HeroIdList> gifts("gifts");  // the awards of gift codes that he has had

// Counts characters, not bytes. In UTF-8 each byte after the first of a character has the form
// 10xxxxxx, and those are left out: a word of one plain letter and one accented letter takes three
// bytes but counts as 2.
auto LetterCount(const std::string& text) {
    return std::count_if(text.begin(), text.end(), [](char c) { return (c & 0xC0) != 0x80; });
}

// What clients call somebody who has no name yet: "Player" in any language, and his number.
bool IsStandIn(const std::string& name, const Player& player) {
    const auto number = std::to_string(player.info.id());
    if (!player.info.name().empty() || !name.ends_with(number)) return false;
    const auto word = name.substr(0, name.size() - number.size());
    const auto texts = config::CfgMgr::NeedRecordById<Config::language_ui>("UI_Name");
    return word == texts->en() || word == texts->cn() || word == texts->tw() ||
           word == texts->ja() || word == texts->kr();
}

bool IsTaken(const std::string& name, const Player& player) {
    if (IsTheNameOfSomebody(name)) return true;
    // Without a connection there is no server to ask, and only the first test counts.
    return player.connection && player.connection->server.players.HasOther(name, player);
}

void Rename(Player& player, const std::string& name, Msg::ChangePlayerInfoA& answer) {
    // An empty name finds nothing either, so this refuses both no name and one made of spaces.
    if (name.find_first_not_of(' ') == name.npos) throw Refusal(Msg::ERR_PlayerNameEmpty);
    if (LetterCount(name) > KLongestName) throw Refusal(Msg::ERR_PlayerNameMaxLength);
    if (IsTaken(name, player)) throw Refusal(Msg::ERR_PlayerNameExsit);
    // The first change is free: the mark is still unset then, and it is set below whatever the
    // price was.
    const int32_t price =
        player.info.ischangename() ? config::LuaFunc::instance().KChangePlayerNameConsumeVrmb : 0;
    // Paid before the name is stored, so if Take refuses, the old name stays.
    Purse(player).Take(Msg::EObject_VRmb, price);
    player.info.set_name(name);
    player.info.set_ischangename(true);
    answer.set_newname(name);
    answer.set_consumevrmb(price);
}

}  // namespace

// The code must be a key of KGiftCodes, in lower case, or at() throws; GiftCodeAwardR hands over
// the key that it has found.
bool HasUsedCode(Player& player, const std::string& code) {
    const auto& had = gifts(player).heroidlist();
    return std::ranges::find(had, KGiftCodes.at(code)) != had.end();
}

// Whoever saves his portrait alone sends the name that he has along.
ANSWER(ChangePlayerInfoR, ChangePlayerInfoA) {
    const auto& name = request.newname();
    if (!name.empty() && name != player.info.name() && !IsStandIn(name, player))
        Rename(player, name, answer);
    if (request.portrait()) player.info.set_portrait(request.portrait());
    if (!request.newregion().empty()) player.info.set_region(request.newregion());
    // The stored portrait is sent, so it is right even when the request had 0; the region is only
    // repeated from the request and may be empty.
    answer.set_portrait(player.info.portrait());
    answer.set_newregion(request.newregion());
}

ANSWER(GiftCodeAwardR, GiftCodeAwardA) {
    // The keys are in lower case, so "Lantern" finds the same code as "lantern".
    auto code = KGiftCodes.find(engine::LowerCase(request.code()));
    if (code == KGiftCodes.end()) throw Refusal(Msg::ERR_GiftCodeNotExsit);
    if (HasUsedCode(player, code->first)) throw Refusal(Msg::ERR_GiftCodeHasUsed);
    const auto award = config::CfgMgr::NeedRecordById<Config::gift_code_award>(code->second);
    Purse(player).Give(config::AwardsOf(*award), answer.mutable_awardlist());
    // The number of the award is kept, not the text, so two codes with the same award would count
    // as one.
    gifts(player).add_heroidlist(code->second);
}

ANSWER(AccountBindR, AccountBindA) {
    const auto& own = player.info.accountid();
    // Binding again to the same account passes this test and the next, so a repeated request gets
    // the same answer.
    if (!own.empty() && own != request.accountid()) throw Refusal(Msg::ERR_PlayerBindOtherAccount);
    for (auto other : player.connection->server.players.Of({"", request.accountid()}))
        if (other != &player) throw Refusal(Msg::ERR_AccountBindOtherPlayer);
    player.info.set_accountid(request.accountid());
    answer.set_accountid(request.accountid());
    answer.set_playerid(player.info.id());
}

}  // namespace server
