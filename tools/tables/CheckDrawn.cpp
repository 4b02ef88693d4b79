/*
 * Compares what the table rows ask to have drawn with the sets in Drawn: places for the scenes of
 * maps, pictures for icon columns, figures and casters for the models of heroes, monsters and
 * pets. Rows are read through protobuf reflection, because tables and columns are given as
 * strings. Findings go to the Say callback that EachRecord passes along with the record. The set
 * of things already told is shared by the picture and figure passes, so a missing one is reported
 * at the first row that names it and not again.
 */
#include "tools/tables/Checks.h"

using google::protobuf::Message;

namespace {

// Ties a text column to the atlas that its pictures are looked up in; a table with two such
// columns, like frame, has two entries.
struct PictureColumn {
    const char* table;
    const char* column;
    const char* atlas;
};

constexpr PictureColumn KPictures[] = {{"heroes", "image", "Atlas_HeroIcon"},
                                       {"monsters", "image", "Atlas_HeroIcon"},
                                       {"guild_monster", "image", "Atlas_HeroIcon"},
                                       {"pet", "image", "Atlas_HeroIcon"},
                                       {"skill", "image", "Atlas_Skill"},
                                       {"pet_skill", "image", "Atlas_Skill"},
                                       {"talent", "image", "Atlas_Talent"},
                                       {"trail_buff", "image", "Atlas_Talent"},
                                       {"equip", "image_name", "Atlas_Equip"},
                                       {"crystal", "icon", "Atlas_Diamond"},
                                       {"buff_new", "icon", "Atlas_Common_1"},
                                       {"item_usable", "icon", "Atlas_Common_1"},
                                       {"guide_text", "image", "Atlas_HeroIcon"},
                                       {"portrait", "image", "Atlas_Portrait"},
                                       {"title", "image", "Atlas_Portrait"},
                                       {"frame", "image_bg", "Atlas_Portrait"},
                                       {"frame", "image_board", "Atlas_Portrait"}};

// The column must be a single string field of the record's table, since GetString reads no other
// kind.
std::string TextOf(const Message& record, const std::string& column) {
    return record.GetReflection()->GetString(record,
                                             record.GetDescriptor()->FindFieldByName(column));
}

// A model is a figure, with its stars behind it: old-forge-5.
std::string FigureOf(const std::string& model) {
    const auto dash = model.rfind('-');
    // A single digit after the last dash counts as stars. In old-forge-5 the dash is at 9 and the
    // size is 11, so old-forge remains; old-forge itself and a name ending in -12 stay whole. The
    // cast is there because isdigit is undefined for a negative char.
    const bool stars = dash != std::string::npos && dash + 2 == model.size() &&
                       std::isdigit(static_cast<unsigned char>(model.back()));
    return stars ? model.substr(0, dash) : model;
}

}  // namespace

void CheckDrawn(Checks& checks, const Drawn& drawn) {
    checks.EachRecord("map", [&](const Message& record, const Say& say) {
        const auto scene = TextOf(record, "scene_name");
        if (!drawn.places.count(scene)) say("scene_name", "no place " + scene);
    });
    std::set<std::string> told;
    for (const auto& [table, column, atlas] : KPictures) {
        checks.EachRecord(table, [&, c = column, a = atlas](const Message& record, const Say& say) {
            const auto name = TextOf(record, c);
            // The parentheses build a std::string first, as two char pointers cannot be added.
            // Name 12 in Atlas_Skill becomes Atlas_Skill/12.
            const auto picture = a + ("/" + name);
            // The text 0 asks for no picture. Otherwise either the path with its atlas or the bare
            // name is enough. The insertion stands last, so that only missing pictures enter the
            // set.
            if (name != "0" && !drawn.pictures.count(picture) && !drawn.names.count(name) &&
                told.insert(picture).second)
                say(c, "no picture " + picture);
        });
    }
    for (const char* table : {"heroes", "monsters", "guild_monster", "pet"}) {
        checks.EachRecord(table, [&](const Message& record, const Say& say) {
            const auto figure = FigureOf(TextOf(record, "prefab"));
            // Here a figure enters the set before it is looked up, so models that differ only in
            // stars are checked once for all four tables.
            if (!told.insert(figure).second) return;
            // The casters are asked only about a figure that exists, which gives one complaint for
            // each figure at most.
            if (!drawn.figures.count(figure))
                say("prefab", "no figure " + figure + " in the puppets' recipes");
            else if (!drawn.casters.count(figure))
                say("prefab", "no look of the skill of " + figure + " in effects/skills.txt");
        });
    }
}
