#pragma once

#include <google/protobuf/message.h>

#include <string>
#include <vector>

// Puts the text of a cell into the fields of its column. A list stands in one cell, its values
// apart by blanks. "award" as a column stands for the five fields award_type, award_param1 to 3 and
// award_num: "money*500 hero:3030021:1" is 500 gold and a hero. Returns the reason when the text
// doesn't fit, else an empty text.
std::string FillCell(google::protobuf::Message& record, const std::string& column,
                     const std::string& cell);

// The same cell back from a record.
std::string CellText(const google::protobuf::Message& record, const std::string& column);

// The columns of a record type, five award fields as one.
std::vector<std::string> ColumnsOf(const google::protobuf::Descriptor& record);

// The names of the five fields behind an award column, kind first; empty for any other column.
std::vector<std::string> AwardFieldsOf(const google::protobuf::Descriptor& record,
                                       const std::string& column);

// The numbers in a field of this name, of a list or alone.
std::vector<int> Numbers(const google::protobuf::Message& record, const std::string& name);
