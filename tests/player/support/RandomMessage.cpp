/*
 * Fills a protobuf message through reflection from one seeded generator, so the same seed and the
 * same heroes table give the same message. Fill decides how many values a field gets, Number
 * supplies each value and FillField picks the setter for the type; nested messages go back to Fill
 * one level deeper.
 */
#include "tests/player/support/RandomMessage.h"

#include <limits>

#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"

using google::protobuf::FieldDescriptor;
using google::protobuf::Message;

void RandomMessage::Fill(Message& message, int depth) {
    for (int i = 0; i < message.GetDescriptor()->field_count(); ++i) {
        auto field = message.GetDescriptor()->field(i);
        // A repeated field gets 0 to 3 elements; a single one is set two times in three.
        int times = field->is_repeated() ? Below(4) : Below(3) ? 1 : 0;
        for (; times > 0; --times) FillField(message, field, depth);
    }
}

int64_t RandomMessage::Number(const std::string& fieldName) {
    auto heroes = config::CfgMgr::GetTable<Config::heroes>();
    // In 19 of 20 draws the id is that of a real hero. The table needs at least one row, as Below
    // divides by its bound.
    if (fieldName == "staticID" && Below(20))
        return heroes->records(Below(heroes->records_size())).id();
    // Each special case comes once in 40 draws; the other 34 give 0 to 29, so ids often repeat.
    switch (Below(40)) {
        case 0:
            return std::numeric_limits<int64_t>::max();
        case 1:
            return std::numeric_limits<int64_t>::min();
        case 2:
            return std::numeric_limits<int32_t>::max();
        case 3:
            return std::numeric_limits<int32_t>::min();
        case 4:
            return -Below(100);
        case 5:
            return static_cast<int64_t>(_random());
        default:
            return Below(30);
    }
}

void RandomMessage::FillField(Message& message, const FieldDescriptor* field, int depth) {
    auto reflection = message.GetReflection();
    auto put = [&](auto set, auto add, auto value) {
        if (field->is_repeated())
            (reflection->*add)(&message, field, value);
        else
            (reflection->*set)(&message, field, value);
    };
    using R = google::protobuf::Reflection;
    int64_t number = Number(field->name());
    switch (field->cpp_type()) {
        case FieldDescriptor::CPPTYPE_INT32:
            // The cast keeps the low 32 bits: the largest int64_t becomes -1.
            return put(&R::SetInt32, &R::AddInt32, static_cast<int32_t>(number));
        case FieldDescriptor::CPPTYPE_INT64:
            return put(&R::SetInt64, &R::AddInt64, number);
        case FieldDescriptor::CPPTYPE_ENUM:
            return put(&R::SetEnumValue, &R::AddEnumValue, static_cast<int>(number));
        case FieldDescriptor::CPPTYPE_FLOAT:
            return put(&R::SetFloat, &R::AddFloat, static_cast<float>(number));
        case FieldDescriptor::CPPTYPE_BOOL:
            return put(&R::SetBool, &R::AddBool, number % 2 != 0);
        case FieldDescriptor::CPPTYPE_STRING:
            return put(&R::SetString, &R::AddString, "text" + std::to_string(number));
        case FieldDescriptor::CPPTYPE_MESSAGE:
            // A message type can contain itself; at depth 5 nested messages are left out, which
            // ends the recursion.
            if (depth > 4) return;
            return Fill(field->is_repeated() ? *reflection->AddMessage(&message, field)
                                             : *reflection->MutableMessage(&message, field),
                        depth + 1);
        default:
            return;
    }
}
