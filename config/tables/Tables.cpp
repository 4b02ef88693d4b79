#include "config/tables/Tables.h"

#include <map>

#include "config/tables/AllTables.h"

using google::protobuf::Message;

namespace config {
namespace {

template <class... Table>
std::map<std::string, const Message*> EmptyTables() {
    return {{Table::descriptor()->name(), &Table::default_instance()}...};
}

const std::map<std::string, const Message*>& All() {
    // clang-format off
    static const auto tables = EmptyTables<
        Config::achievement, Config::activity, Config::activity_accumulation,
        Config::activity_quest, Config::activity_rank_award, Config::activity_sell, Config::aura,
        Config::aura_hunting, Config::book_hero_property, Config::book_total_property,
        Config::buff_new, Config::challenge_copy, Config::challenge_extra_award, Config::copy,
        Config::copy_extra_award, Config::copy_loot, Config::country, Config::crystal,
        Config::daily_recharge_award, Config::equip, Config::equip_role, Config::event_copy,
        Config::frame, Config::gift_code_award, Config::guide_text, Config::guildConfig,
        Config::guildExpData, Config::guildOrderData, Config::guild_boss, Config::guild_monster,
        Config::guild_monster_rank_award, Config::hero_animation, Config::hero_mission,
        Config::hero_recommend, Config::hero_text, Config::heroes, Config::hunting_boss,
        Config::hunting_rank_award, Config::iap, Config::iap_package, Config::item_usable,
        Config::ladder_achievement, Config::language_data, Config::language_dync,
        Config::language_error, Config::language_ui, Config::login_award, Config::map,
        Config::monsters, Config::mythical_copy, Config::mythical_extra_award, Config::pet,
        Config::pet_skill, Config::portrait, Config::pvp_rank_award, Config::quest_award,
        Config::quest_loop, Config::rank_node, Config::rookie_award, Config::rookie_checkin,
        Config::rookie_quest, Config::shop_goods, Config::skill, Config::suit, Config::talent,
        Config::technology, Config::title, Config::trail, Config::trail_buff, Config::upgrade_exp,
        Config::vip_award, Config::wonder_summon>();
    // clang-format on
    return tables;
}

}  // namespace

const std::vector<std::string>& TableNames() {
    static const auto names = [] {
        std::vector<std::string> sorted;
        for (const auto& [name, table] : All()) sorted.push_back(name);
        return sorted;
    }();
    return names;
}

std::unique_ptr<Message> NewTable(const std::string& name) {
    const auto found = All().find(name);
    return std::unique_ptr<Message>(found == All().end() ? nullptr : found->second->New());
}

}  // namespace config
