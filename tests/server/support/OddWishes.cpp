/*
 * Makes up random messages out of real ones. Learn takes a message apart and keeps its nested
 * parts and its whole numbers; Fill then goes through the fields of an empty message and gives
 * them learned, small or extreme values. Learn has to note at least one number before Fill, as
 * Number draws from that list. All chance comes from one seeded generator, so the same seed and
 * the same calls give the same messages.
 */
#include "tests/server/support/OddWishes.h"

#include <algorithm>
#include <limits>

using google::protobuf::FieldDescriptor;
using google::protobuf::Message;
using google::protobuf::Reflection;

void OddWishes::Learn(const Message& seen) {
    // Nested messages come through here too, so a part can be reused wherever its type appears,
    // whatever message it was seen in.
    _parts[seen.GetDescriptor()->name()].push_back(seen.SerializeAsString());
    const auto& reader = *seen.GetReflection();
    std::vector<const FieldDescriptor*> fields;
    // ListFields gives just the fields that are set, so one left at its default without presence
    // adds no number.
    reader.ListFields(seen, &fields);
    auto note = [&](const FieldDescriptor* field, int64_t number) {
        // The key is the field's name without its message: an id seen in one message can turn up
        // in a field of the same name in another.
        _numbers[field->lowercase_name()].push_back(number);
        _allNumbers.push_back(number);
    };
    for (auto field : fields) {
        const int count = field->is_repeated() ? reader.FieldSize(seen, field) : 1;
        for (int i = 0; i < count; ++i) {
            const bool isList = field->is_repeated();
            if (field->cpp_type() == FieldDescriptor::CPPTYPE_MESSAGE)
                Learn(isList ? reader.GetRepeatedMessage(seen, field, i)
                             : reader.GetMessage(seen, field));
            if (field->cpp_type() == FieldDescriptor::CPPTYPE_INT32)
                note(field, isList ? reader.GetRepeatedInt32(seen, field, i)
                                   : reader.GetInt32(seen, field));
            if (field->cpp_type() == FieldDescriptor::CPPTYPE_INT64)
                note(field, isList ? reader.GetRepeatedInt64(seen, field, i)
                                   : reader.GetInt64(seen, field));
        }
    }
}

int64_t OddWishes::Number(const FieldDescriptor& field) {
    constexpr int64_t KOdd[] = {0,
                                1,
                                -1,
                                std::numeric_limits<int32_t>::max(),
                                std::numeric_limits<int32_t>::min(),
                                std::numeric_limits<int64_t>::max(),
                                std::numeric_limits<int64_t>::min()};
    const auto known = _numbers.find(field.lowercase_name());
    // One time in five an extreme, one in five 0 to 29, one in five any number seen, and two in
    // five a number seen under this field's name. A name not yet seen falls back on all numbers.
    switch (Below(5)) {
        case 0:
            return OneOf(KOdd);
        case 1:
            return Below(30);
        case 2:
            return OneOf(_allNumbers);
        default:
            return known == _numbers.end() ? OneOf(_allNumbers) : OneOf(known->second);
    }
}

void OddWishes::Fill(Message& wish) {
    for (int i = 0; i < wish.GetDescriptor()->field_count(); ++i) {
        auto& field = *wish.GetDescriptor()->field(i);
        // A list gets none to three entries; a single field is set once.
        for (int times = field.is_repeated() ? Below(4) : 1; times > 0; --times)
            FillField(wish, field);
    }
}

void OddWishes::FillField(Message& wish, const FieldDescriptor& field) {
    const auto& writer = *wish.GetReflection();
    // Reflection has separate methods for lists and single fields, and calling the wrong kind is a
    // fatal error, so the choice is made here for all types.
    auto put = [&](auto set, auto add, auto value) {
        (writer.*(field.is_repeated() ? add : set))(&wish, &field, value);
    };
    using R = Reflection;
    const int64_t number = Number(field);
    switch (field.cpp_type()) {
        case FieldDescriptor::CPPTYPE_INT32:
            // The cast keeps the low 32 bits: the largest int64 becomes -1, and the smallest
            // becomes 0.
            return put(&R::SetInt32, &R::AddInt32, static_cast<int32_t>(number));
        case FieldDescriptor::CPPTYPE_INT64:
            return put(&R::SetInt64, &R::AddInt64, number);
        case FieldDescriptor::CPPTYPE_ENUM:
            // Four times in five the value is 0 to 19, likely to be a real one; otherwise any
            // number, which the enum may not know.
            return put(&R::SetEnumValue, &R::AddEnumValue,
                       Below(5) ? Below(20) : static_cast<int>(number));
        case FieldDescriptor::CPPTYPE_BOOL:
            // Comparing with 0 rather than 1 makes odd negatives true as well, since -1 % 2 is -1.
            return put(&R::SetBool, &R::AddBool, number % 2 != 0);
        case FieldDescriptor::CPPTYPE_STRING:
            return put(&R::SetString, &R::AddString, "text" + std::to_string(number));
        case FieldDescriptor::CPPTYPE_MESSAGE: {
            auto& part = field.is_repeated() ? *writer.AddMessage(&wish, &field)
                                             : *writer.MutableMessage(&wish, &field);
            const auto known = _parts.find(part.GetDescriptor()->name());
            // Four times in five a known type is copied whole from a message seen, so that its
            // fields fit each other; otherwise it is made up field by field.
            if (known != _parts.end() && Below(5))
                part.ParseFromString(OneOf(known->second));
            else
                Fill(part);
            return;
        }
        // Unsigned and floating-point fields stay unset.
        default:
            return;
    }
}
