#pragma once

#include <vector>

#include "framework/BaseUIForm.h"
#include "proto/Guild.pb.h"

namespace ui {

// Members of the player's guild in the order of what they have done for it: a page of Form/Ranking.
class GuildRanking : public framework::BaseUIForm {
 public:
    enum class Gone { Nameless, PassedOver };  // who has left the guild
    explicit GuildRanking(Gone gone = Gone::Nameless)
        : BaseUIForm(framework::UIType::PopUp()), _gone(gone) {}
    void OnCreate() override;

 protected:
    using Rows = google::protobuf::RepeatedPtrField<Msg::GuildMonsterRankBase>;
    void AwaitRanking();  // until it is set, nothing is said of it
    // ownPlace 0: he has none.
    void SetRanking(const Rows& rows, int32_t ownPlace, int64_t ownScore);

 private:
    void ShowRanking();
    void FillRow(engine::Ref<engine::Node> row, int index);
    void Visit(int64_t member);

    const Gone _gone;
    bool _isSet = false;
    Rows _rows;
    Rows _best, _others;  // of these, on the podium and below it
    int32_t _ownPlace = 0;
    int64_t _ownScore = 0;
};

// What rankings show of a member. Whoever has left keeps his place without a name.
struct RankedMember {
    explicit RankedMember(int64_t id);
    static bool IsInGuild(int64_t id);

    const std::string& name() const { return _member.name(); }
    int32_t portrait() const { return _member.icon(); }
    int32_t level() const { return _member.lv(); }
    int32_t showportrait() const { return _member.showportrait(); }
    int32_t showframe() const { return _member.showframe(); }
    std::string Power() const;

 private:
    Msg::GuildMemberInfo _member;
};

}  // namespace ui
