/*
 * Builds the tables as protobuf messages from row files, without knowing their types. The
 * constructor makes an empty message for each known table, then ReadFile appends the rows of each
 * file to the table that the file's name begins with. Records and places grow in step, so one
 * index serves both. Packed works on a copy and leaves the table as it was.
 */
#include "tools/tables/TableSet.h"

#include <algorithm>
#include <filesystem>

#include "config/tables/TableKey.h"
#include "config/tables/Tables.h"
#include "config/tables/Xxtea.h"
#include "tools/tables/Cells.h"
#include "tools/tables/Fault.h"
#include "tools/tables/RowFile.h"

namespace fs = std::filesystem;
using google::protobuf::Message;

namespace {

std::vector<std::string> RowFilesIn(const std::string& folder) {
    std::vector<std::string> paths;
    for (const auto& entry : fs::directory_iterator(folder))
        if (entry.path().extension() == ".txt") paths.push_back(entry.path().string());
    // The directory gives its entries in no set order; sorting keeps the order of records the same
    // from run to run.
    std::sort(paths.begin(), paths.end());
    return paths;
}

}  // namespace

TableSet::TableSet(const std::vector<std::string>& folders, std::vector<std::string>& faults) {
    for (const auto& name : config::TableNames()) _tables[name].message = config::NewTable(name);
    for (const auto& folder : folders) {
        for (const auto& path : RowFilesIn(folder)) {
            // A Fault costs only its own file: the table gets no row of a file that ReadRowFile
            // rejects, and the next file is read.
            try {
                ReadFile(path, faults);
            } catch (const Fault& fault) {
                faults.push_back(fault.what());
            }
        }
    }
}

void TableSet::ReadFile(const std::string& path, std::vector<std::string>& faults) {
    const auto fileName = fs::path(path).filename().string();
    // The name ends at the first dot, so copy.txt and copy.more.txt both fill "copy".
    const auto found = _tables.find(fileName.substr(0, fileName.find('.')));
    if (found == _tables.end()) throw Fault("{}: there is no table of this name", path);
    const auto file = ReadRowFile(path);
    auto& [message, places] = found->second;
    const auto records = message->GetDescriptor()->FindFieldByName("records");
    for (const auto& row : file.rows) {
        auto& record = *message->GetReflection()->AddMessage(message.get(), records);
        places.push_back(At(fileName, row.line));
        for (size_t i = 0; i < file.columns.size(); ++i) {
            // A bad cell is noted and the row's other cells are still filled.
            const auto reason = FillCell(record, file.columns[i], row.cells[i]);
            if (!reason.empty()) faults.push_back(places.back() + file.columns[i] + ": " + reason);
        }
    }
}

std::string TableSet::Packed(const std::string& name, int64_t version) const {
    const auto& message = *Of(name).message;
    const std::unique_ptr<Message> stamped(message.New());
    stamped->CopyFrom(message);
    stamped->GetReflection()->SetInt64(
        stamped.get(), stamped->GetDescriptor()->FindFieldByName("version"), version);
    return XxteaEncipher(stamped->SerializeAsString(), KTableKey);
}
