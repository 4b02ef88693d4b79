#pragma once

#include <functional>
#include <memory>
#include <source_location>
#include <string>
#include <string_view>
#include <typeindex>
#include <utility>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Hooks.h"
#include "engine/core/Values.h"

namespace engine {

// What templates know of a component class.
struct ClassInfo {
    std::string name;
    std::type_index type = typeid(void);
    unsigned hooks = 0;
    std::unique_ptr<Component> (*make)() = nullptr;

    struct Property {
        std::string name;
        std::function<void(Component&, std::string_view)> set;  // throws Error for a bad value
        std::function<void(Component&, Node&)> link;            // set instead, for references
    };
    std::vector<Property> properties;
    std::vector<std::type_index> bases;
    std::string nodeKind;

    const Property* Find(std::string_view property) const;
};

// Filled in a COMPONENT block.
template <class T>
class ClassOf {
 public:
    explicit ClassOf(ClassInfo& info) : _info(info) {}

    // A value that templates set by this name, through a setter or into a public field.
    template <class Base, class Value>
    void Has(std::string_view name, void (Base::*setter)(Value)) {
        _info.properties.push_back({std::string(name),
                                    [setter](Component& target, std::string_view text) {
                                        (static_cast<T&>(target).*
                                         setter)(ParseValue<std::decay_t<Value>>(text));
                                    },
                                    {}});
    }
    template <class Base, class Value>
    void Has(std::string_view name, Value Base::*field) requires(!std::is_function_v<Value>) {
        _info.properties.push_back({std::string(name),
                                    [field](Component& target, std::string_view text) {
                                        static_cast<T&>(target).*field = ParseValue<Value>(text);
                                    },
                                    {}});
    }
    // A choice by name.
    template <class Base, class Value>
    void Has(std::string_view name, void (Base::*setter)(Value),
             std::vector<std::pair<std::string_view, std::decay_t<Value>>> choices) {
        _info.properties.push_back(
            {std::string(name),
             [setter, choices = std::move(choices)](Component& target, std::string_view text) {
                 (static_cast<T&>(target).*setter)(ParseChoice(text, choices));
             },
             {}});
    }
    // A reference to another node or component of the same copy, given as its path from this node
    // or from the root of the copy. Set when all nodes exist, before OnCreate.
    template <class Base, class Target>
    void Links(std::string_view name, void (Base::*setter)(Ref<Target>)) {
        _info.properties.push_back({std::string(name), {}, [setter](Component& target, Node& node) {
                                        (static_cast<T&>(target).*setter)(Linked<Target>(node));
                                    }});
    }
    // All that the base class has.
    template <class Base>
    void Inherits() {
        _info.bases.push_back(typeid(Base));
    }
    // Templates may write <kind ...> for a node that begins with this component.
    void MakesNodes(std::string_view kind) { _info.nodeKind = kind; }

 private:
    template <class Target>
    static Ref<Target> Linked(Node& node);

    ClassInfo& _info;
};

template <class T>
template <class Target>
Ref<Target> ClassOf<T>::Linked(Node& node) {
    if constexpr (std::is_same_v<Target, Node>) {
        return &node;
    } else {
        return node.template Get<Target>();
    }
}

class Registry {
 public:
    static const ClassInfo* Find(std::string_view className);
    static const ClassInfo* FindNodeKind(std::string_view kind);
    static const ClassInfo* Find(std::type_index type);

    template <class T>
    static bool Add(const char* name, void (*describe)(ClassOf<T>&),
                    const std::source_location& place = std::source_location::current()) {
        ClassInfo info{name, typeid(T), HooksOf<T>()};
        if constexpr (!std::is_abstract_v<T>)
            info.make = [] { return std::unique_ptr<Component>(std::make_unique<T>()); };
        auto describeFound = [describe](ClassInfo& found) {
            ClassOf<T> type(found);
            describe(type);
        };
        Add(std::move(info), describeFound, place);
        return true;
    }

 private:
    static void Add(ClassInfo info, std::function<void(ClassInfo&)> describe,
                    const std::source_location& place);
};

}  // namespace engine

// In the class's own file, once, outside of any function:
//     COMPONENT(Toggle) {
//         it.Inherits<Selectable>();
//         it.Has("on", &Toggle::SetOn);
//     }
#define COMPONENT(Type)                                      \
    static void Describe##Type(engine::ClassOf<Type>& it);   \
    [[maybe_unused]] static const bool is##Type##Known =     \
        engine::Registry::Add<Type>(#Type, &Describe##Type); \
    static void Describe##Type([[maybe_unused]] engine::ClassOf<Type>& it)
