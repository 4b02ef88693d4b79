/*
 * Maps a kind of thing to the getter and setter of the number that holds it in the player's
 * record, so that one lookup serves kinds that differ just in their field. A caller asks CounterOf
 * for the entry and, unless it gets null, calls Add on it. Add then reads and writes the record
 * through the entry's two member pointers. The tells value is merely carried along; nothing in
 * these functions acts on it.
 */
#include "player/parts/Counters.h"

#include "player/Change.h"
#include "player/Numbers.h"
#include "player/PlayerData.h"
#include "proto/Player.pb.h"

namespace player {

const Counter* CounterOf(Msg::TObjectType kind) {
    using Info = Msg::PlayerInfo;
    // Built once, on the first call, so a pointer handed out stays valid from then on. Entries
    // without a fourth value get Nobody from the struct's default. Getter and setter of an entry
    // must name the same field; the compiler accepts a mixed pair.
    static const Counter counters[] = {
        {Msg::EObject_MagicDust, &Info::magicdust, &Info::set_magicdust, Counter::Money},
        {Msg::EObject_TrailPoint, &Info::trailpoint, &Info::set_trailpoint},
        {Msg::EObject_AdvanceExp, &Info::heroadvanceexp, &Info::set_heroadvanceexp, Counter::Money},
        {Msg::EObject_BaseSummonScroll, &Info::basicsummonscroll, &Info::set_basicsummonscroll,
         Counter::CityOnGain},
        {Msg::EObject_HeroicSummonScroll, &Info::heroicsummonscroll, &Info::set_heroicsummonscroll,
         Counter::City},
        {Msg::EObject_BaseMissionScroll, &Info::basicheromissionscroll,
         &Info::set_basicheromissionscroll},
        {Msg::EObject_HeroicMissionScroll, &Info::heroicheromissionscroll,
         &Info::set_heroicheromissionscroll},
        {Msg::EObject_SoulStone, &Info::soulstone, &Info::set_soulstone},
        {Msg::EObject_MiracleGem, &Info::miraclegem, &Info::set_miraclegem, Counter::CityOnGain},
        {Msg::EObject_MiracleShard, &Info::miracleshard, &Info::set_miracleshard},
        {Msg::EObject_FriendGift, &Info::friendgift, &Info::set_friendgift},
        {Msg::EObject_SkillMaterial, &Info::roleskillmaterial, &Info::set_roleskillmaterial},
        {Msg::EObject_NormalChip, &Info::normalchip, &Info::set_normalchip},
        {Msg::EObject_AdvancedChip, &Info::advancedchip, &Info::set_advancedchip},
        {Msg::EObject_Reputation, &Info::reputation, &Info::set_reputation},
        {Msg::EObject_LuckyCoin, &Info::luckycoin, &Info::set_luckycoin},
        {Msg::EObject_GuildCoin, &Info::guildgold, &Info::set_guildgold},
        {Msg::EObject_PetExp, &Info::petexp, &Info::set_petexp},
        {Msg::EObject_PetStone, &Info::petstone, &Info::set_petstone},
        {Msg::EObject_WonderGem, &Info::wondergem, &Info::set_wondergem},
        {Msg::EObject_ForgeStone, &Info::forgestone, &Info::set_forgestone},
        {Msg::EObject_CollegeMoney, &Info::collegemoney, &Info::set_collegemoney},
    };
    // The first match wins, so a second entry for the same kind would have no effect.
    for (auto& counter : counters)
        if (counter.kind == kind) return &counter;
    return nullptr;
}

void Counter::Add(int64_t num) const {
    // The setter wants the new total, not the change, so the present value is read first.
    auto& info = Change(PlayerData::instance().PlayerInfo);
    (info.*set)(Counted((info.*get)(), num));
}

}  // namespace player
