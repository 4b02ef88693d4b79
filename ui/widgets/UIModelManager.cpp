/*
 * Builds an animated figure below a node of a form, or keeps the one that is there. ShowHero and
 * ShowPet pass their state machine and stars to ShowModel, which notes prefab and stars on a
 * ShownFigure. The next call compares these to choose between keeping and replacing. Play works on
 * the Actor beside it.
 */
#include "ui/widgets/UIModelManager.h"

#include "engine/animation/Actor.h"
#include "engine/puppet/Puppet.h"
#include "engine/ui/Showcase.h"
#include "engine/ui/Widget.h"

namespace ui {

using namespace engine;

COMPONENT(ShownFigure) {}

namespace {

// "rusk-5" shows "rusk": a prefab is a figure with its stars.
std::string FigureOf(std::string_view prefab) {
    // For "rusk-5" end is 4, the dash, so four letters stay. "rusk5" has no dash there and "rusk-"
    // no digit after it; both stay whole.
    const auto end = prefab.find_last_not_of("0123456789");
    if (end != prefab.npos && end + 1 < prefab.size() && prefab[end] == '-')
        prefab = prefab.substr(0, end);
    return std::string(prefab);
}

// What a hero takes with all that he holds; the ring of seven stars stands around him.
float ScaleFor(Vec2 room, int32_t stars) {
    constexpr float KPlain = 2.4f * Puppet::KUnits;
    constexpr int32_t KRingFrom = 7;
    const Vec2 hero = stars < KRingFrom ? Vec2(2.15f, 2.05f) : Vec2(2.4f, 2.45f);
    // The tighter side decides: 430 by 205 without the ring gives min(200, 100) = 100. A room
    // without height gets the plain scale.
    return room.y > 0 ? std::min(room.x / hero.x, room.y / hero.y) : KPlain;
}

// states: those of its state machine.
Ref<ShownFigure> ShowModel(std::string_view prefab, const std::string& states,
                           const Ref<Node>& node, int32_t stars) {
    constexpr std::string_view KName = "Model";
    if (auto before = node->Find(KName)) {
        const auto shown = before->Get<ShownFigure>();
        if (shown && shown->prefab == prefab && shown->stars == stars) return shown;
        before->Destroy();
    }
    if (!node->Get<Showcase>()) node->Add<Showcase>()->SetTakesHits(false);
    auto model = node->AddChild(KName);
    auto puppet = model->Add<Puppet>();
    puppet->SetFigure(FigureOf(prefab));
    // Without a plan there is nothing to scale or play, so the new node goes again and the caller
    // gets null.
    if (!puppet->Plan()) {
        model->Destroy();
        return nullptr;
    }
    puppet->SetStars(stars);
    puppet->SetFacing(Puppet::Facing::Right);
    auto actor = model->Add<Actor>();
    actor->SetStates(states);
    actor->SetUnscaled(true);
    const Rect area = node->GetOrAdd<Widget>()->Area();
    model->SetLocalPosition({area.Center().x, area.y, 0});
    // A figure larger than 1 is scaled down by its size; a smaller one is not enlarged.
    model->SetLocalScale(ScaleFor(area.Size(), stars) / std::max(1.f, puppet->Plan()->size));
    auto shown = model->Add<ShownFigure>();
    shown->prefab = prefab;
    shown->stars = stars;
    return shown;
}

}  // namespace

Ref<ShownFigure> UIModelManager::ShowHero(std::string_view prefab, const Ref<Node>& node,
                                          int32_t stars) {
    return ShowModel(prefab, "hero", node, stars);
}

Ref<ShownFigure> UIModelManager::ShowPet(std::string_view prefab, const Ref<Node>& node) {
    return ShowModel(prefab, "pet", node, 0);
}

void ShownFigure::Play(std::string_view pose) {
    auto actor = Need<Actor>("");
    actor->Set("Victory", pose == "Victory");  // else that one would end at once
    if (!actor->IsIn(pose)) actor->Play(pose, 0.1f);
}

}  // namespace ui
