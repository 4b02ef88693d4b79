/*
 * Puts the figure of the monster being fought on its place in the hall and gives the hall's cloths
 * and badges the look of one badge id. ShowMonster reads the player's own guild and builds a new
 * figure only when the monster's id has changed, while ShowColours goes by its argument alone and
 * keeps nothing.
 */
#include "ui/guild/Guild3D.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/guild_monster.pb.h"
#include "engine/animation/Actor.h"
#include "engine/draw/Picture.h"
#include "engine/puppet/Puppet.h"
#include "player/MessageExtend.h"
#include "player/PlayerData.h"
#include "player/parts/Guild.h"
#include "proto/Guild.pb.h"
#include "ui/widgets/GuildBanner.h"

namespace ui {

using namespace engine;
using player::MessageExtend;

COMPONENT(Guild3D) {}

namespace {

constexpr float KBeforeAltar = 3;

}  // namespace

void Guild3D::ShowMonster() {
    const auto place = Need<Node>("Monster");
    const auto guild = player::PlayerData::instance().guild->guildSelf;
    const bool isFought = guild && MessageExtend::IsMonsterStart(guild->guildmonsterginfo());
    place->SetActive(isFought);
    if (!isFought) return;
    const int32_t id = MessageExtend::GetCurMonsterStaticID(guild->guildmonsterginfo());
    // The id survives the hiding above, so a monster that comes back with the same id is shown
    // again without being rebuilt.
    if (id == MonsterStaticID) return;
    for (auto& before : place->Children()) before->Destroy();
    const auto record = config::CfgMgr::GetRecordById<Config::guild_monster>(id);
    // An id without a record is remembered as 0, so the next call looks it up again instead of
    // taking the emptied place as done.
    MonsterStaticID = record ? id : 0;
    if (!record) return;
    const auto monster = place->AddChild("公会魔物");
    monster->SetLocalScale(record->scale());
    const auto figure = monster->Add<Puppet>();
    figure->SetFigure(record->prefab());
    figure->SetAhead(KBeforeAltar);
    monster->Add<Actor>()->SetStates("hero");
}

void Guild3D::ShowColours(int32_t badge) {
    for (auto& picture : Host().AllBelow<Picture>()) {
        const auto& name = picture->Host().Name();
        if (name == "Cloth")
            picture->SetSprite(Sprites::Get("City/" + GuildBanner::ClothOf(badge)));
        if (name == "Badge")
            picture->SetSprite(Sprites::Get("Atlas_GuildIcon/" + GuildBanner::NameOf(badge)));
    }
}

}  // namespace ui
