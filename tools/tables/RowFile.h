#pragma once

#include <string>
#include <vector>

// A text file of rows: the first line names the columns, every further line is a row, cells stand
// between "|". Lines that are empty or begin with "#" count for nothing.
struct RowFile {
    struct Row {
        int line;
        std::vector<std::string> cells;
    };
    std::string path;
    std::vector<std::string> columns;
    std::vector<Row> rows;
};

RowFile ReadRowFile(const std::string& path);
