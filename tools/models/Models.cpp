/*
 * Gathers the models from four tables into one list. One Collection goes through them all, so its
 * set of known paths also catches repeats between tables.
 */
#include "tools/models/Models.h"

#include <set>

#include "config/tables/CfgMgr.h"
#include "config/tables/guild_monster.pb.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/monsters.pb.h"
#include "config/tables/pet.pb.h"

using config::CfgMgr;

namespace {

// "old-brine-5" is old-brine with five stars.
int StarsOf(const std::string& prefab, const std::string& figure) {
    // Skips the figure and one separator: "old-brine" has 9 letters, so the number is read from
    // index 10. Without a number there, stoi throws.
    return prefab == figure ? 0 : std::stoi(prefab.substr(figure.size() + 1));
}

class Collection {
 public:
    template <class Table>
    void Add(const std::string& folder) {
        for (auto& row : CfgMgr::GetTable<Table>()->records()) {
            // The first row with a path wins; heroes come before monsters under the same folder.
            if (!_known.insert(folder + row.prefab()).second) continue;
            Model model{folder + row.prefab(), row.image(), StarsOf(row.prefab(), row.image())};
            // Tables without this column leave classes at 0.
            if constexpr (requires { row.classes(); }) model.classes = row.classes();
            model.camp = row.camp();
            models.push_back(model);
        }
    }
    std::vector<Model> models;

 private:
    std::set<std::string> _known;
};

}  // namespace

std::vector<Model> ModelsOfTables() {
    Collection all;
    all.Add<Config::heroes>("Hero/");
    all.Add<Config::monsters>("Hero/");
    all.Add<Config::guild_monster>("Hero/");
    all.Add<Config::pet>("Pet/");
    return all.models;
}
