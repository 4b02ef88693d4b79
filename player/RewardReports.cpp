#include "player/RewardReports.h"

#include "framework/ConstantTable.h"

namespace player {
namespace {

// From gold on, as in Msg::TObjectType.
// clang-format off
constexpr framework::NameTable KThings{{
    "金币", "主角经验", "英雄经验", "钻石", "英雄", "碎片", "装备",
    "技能书", "魔法尘", "试炼点数", "试炼恢复道具", "进阶点", "普通召唤卷轴", "高级召唤卷轴",
    "普通英雄任务卷轴", "高级英雄任务卷轴", "灵魂石", "神秘宝石", "神秘碎片", "爱心", "竞技入场券",
    "技能突破材料", "普通筹码", "高级筹码", "声望", "幸运硬币", "飞龙士兵", "公会币",
    "公会经验", "龙魂", "龙魂石", "功勋点", "使用道具", "奇迹宝石", "锻造石",
    "符文水晶", "试炼功勋", "头像", "头像框", "称号"}};
// clang-format on

}  // namespace

std::string RewardText(const Msg::LootObject& thing) {
    return std::string(KThings[thing.objtype() - 1]) + "+" + std::to_string(thing.num()) + ",";
}

std::vector<std::string> RewardTexts(
    const google::protobuf::RepeatedPtrField<Msg::LootObject>& awards) {
    std::vector<std::string> texts;
    for (auto& thing : awards) texts.push_back(RewardText(thing));
    return texts;
}

}  // namespace player
