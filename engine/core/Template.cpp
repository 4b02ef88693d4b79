/*
 * Turns XML into a tree of Elements once and builds nodes from that tree as often as asked. Parse
 * checks the shape and copies the text; Create walks the copy with a Builder that lives for one
 * call. In it BuildNode, Embed, Build and BuildInside call one another down the tree, while _frame
 * holds the source, parameters and root in force. Properties that refer to other nodes are queued
 * on the way and set by Link at the end.
 */
#include "engine/core/Template.h"

#include <algorithm>
#include <cctype>
#include <pugixml.hpp>

#include "engine/core/Assets.h"
#include "engine/core/Creation.h"
#include "engine/core/Layers.h"
#include "engine/core/Log.h"

namespace engine {
namespace {

using Element = Template::Element;
using Attributes = std::vector<std::pair<std::string, std::string>>;

constexpr int KDeepestEmbedding = 32, KDeepestNesting = 64;

const std::string* Find(const Attributes& attributes, std::string_view name) {
    for (auto& [key, value] : attributes)
        if (key == name) return &value;
    return nullptr;
}

// One number turns the node on the screen.
Vec3 ParseAngles(const std::string& value) {
    // "45" gives (0, 0, 45); read as a Vec3 it would put 45 on all three axes.
    if (value.find(' ') != std::string::npos) return ParseValue<Vec3>(value);
    return {0, 0, ParseValue<float>(value)};
}

// Copies names and values, so nothing points into the pugixml document once Parse ends. Text and
// XML comments between elements are dropped, so Parse counts elements only.
Element Read(const pugi::xml_node& xml, std::string_view source, int depth = 0) {
    if (depth > KDeepestNesting) throw Error("{}: elements nest too deep", source);
    Element element{xml.name(), {}, {}};
    for (auto attribute : xml.attributes())
        element.attributes.emplace_back(attribute.name(), attribute.value());
    for (auto child : xml.children())
        if (child.type() == pugi::node_element)
            element.children.push_back(Read(child, source, depth + 1));
    return element;
}

bool IsNameLetter(char letter) {
    return std::isalnum(static_cast<unsigned char>(letter)) || letter == '_';
}

// Puts the parameters' values in; a "$" that names none stays as it stands.
std::string Fill(const std::string& text, const Attributes& parameters) {
    size_t dollar = text.find('$');
    if (dollar == text.npos || parameters.empty()) return text;
    std::string filled;
    size_t done = 0;
    // With look="brass", "${look}-face" has its name from 2 to 6: "brass" goes in, done becomes 7
    // and the tail "-face" follows. The search runs over text, not filled, so a "$" inside an
    // inserted value is not replaced again.
    for (; dollar != text.npos; dollar = text.find('$', dollar + 1)) {
        bool isBraced = dollar + 1 < text.size() && text[dollar + 1] == '{';
        size_t begin = dollar + (isBraced ? 2 : 1), end = begin;
        while (end < text.size() && IsNameLetter(text[end])) ++end;
        auto value = Find(parameters, std::string_view(text).substr(begin, end - begin));
        if (!value || dollar < done || (isBraced && (end == text.size() || text[end] != '}')))
            continue;
        filled.append(text, done, dollar - done).append(*value);
        done = end + (isBraced ? 1 : 0);
    }
    return filled.append(text, done);
}

// Builds one copy. References between nodes wait until all of them exist.
class Builder {
 public:
    // Opens a frame for one template and puts the caller's back afterwards. The source must
    // outlive the call, because the frame keeps its address, and the root must have a child, which
    // Parse makes sure of.
    Ref<Node> Build(const Ref<Node>& parent, std::string_view name, const std::string& source,
                    const Element& root, const Attributes& given) {
        // Counts the templates open inside one another, so one that embeds itself, directly or
        // through others, ends at the 33rd level with null.
        if (++_depth > KDeepestEmbedding) {
            Log::Error("{}: embeds itself", source);
            --_depth;
            return nullptr;
        }
        const Frame outer = _frame;
        // The template's attributes are the defaults. If it declares label, a given
        // label="UI_Confirm" replaces that default, while a given at="0 80" names no parameter and
        // goes on to the root node in rest.
        Attributes parameters = root.attributes, rest;
        for (auto& [key, value] : given) {
            bool isParameter = false;
            for (auto& parameter : parameters)
                if (parameter.first == key) {
                    parameter.second = value;
                    isParameter = true;
                }
            if (!isParameter) rest.emplace_back(key, value);
        }
        _frame = {&source, parameters, nullptr};
        auto node = BuildNode(parent, root.children.front(), name, rest);
        _frame = outer;
        --_depth;
        return node;
    }

    // What stands inside an element: components, nodes below, and changes of what is there.
    void BuildInside(const Ref<Node>& node, const Element& element) {
        for (auto& child : element.children) {
            // Repeated before each child, so building stops as soon as the reference reads as
            // none.
            if (!node) return;
            if (child.tag == "in") {
                auto path = Find(child.attributes, "path");
                auto target = path ? node->Find(*path) : nullptr;
                if (target) {
                    BuildInside(target, child);
                } else {
                    Complain(*node, "has nothing at '" + (path ? *path : "") + "'");
                }
            } else if (std::isupper(static_cast<unsigned char>(child.tag[0]))) {
                BuildComponent(*node, child);
            } else {
                BuildNode(node, child, "", {});
            }
        }
    }

    // Runs when the whole tree stands, so a path may lead to a node that comes later in the XML.
    // It is tried from the component's own node first, then from the root kept with the link.
    // Links whose component is gone are skipped.
    void Link() {
        for (auto& link : _links) {
            if (!link.component) continue;
            Node& host = link.component->Host();
            auto target = host.Find(link.path);
            if (!target && link.root) target = link.root->Find(link.path);
            if (!target) {
                Complain(host, "has nothing at '" + link.path + "' for " + link.property->name);
            } else {
                link.property->link(*link.component, *target);
            }
        }
    }

 private:
    // The template that is being read.
    struct Frame {
        // Null outside Build, as when Link runs; Complain then falls back on the node's own
        // source.
        const std::string* source = nullptr;
        Attributes parameters;
        Ref<Node> root;
    };
    struct LaterLink {
        Ref<Component> component;
        const ClassInfo::Property* property;
        std::string path;
        Ref<Node> root;
    };

    // A given name wins over the element's own, and the tag stands in when both are empty. Values
    // in "more" override the element's attributes and were filled in the caller's frame, so they
    // are not filled again here.
    Ref<Node> BuildNode(const Ref<Node>& parent, const Element& element, std::string_view name,
                        const Attributes& more) {
        auto own = Find(element.attributes, "name");
        std::string ownName = !name.empty() ? std::string(name)
                              : own         ? Fill(*own, _frame.parameters)
                                            : "";
        if (element.tag == "use") return Embed(parent, element, ownName, more);

        auto kind = element.tag == "node" ? nullptr : Registry::FindNodeKind(element.tag);
        auto node = parent->AddChild(ownName.empty() ? element.tag : ownName);
        if (!node) return nullptr;
        // Set before values and insides are built, since links queued there keep this root.
        if (!_frame.root) {
            _frame.root = node;
            node->SetSource(*_frame.source);
        }
        if (element.tag != "node" && !kind)
            Complain(*node, "<" + element.tag + "> is no kind of node");
        auto component = kind ? node->Add(kind->name) : nullptr;
        for (auto& [key, value] : element.attributes)
            if (!Find(more, key))
                SetNodeValue(*node, component, kind, key, Fill(value, _frame.parameters));
        for (auto& [key, value] : more) SetNodeValue(*node, component, kind, key, value);
        BuildInside(node, element);
        return node;
    }

    Ref<Node> Embed(const Ref<Node>& parent, const Element& element, const std::string& name,
                    const Attributes& more) {
        auto path = Find(element.attributes, "template");
        std::string filledPath = path ? Fill(*path, _frame.parameters) : "";
        auto embedded = Assets::FindTemplate(filledPath);
        if (!embedded) {
            Complain(*parent, "can't embed '" + filledPath + "'");
            return nullptr;
        }
        // Values are filled here, before Build switches frames, so label="$title" hands on the
        // title of the embedding template.
        Attributes given;
        for (auto& [key, value] : element.attributes)
            if (key != "template" && key != "name" && !Find(more, key))
                given.emplace_back(key, Fill(value, _frame.parameters));
        given.insert(given.end(), more.begin(), more.end());
        // "Kit/Button" is cut to "Button". Without a slash rfind gives npos, npos + 1 is 0 and the
        // whole path stays.
        std::string lastPart = filledPath.substr(filledPath.rfind('/') + 1);
        auto node = Build(parent, name.empty() ? lastPart : name, embedded->Source(),
                          embedded->Root(), given);
        if (!node) return nullptr;
        if (!_frame.root) _frame.root = node;
        // Build has put the outer frame back, so a "$" in these elements means a parameter of the
        // embedding template.
        BuildInside(node, element);
        return node;
    }

    // The node's own keys are tried first, so a property of the kind's component with such a name
    // can't be reached from here.
    void SetNodeValue(Node& node, const Ref<Component>& component, const ClassInfo* kind,
                      const std::string& key, const std::string& value) {
        Try(node, key, [&] {
            if (key == "name") return;
            if (key == "active") return node.SetActive(ParseValue<bool>(value));
            if (key == "layer") return node.SetLayer(Layers::Named(value));
            if (key == "position") return node.SetLocalPosition(ParseValue<Vec3>(value));
            if (key == "rotation") return node.SetLocalAngles(ParseAngles(value));
            if (key == "scale") return node.SetLocalScale(ParseValue<Vec3>(value));
            if (!kind) throw Error("is no value of a node");
            SetValue(component, *kind, key, value);
        });
    }

    void BuildComponent(Node& node, const Element& element) {
        auto info = Registry::Find(element.tag);
        if (!info || !info->make) return Complain(node, "there is no component " + element.tag);
        Ref<Component> component;
        // Compares exact classes: a component derived from the wanted one doesn't count as being
        // there.
        for (auto& existing : node.Components())
            if (std::type_index(typeid(*existing)) == info->type) component = existing.get();
        if (!component) component = node.Add(info->name);
        if (!component) return;
        for (auto& [key, text] : element.attributes) {
            std::string value = Fill(text, _frame.parameters);
            Try(node, element.tag + " " + key, [&] {
                if (key == "enabled") return component->SetEnabled(ParseValue<bool>(value));
                SetValue(component, *info, key, value);
            });
        }
    }

    void SetValue(const Ref<Component>& component, const ClassInfo& info, const std::string& key,
                  const std::string& value) {
        auto property = info.Find(key);
        if (!property) throw Error("is no value of {}", info.name);
        if (property->link) {
            // The target may not exist yet. The root is kept because _frame has moved on by the
            // time Link runs.
            _links.push_back({component, property, value, _frame.root});
        } else {
            property->set(*component, value);
        }
    }

    // Catches only Error: a bad value costs one log line and the next values are still set, while
    // other exceptions pass through.
    template <class Set>
    void Try(Node& node, const std::string& what, const Set& set) {
        try {
            set();
        } catch (const Error& error) {
            Complain(node, what + ": " + error.what());
        }
    }

    void Complain(Node& node, const std::string& what) {
        Log::Error("{}: {}: {}", _frame.source ? *_frame.source : node.Source(), node.Path(), what);
    }

    Frame _frame;
    std::vector<LaterLink> _links;
    int _depth = 0;
};

}  // namespace

std::unique_ptr<Template> Template::Parse(std::string_view xml, std::string_view source) {
    pugi::xml_document document;
    auto result = document.load_buffer(xml.data(), xml.size());
    if (!result) {
        auto before = xml.substr(0, static_cast<size_t>(result.offset));
        auto line = 1 + std::count(before.begin(), before.end(), '\n');
        throw Error("{}, line {}: {}", source, line, result.description());
    }
    auto made = std::make_unique<Template>();
    made->_source = source;
    made->_root = Read(document.document_element(), source);
    if (made->_root.tag != "template" || made->_root.children.size() != 1)
        throw Error("{}: wants a <template> with one node inside", made->_source);
    return made;
}

// Link needs every node in place, so it follows Build, and it comes before Finish. The result is
// null if the root couldn't be made.
Ref<Node> Template::Create(const Ref<Node>& parent, std::string_view name) const {
    Builder builder;
    Creation creation;
    auto node = builder.Build(parent, name, _source, _root, {});
    builder.Link();
    creation.Finish();
    return node;
}

}  // namespace engine
