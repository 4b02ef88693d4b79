#pragma once

#include <string_view>
#include <vector>

#include "engine/core/Callback.h"
#include "engine/core/Component.h"
#include "engine/core/Math.h"
#include "ui/basics/Landing.h"
#include "ui/widgets/UI_FlyAnim.h"

namespace Msg {
class LootObject;
enum TObjectType : int;
}  // namespace Msg

namespace framework {
struct Event;
}

namespace ui {

// Rewards that fly to where they are counted: to the hub or, in the guild boss's fight, to its
// counters. Icons are kept and used again. Nothing starts while their layer is hidden.
class FlyObjectControl : public engine::Component {
 public:
    static constexpr int maxIconsPerBurst = 25;
    static FlyObjectControl& instance();

    // ---- from a place on the field
    void SpawnFlyingCoinsOrExp(Msg::TObjectType kind, int64_t amount, const engine::Vec3& place);
    void SpawnFlyingMapProgress(int count, const engine::Vec3& place);
    void SpawnFlyingGuildBossRewards(Msg::TObjectType kind, int64_t amount,
                                     const engine::Vec3& place);
    void SpawnFlyingGuildBossProgress(const engine::Vec3& place);

    // ---- from a form
    void SpawnFlyingRewardsToTopBar(Msg::TObjectType kind, int64_t amount,
                                    const engine::Ref<engine::Node>& from);
    // It shows itself first, then drops into the chest.
    void SpawnFlyingItem(const Msg::LootObject& loot);

    // The player turns away: what was in the air counts at once.
    void LandAll();
    // The player has left the game: nothing of his flies on.
    void Clear();

    const std::vector<engine::Ref<UI_FlyAnim>>& flyingIcons() const { return _flyingIcons; }
    void OnCreate() override;

 private:
    struct Look {
        std::string_view atlas;
        std::string sprite;
        bool shrinks;
    };
    enum class Source { Field, Form };
    void Fly(Source source, int icons, const engine::Vec3& from, const Landing& to,
             const Look& look);
    void GoBelowPage(const framework::Event&);
    engine::Ref<UI_FlyAnim> IdleIcon();

    std::vector<engine::Ref<UI_FlyAnim>> _flyingIcons;
    std::vector<engine::Ref<engine::Node>> _flyingItems;
};

}  // namespace ui
