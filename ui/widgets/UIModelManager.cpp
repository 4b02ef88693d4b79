#include "ui/widgets/UIModelManager.h"

#include "engine/animation/Actor.h"
#include "engine/puppet/Puppet.h"
#include "engine/ui/Showcase.h"
#include "engine/ui/Widget.h"

namespace ui {

using namespace engine;

COMPONENT(ShownFigure) {}

namespace {

// "HeroModel/rusk-5" shows "rusk": a prefab is a figure with its stars.
std::string FigureOf(std::string_view modelPath) {
    modelPath.remove_prefix(std::min(modelPath.rfind('/') + 1, modelPath.size()));
    const auto end = modelPath.find_last_not_of("0123456789");
    if (end != modelPath.npos && end + 1 < modelPath.size() && modelPath[end] == '-')
        modelPath = modelPath.substr(0, end);
    return std::string(modelPath);
}

// What a hero takes with all that he holds; the ring of seven stars stands around him.
float ScaleFor(Vec2 room, int32_t stars) {
    constexpr float KPlain = 2.4f * Puppet::KUnits;
    constexpr int32_t KRingFrom = 7;
    const Vec2 hero = stars < KRingFrom ? Vec2(2.15f, 2.05f) : Vec2(2.4f, 2.45f);
    return room.y > 0 ? std::min(room.x / hero.x, room.y / hero.y) : KPlain;
}

}  // namespace

Ref<ShownFigure> UIModelManager::ShowModel(std::string_view modelPath, const Ref<Node>& node,
                                           int32_t stars) {
    constexpr std::string_view KName = "Model";
    if (auto before = node->Find(KName)) before->Destroy();
    if (!node->Get<Showcase>()) node->Add<Showcase>()->SetTakesHits(false);
    auto model = node->AddChild(KName);
    auto puppet = model->Add<Puppet>();
    puppet->SetFigure(FigureOf(modelPath));
    if (!puppet->Plan()) {
        model->Destroy();
        return nullptr;
    }
    puppet->SetStars(stars);
    puppet->SetFine(true);
    puppet->SetFacing(Puppet::Facing::Right);
    auto actor = model->Add<Actor>();
    actor->SetStates(modelPath.starts_with("PetModel/") ? "pet" : "hero");
    actor->SetUnscaled(true);
    const Rect area = node->GetOrAdd<Widget>()->Area();
    model->SetLocalPosition({area.Center().x, area.y, 0});
    model->SetLocalScale(ScaleFor(area.Size(), stars) / std::max(1.f, puppet->Plan()->size));
    return model->Add<ShownFigure>();
}

Ref<ShownFigure> UIModelManager::ShowHero(std::string_view prefab, const Ref<Node>& node,
                                          int32_t stars) {
    return ShowModel("HeroModel/" + std::string(prefab), node, stars);
}

Ref<ShownFigure> UIModelManager::ShowPet(std::string_view prefab, const Ref<Node>& node) {
    return ShowModel("PetModel/" + std::string(prefab), node);
}

void ShownFigure::Play(std::string_view pose) {
    auto actor = Need<Actor>("");
    actor->Set("Victory", pose == "Victory");  // else that one would end at once
    if (!actor->IsIn(pose)) actor->Play(pose, 0.1f);
}

}  // namespace ui
