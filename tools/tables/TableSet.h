#pragma once

#include <google/protobuf/message.h>

#include <map>
#include <memory>
#include <string>
#include <vector>

// All tables read from row files, with the place where each record stands.
class TableSet {
 public:
    struct Table {
        std::unique_ptr<google::protobuf::Message> message;
        std::vector<std::string> places;  // "copy.txt:12: " of every record
    };

    // Rows of a table stand in the files TABLE.txt and TABLE.anything.txt of the folders.
    // Whatever cannot be read goes to the faults.
    TableSet(const std::vector<std::string>& folders, std::vector<std::string>& faults);

    const Table& Of(const std::string& name) const { return _tables.at(name); }

    template <class T>
    const T& Get() const {
        return static_cast<const T&>(*Of(T::descriptor()->name()).message);
    }

    // The table's enciphered file.
    std::string Packed(const std::string& name, int64_t version) const;

 private:
    std::map<std::string, Table> _tables;

    void ReadFile(const std::string& path, std::vector<std::string>& faults);
};
