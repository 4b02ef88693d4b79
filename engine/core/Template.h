#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/core/Node.h"

namespace engine {

// A tree of named nodes with components and their values, read from XML:
//
//     <template>                                          <!-- one node inside: the root -->
//       <box size="960 480">                              <!-- a node with a Widget -->
//         <Image sprite="Kit/frame"/>                     <!-- a component and its values -->
//         <box name="Title" anchor="top" at="0 -60"> <Text key="UI_Mail"/> </box>
//         <use template="Kit/Button" name="BtnOk" label="UI_Confirm" at="0 80">
//           <in path="Label"> <Text size="36"/> </in>     <!-- changes a node of the embedded one
//           -->
//         </use>
//       </box>
//     </template>
//
// Small elements are nodes: <node> is a plain one; a component class can bring a kind of its own
// (Registry.h: MakesNodes), whose attributes go to that component. Every node takes name, active,
// layer, position, rotation (angles), scale. Capital elements are components, named as their class;
// "enabled" is theirs. An element for a component that the node already has changes that one.
// <use> embeds another template: its attributes are the parameters of that template, else values of
// its root node; what stands inside is added to its root.
// Parameters: <template label="" look="brass"> names them with their defaults, and "$label" or
// "${look}-face" in any value stands for them.
class Template {
 public:
    // Throws Error that names the source and the place.
    static std::unique_ptr<Template> Parse(std::string_view xml, std::string_view source);

    // A value, node or component that can't be made is one line in the log and left out.
    Ref<Node> Create(const Ref<Node>& parent, std::string_view name) const;

    struct Element {
        std::string tag;
        std::vector<std::pair<std::string, std::string>> attributes;
        std::vector<Element> children;
    };
    const std::string& Source() const { return _source; }
    const Element& Root() const { return _root; }

 private:
    std::string _source;
    Element _root;
};

}  // namespace engine
