/*
 * Reads a text file into named columns and trimmed cells, and stops with a Fault at the first row
 * whose width differs from the header's.
 */
#include "tools/tables/RowFile.h"

#include <fstream>

#include "tools/tables/Fault.h"

namespace {

std::string Trimmed(const std::string& text) {
    const auto first = text.find_first_not_of(" \t\r");
    if (first == std::string::npos) return {};
    return text.substr(first, text.find_last_not_of(" \t\r") - first + 1);
}

std::vector<std::string> Cells(const std::string& line) {
    std::vector<std::string> cells;
    for (size_t start = 0;;) {
        const auto bar = line.find('|', start);
        // Without a further bar the length is huge and substr stops at the line's end. So "a||b"
        // gives "a", an empty cell and "b".
        cells.push_back(Trimmed(line.substr(start, bar - start)));
        if (bar == std::string::npos) return cells;
        start = bar + 1;
    }
}

}  // namespace

RowFile ReadRowFile(const std::string& path) {
    std::ifstream in(path);
    if (!in) throw Fault("{}: cannot be read", path);
    RowFile file{path, {}, {}};
    std::string line;
    // Skipped lines are counted too, so the number matches the line in the file.
    for (int number = 1; std::getline(in, line); ++number) {
        if (Trimmed(line).empty() || line[0] == '#') continue;
        auto cells = Cells(line);
        if (file.columns.empty()) {
            file.columns = std::move(cells);
            continue;
        }
        // TableSet::ReadFile indexes the cells by column and relies on this equal count.
        if (cells.size() != file.columns.size())
            throw Fault("{}{} cells under {} columns", At(path, number), cells.size(),
                        file.columns.size());
        file.rows.push_back({number, std::move(cells)});
    }
    return file;
}
