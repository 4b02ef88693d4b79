/*
 * Reads tables from a text file and makes a Figure of each row that describes one. ReadTables
 * sorts the rows by the first heading of their table, and Cook turns a row into a string of words:
 * parts, and paint as role:material. Make lays these words out once for each star level, with the
 * words of that level and those before it added. Lay looks the parts up in the PartBook, whose
 * parts the figures then point to.
 */
#include "tools/puppets/Recipes.h"

#include <algorithm>
#include <fstream>
#include <sstream>

#include "engine/core/Error.h"

namespace {

using Row = std::vector<std::string>;

std::string Trimmed(const std::string& text) {
    auto first = text.find_first_not_of(" \r"), last = text.find_last_not_of(" \r");
    return first == std::string::npos ? "" : text.substr(first, last - first + 1);
}

// Drops the leading bar and splits at the others: "| Old Forge | 2 |" gives "Old Forge" and "2",
// as nothing follows the closing bar.
Row Cells(const std::string& line) {
    Row cells;
    std::istringstream in(line.substr(1));
    for (std::string cell; std::getline(in, cell, '|');) cells.push_back(Trimmed(cell));
    return cells;
}

// The tables of a file by their first heading.
std::map<std::string, std::vector<Row>> ReadTables(const std::string& file) {
    std::ifstream in(file);
    if (!in) throw engine::Error("{} can't be read", file);
    std::map<std::string, std::vector<Row>> tables;
    std::vector<Row>* table = nullptr;
    size_t columns = 0;
    for (std::string line; std::getline(in, line);) {
        // A line without a leading bar ends the table, so the next row with one is read as a
        // heading.
        if (!line.starts_with('|')) {
            table = nullptr;
            continue;
        }
        auto cells = Cells(line);
        if (!table) {
            // Tables with the same first heading add their rows to one list. The pointer holds
            // while others are added, since a map doesn't move its entries.
            table = &tables[cells[0]];
            columns = cells.size();
        } else if (cells[0].find_first_not_of("-:") != std::string::npos) {
            // The line of dashes below the heading never gets here, nor does a row with an empty
            // first cell. Cook takes cells by their number, so rows must be as long as their
            // heading.
            if (cells.size() != columns)
                throw engine::Error("{}: {}: {} cells where the table has {}", file, cells[0],
                                    cells.size(), columns);
            table->push_back(cells);
        }
    }
    return tables;
}

class Cook {
 public:
    Cook(const std::string& file, const PartBook& parts)
        : _file(file), _parts(parts), _tables(ReadTables(file)) {}

    // Heroes come first, then armours, monsters, bosses and pets, wherever their tables stand in
    // the file. A table that is missing or has no rows stops the whole run.
    std::vector<Figure> CookAll() {
        std::vector<Figure> figures;
        for (auto& row : Table("Hero")) figures.push_back(CookHero(row));
        for (auto& row : Table("Armour"))
            figures.push_back(Make("Armour", row[0], "skull " + row[1], Stars()));
        for (auto group : {"Monster", "Boss", "Pet"}) {
            for (auto& row : Table(group)) {
                // Without star words all nine levels get the same parts.
                auto figure = Make(group, row[0], row[2], {});
                figure.size = Number(row[1], row[0]);
                figure.looksLeft = std::string(group) != "Pet";
                figures.push_back(figure);
            }
        }
        return figures;
    }

 private:
    const std::vector<Row>& Table(const std::string& name) {
        auto& table = _tables[name];
        if (table.empty()) throw engine::Error("{}: no table \"{}\"", _file, name);
        return table;
    }

    const Row& Find(const std::string& table, const std::string& name, const std::string& figure) {
        for (auto& row : Table(table))
            if (row[0] == name) return row;
        throw engine::Error("{}: {}: no {} is called {}", _file, figure, table, name);
    }

    double Number(const std::string& text, const std::string& figure) {
        // atof gives 0 for text that is no number, so the one test refuses words, zero and
        // negative numbers alike.
        double number = std::atof(text.c_str());
        if (number > 0) return number;
        throw engine::Error("{}: {}: \"{}\" is no size or star level", _file, figure, text);
    }

    // The order of the rows is the order of the levels: the first row is one star. Rows past
    // KMaxStars have no effect.
    std::vector<std::string> Stars() {  // what each of them adds
        std::vector<std::string> words;
        for (auto& row : Table("Stars")) words.push_back(row[1]);
        return words;
    }

    Figure CookHero(const Row& row) {
        std::istringstream colors(row[3]);
        std::string main, trim, hair, skin;
        colors >> main >> trim >> hair >> skin;
        // Later words win in Lay, so the class overrides the camp, and the hero's own words in
        // row[4] override both.
        auto words = "skull " + Find("Camp", row[1], row[0])[1] + " " +
                     Find("Class", row[2], row[0])[1] + " main:" + main + " trim:" + trim +
                     " hair:" + hair + " skin:" + skin + " " + row[4];
        auto figure = Make("Hero", row[0], words, Stars());
        figure.stars = int(Number(row[5], row[0]));
        return figure;
    }

    Figure Make(const std::string& group, const std::string& title, const std::string& words,
                const std::vector<std::string>& stars) {
        Figure figure;
        figure.group = group;
        figure.title = title;
        for (char letter : title)
            figure.name += letter == ' ' ? '-' : static_cast<char>(std::tolower(letter));
        std::string all = words;
        // The words pile up: at index 2 the recipe holds those of the first three star rows. Parts
        // are laid anew for each level, but the paint is one map for the whole figure, so a colour
        // given by a later star holds at every level.
        for (size_t level = 0; level < KMaxStars; ++level) {
            if (level < stars.size()) all += " " + stars[level];
            figure.partsAt[level] = Lay(figure, all);
        }
        if (!figure.At("body")) throw engine::Error("{}: {} has no body", _file, title);
        figure.clips = ClipsFor(figure);
        return figure;
    }

    // The last word for a place wins. What belongs behind comes along.
    Figure::Parts Lay(Figure& figure, const std::string& recipe) {
        Figure::Parts places;
        std::istringstream words(recipe);
        for (std::string word; words >> word;) {
            if (auto colon = word.find(':'); colon != std::string::npos) {
                figure.paint[word.substr(0, colon)] = word.substr(colon + 1);
                continue;
            }
            auto part = _parts.Find(word);
            if (!part)
                throw engine::Error("{}: {}: no part is called {}", _file, figure.title, word);
            auto& place = part->place;
            // One part serves both sides, back and front. A later word for "arm-f" alone can still
            // replace the front one.
            if (place == "arm" || place == "hand" || place == "leg" || place == "wing") {
                places[place + "-b"] = places[place + "-f"] = part;
            } else {
                places[place] = part;
            }
            // New hair or a new crown first takes away the back of the old, which would else show
            // behind it. Hair "x" then brings "x-back" along if there is such a part.
            if (place == "crown" || place == "hair") {
                places.erase(place + "-back");
                if (auto back = _parts.Find(word + "-back")) places[place + "-back"] = back;
            }
        }
        return places;
    }

    // Who holds the prop of a class moves like that class.
    std::string ClipsFor(const Figure& figure) {
        if (auto prop = figure.At("prop")) {
            for (auto& row : Table("Class"))
                if (prop->name.starts_with(row[2] + "-")) return row[0];
        }
        return figure.group == "Monster" || figure.group == "Boss" || figure.group == "Pet"
                   ? "monster"
                   : "";
    }

    // Both references are only borrowed, so a Cook must not outlive the arguments of ReadRecipes.
    const std::string& _file;
    const PartBook& _parts;
    std::map<std::string, std::vector<Row>> _tables;
};

}  // namespace

std::vector<Figure> ReadRecipes(const std::string& file, const PartBook& parts) {
    return Cook(file, parts).CookAll();
}
