/*
 * Gathers the names of all that can be shown from the files under the content folder, so that
 * rules can look them up in sets. ReadDrawn picks the files, and Collect runs a pattern over the
 * whole text of each and keeps the first group. A file that cannot be read ends the whole reading
 * with a Fault.
 */
#include "tools/tables/Drawn.h"

#include <filesystem>
#include <regex>

#include "engine/core/Files.h"
#include "tools/tables/Fault.h"

namespace fs = std::filesystem;

namespace {

std::string Read(const std::string& path) {
    const auto text = engine::Files::Read(path);
    if (!text) throw Fault("{}: cannot be read", path);
    return *text;
}

void Collect(const std::string& text, const std::regex& pattern, const std::string& before,
             std::set<std::string>& names) {
    // The iterator points into the text, which therefore has to live until the loop ends.
    for (std::sregex_iterator found(text.begin(), text.end(), pattern), end; found != end; ++found)
        names.insert(before + (*found)[1].str());
}

// "Old Forge" is the figure old-forge.
std::string FigureName(std::string title) {
    for (char& c : title) c = c == ' ' ? '-' : char(std::tolower(c));
    return title;
}

}  // namespace

Drawn ReadDrawn(const std::string& content) {
    Drawn drawn;
    // An id "burn" in a sheet in the folder Atlas_Skill becomes "Atlas_Skill/burn". A line "a = b"
    // in a names file gives "a".
    const std::regex picture(R"re((?:\bid|data-name)="([^"]+)")re"), named("([^\n]+) = ");
    for (const auto& entry : fs::recursive_directory_iterator(content + "/art")) {
        const auto& path = entry.path();
        if (path.extension() == ".svg")
            Collect(Read(path), picture, path.parent_path().filename().string() + "/",
                    drawn.pictures);
        else if (path.filename().string().starts_with("names."))
            Collect(Read(path), named, "", drawn.names);
    }

    std::set<std::string> titles;
    // Only the first cell of a line counts, as the match must begin at the text's start or after a
    // line break.
    Collect(Read(content + "/puppets/recipes.md"),
            std::regex(R"re((?:^|\n)\| ([A-Z][A-Za-z ]*?) \|)re"), "", titles);
    for (const auto& title : titles) {
        drawn.figures.insert(FigureName(title));
        drawn.pictures.insert("Atlas_HeroIcon/" + FigureName(title));  // bake_puppets draws it
    }

    Collect(Read(content + "/effects/skills.txt"), std::regex(R"((?:^|\n)([a-z-]+) *\|)"), "",
            drawn.casters);

    // GullCove.colors gives the place "GullCove".
    for (const auto& entry : fs::directory_iterator(content + "/assets/Place"))
        if (entry.path().extension() == ".colors")
            drawn.places.insert(entry.path().stem().string());
    return drawn;
}
