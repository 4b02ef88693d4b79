#include "ui/copies/ChooseTeam.h"

#include <algorithm>

#include "config/tables/CfgMgr.h"
#include "config/tables/mythical_copy.pb.h"
#include "framework/XConsts.h"
#include "player/PlayerData.h"
#include "player/parts/Formations.h"
#include "player/units/HeroData.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"

namespace ui {

using player::PlayerData;

namespace {

bool IsAllowed(const player::HeroRef& hero, const Config::mythical_copy_Record& stage) {
    return !std::ranges::count(stage.forbidden_camp(), hero->Camp()) &&
           !std::ranges::count(stage.forbidden_classes(), hero->Classes());
}

}  // namespace

// Until there is a form to choose on, those who idle go into the fight.
void ChooseTeam(TeamChosen chosen, int32_t mythicalCopy) {
    const auto& player = PlayerData::instance();
    const int32_t index = player.PlayerInfo->idleformation();
    const auto stage = config::CfgMgr::GetRecordById<Config::mythical_copy>(mythicalCopy);
    player::Formation team;
    if (const auto idling = player.formations->GetFormation(index))
        for (auto [id, place] : *idling) {
            const auto hero = player.HeroesList.Get(id);
            if (!stage || !hero || IsAllowed(hero, *stage)) team.Set(id, place);
        }
    Msg::FormationInfo info;
    info.set_index(stage ? framework::XConsts::KMythicalFormationIndex : index);
    proto::FromMap(team, info.mutable_formation());
    chosen(info, player.formations->PetFormation.Get(index));
}

}  // namespace ui
