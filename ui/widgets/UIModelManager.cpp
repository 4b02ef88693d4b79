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
    model->Add<Actor>()->SetStates(modelPath.starts_with("PetModel/") ? "pet" : "hero");
    constexpr float KHeroHeight = 1.95f, KPlain = 2.4f * Puppet::KUnits;
    const Rect area = node->GetOrAdd<Widget>()->Area();
    model->SetLocalPosition({area.Center().x, area.y, 0});
    model->SetLocalScale(area.height > 0 ? area.height / KHeroHeight : KPlain);
    return model->Add<ShownFigure>();
}

void ShownFigure::Play(std::string_view pose) {
    Need<Actor>("")->Play(pose, 0.1f);
}

}  // namespace ui
