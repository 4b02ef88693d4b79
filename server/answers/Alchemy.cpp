// Gold for nothing or for diamonds: three offers, each once until they come anew.
#include "config/Alchemy.h"

#include "config/LuaFunc.h"
#include "engine/core/Clock.h"
#include "proto/Daily.pb.h"
#include "proto/Maps.h"
#include "server/Answers.h"
#include "server/Chores.h"
#include "server/Purse.h"
#include "server/Quests.h"
#include "server/Unlocks.h"

namespace server {

// Sells gold through offers that each carry a flag for taken. The answer checks the flag, takes
// the price, pays the gold, sets the flag and stamps lastrecievealchemy. The chore clears all
// flags once KAlchemyRefreshCD seconds have passed since that stamp, so taking another offer puts
// off the renewal of those taken before.
CHORE(OfferAlchemyAnew) {
    if (engine::Clock::UtcSeconds() <
        int64_t{player.info.lastrecievealchemy()} + config::LuaFunc::instance().KAlchemyRefreshCD)
        return false;
    bool wasTaken = false;
    for (auto& offer : *player.data.mutable_alchemyinfolist()) {
        wasTaken |= offer.value();
        offer.set_value(false);
    }
    // The stamp stays as it is, so the chore keeps getting this far until the next offer is taken;
    // wasTaken keeps it from pushing each time.
    if (wasTaken) player.Push(Msg::NotifyAlchemyRefresh());
    return wasTaken;
}

// The middle one is free once a day, for a film.
ANSWER(RecieveAlchemyR, RecieveAlchemyA) {
    NeedOpen(player, Msg::EGameFunction_Alchemy);
    const auto kind = request.alchemytype();
    auto& info = player.info;
    auto offer = proto::EntryOf(*player.data.mutable_alchemyinfolist(), kind);
    if (!offer || offer->value()) throw Refusal(Msg::ERR_AlchemyHasRecieved);
    if (request.isad() && (kind != Msg::EAlchemyType_Basic || info.isalchemyad()))
        throw Refusal(Msg::ERR_AdAwardMaxTimes);
    const int32_t price = request.isad() ? 0 : config::AlchemyPrice(kind);
    Purse(player).Take(Msg::EObject_VRmb, price);
    const int32_t money = config::AlchemyMoney(kind, info.level(), info.viplevel());
    Purse(player).Earn(Msg::EObject_Money, money);
    offer->set_value(true);
    info.set_lastrecievealchemy(static_cast<int32_t>(engine::Clock::UtcSeconds()));

    Quests quests(player);
    quests.Did(Deed::GoldBrewed);
    // A basic offer whose table price is 0 also uses up the day's free one, even if isad wasn't
    // set.
    if (kind == Msg::EAlchemyType_Basic && price == 0) {
        quests.Did(Deed::SurpriseTaken);
        info.set_isalchemyad(true);
    }
    answer.set_alchemytype(kind);
    answer.set_vrmb(price);
    answer.set_money(money);
    answer.set_lastrecievealchemy(info.lastrecievealchemy());
}

}  // namespace server
