/*
 * Runs the two commands of the tool: one checks row files and writes them as packed tables, the
 * other prints a packed table as rows. Pack reads, checks, reports and only then writes, and it
 * writes only when the list of faults is empty. Exceptions from either command end in main with
 * exit code 1, while words that fit no command bring the usage and code 2.
 */
#include <iostream>

#include "config/GameConfigManager.h"
#include "config/tables/TableKey.h"
#include "config/tables/Tables.h"
#include "config/tables/Xxtea.h"
#include "engine/core/Files.h"
#include "tools/tables/Cells.h"
#include "tools/tables/Checks.h"
#include "tools/tables/Fault.h"

namespace {

constexpr const char* KUsage =
    "pack_tables pack VERSION OUT CONTENT [FOLDER...]\n"
    "    checks the rows in CONTENT/tables and the folders and writes the table files to OUT\n"
    "pack_tables show FOLDER TABLE\n"
    "    prints a packed table as rows\n";

int Pack(int64_t version, const std::string& out, const std::string& content,
         std::vector<std::string> folders) {
    // The content's own tables come first, so their records stand before those of the further
    // folders.
    folders.insert(folders.begin(), content + "/tables");
    std::vector<std::string> faults;
    const TableSet tables(folders, faults);
    // The rules run only on rows that were read without a fault, so they never meet a cell that
    // could not be filled.
    if (faults.empty()) {
        config::GameConfigManager::instance().Load(content + "/game.settings");
        Checks checks(tables, faults);
        CheckAll(checks, ReadDrawn(content));
    }
    for (const auto& fault : faults) std::cerr << fault << "\n";
    // Leaving here keeps the files in OUT as they were.
    if (!faults.empty()) return 1;
    for (const auto& name : config::TableNames())
        engine::Files::Write(out + "/" + name, tables.Packed(name, version));
    return 0;
}

int Show(const std::string& folder, const std::string& name) {
    const auto file = engine::Files::Read(folder + "/" + name);
    const auto plain = file ? XxteaDecipher(*file, KTableKey) : std::nullopt;
    const auto table = config::NewTable(name);
    // Each value is tested before the next test uses it. A missing file, a failed decipherment and
    // an unknown table all end in the same Fault.
    if (!plain || !table || !table->ParseFromString(*plain))
        throw Fault("{}/{}: is no packed table", folder, name);
    const auto& reflection = *table->GetReflection();
    const auto records = table->GetDescriptor()->FindFieldByName("records");
    const auto columns = ColumnsOf(*records->message_type());
    // The header and the records share this printer; only the function that gives the cell
    // differs.
    const auto print = [&](const auto& cellOf) {
        for (size_t i = 0; i < columns.size(); ++i)
            std::cout << (i ? " | " : "") << cellOf(columns[i]);
        std::cout << "\n";
    };
    print([](const std::string& column) { return column; });
    for (int i = 0; i < reflection.FieldSize(*table, records); ++i)
        print([&](const std::string& column) {
            return CellText(reflection.GetRepeatedMessage(*table, records, i), column);
        });
    return 0;
}

}  // namespace

int main(int argc, char** argv) {
    const std::vector<std::string> words(argv + 1, argv + argc);
    try {
        if (words.size() >= 4 && words[0] == "pack")
            return Pack(std::stoll(words[1]), words[2], words[3], {words.begin() + 4, words.end()});
        if (words.size() == 3 && words[0] == "show") return Show(words[1], words[2]);
    } catch (const std::exception& error) {
        std::cerr << error.what() << "\n";
        return 1;
    }
    std::cerr << KUsage;
    return 2;
}
