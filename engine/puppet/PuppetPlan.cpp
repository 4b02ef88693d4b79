/*
 * Reads a figure from lines of fields with tabs between them, where the first field names the kind
 * of line. A part makes the joint of its place if that is new, and the parent is kept by name.
 * After the last line the joints are sorted so that parents come before their children, which lets
 * Posing place them in a single pass. The parts keep their order, from back to front, and get the
 * new joint indices.
 */
#include "engine/puppet/PuppetPlan.h"

#include <algorithm>
#include <sstream>

#include "engine/core/Error.h"
#include "engine/core/Values.h"

namespace engine {
namespace {

struct Mover {
    std::string_view place;
    Move move;
    float sign = 1;
};
// Wing drives two places, and the -1 turns wing-f against wing-b.
constexpr Mover KMovers[] = {
    {"body", Move::Body},  {"head", Move::Head},   {"arm-f", Move::Arm},
    {"arm-b", Move::Off},  {"prop", Move::Prop},   {"leg-f", Move::LegF},
    {"leg-b", Move::LegB}, {"wing-b", Move::Wing}, {"wing-f", Move::Wing, -1}};

constexpr size_t KPartFields = 15;

class Reader {
 public:
    Reader(std::string_view text, std::string_view source)
        : _text(std::string(text)), _source(source) {}

    PuppetPlan Read() {
        for (std::string line; std::getline(_text, line);) {
            ++_line;
            if (line.empty() || line[0] == '#') continue;
            _fields.clear();
            std::istringstream in(line);
            for (std::string field; std::getline(in, field, '\t');) _fields.push_back(field);
            try {
                ReadLine();
            } catch (const Error& error) {
                throw Error("{} line {}: {}", _source, _line, error.what());
            }
        }
        // Posing falls back on the body for places that a figure lacks, so a plan can't do without
        // it.
        if (_plan.FindJoint("body") < 0) throw Error("{}: there is no body", _source);
        SortJoints();
        return std::move(_plan);
    }

 private:
    const std::string& Field(size_t i) const {
        if (i >= _fields.size()) throw Error("too few fields");
        return _fields[i];
    }
    float Number(size_t i) const { return ParseValue<float>(Field(i)); }

    void ReadLine() {
        auto& key = _fields[0];
        if (key == "part") {
            ReadPart();
        } else if (key == "figure") {
            _plan.name = Field(1);
        } else if (key == "group") {
            _plan.group = Field(1);
        } else if (key == "clips") {
            // An empty value leaves just the key, since getline yields no field after a last tab;
            // Field(1) would throw here.
            _plan.clips = _fields.size() > 1 ? _fields[1] : "";
        } else if (key == "size") {
            _plan.size = Number(1);
        } else if (key == "looks") {
            _plan.looksLeft = Field(1) == "left";
        } else if (key == "stars") {
            _plan.stars = ParseValue<int>(Field(1));
        } else if (key == "hold") {
            constexpr float KOffArm = 40;  // the free arm of one who holds something
            _plan.stance[Move::Arm] = Number(1);
            // Posing adds 1 to this move again: a written reach of 1.2 is kept as 0.2 and makes
            // the arm a fifth longer.
            _plan.stance[Move::Reach] = Number(2) - 1;
            _plan.stance[Move::Prop] = Number(3);
            _plan.stance[Move::Off] = KOffArm;
        } else {
            throw Error("nothing is called \"{}\"", key);
        }
    }

    void ReadPart() {
        if (_fields.size() != KPartFields) throw Error("a part has 15 fields");
        PuppetPlan::Part part;
        part.name = Field(2);
        part.joint = JointFor(Field(1), Field(3), Field(8) == "1");
        part.isSwap = Field(4) == "swap";
        if (!part.isSwap) {
            // "2-5" gives 2 and 5. Without a dash find returns npos, and npos + 1 wraps to 0, so
            // "3" gives 3 for both.
            auto dash = Field(4).find('-');
            part.fromStars = ParseValue<int>(Field(4).substr(0, dash));
            part.toStars = ParseValue<int>(Field(4).substr(dash + 1));
        }
        part.at = {Number(5), Number(6)};
        part.scale = Number(7);
        if (Field(9) != "-") part.hull = {Field(9), {Number(10), Number(11)}};
        part.face = {Field(12), {Number(13), Number(14)}};
        _plan.parts.push_back(part);
    }

    // The first part at a place decides the parent and the trailing of its joint; later ones share
    // the joint, and their own values for these are passed over.
    int JointFor(const std::string& place, const std::string& parent, bool trails) {
        int found = _plan.FindJoint(place);
        if (found >= 0) return found;
        PuppetPlan::Joint joint;
        joint.place = place;
        joint.trails = trails;
        for (auto& mover : KMovers) {
            if (mover.place != place) continue;
            joint.move = static_cast<int>(mover.move);
            joint.sign = mover.sign;
        }
        _plan.joints.push_back(joint);
        _parents.push_back(parent == "-" ? "" : parent);
        return static_cast<int>(_plan.joints.size()) - 1;
    }

    // Drawn from back to front, children may come before what they hang on.
    void SortJoints() {
        std::vector<int> order, newIndex(_plan.joints.size(), -1);
        // Each round takes the joints whose parent already has a new index. If prop hangs on arm
        // and arm on body, written in that order, the rounds take body, then arm, then prop. A
        // round that takes none means a circle.
        while (order.size() < _plan.joints.size()) {
            size_t before = order.size();
            for (size_t i = 0; i < _plan.joints.size(); ++i) {
                int parent = _parents[i].empty() ? -1 : _plan.FindJoint(_parents[i]);
                if (!_parents[i].empty() && parent < 0)
                    throw Error("{}: {} hangs on nothing", _source, _plan.joints[i].place);
                if (newIndex[i] >= 0 || (parent >= 0 && newIndex[parent] < 0)) continue;
                _plan.joints[i].parent = parent < 0 ? -1 : newIndex[parent];
                newIndex[i] = static_cast<int>(order.size());
                order.push_back(static_cast<int>(i));
            }
            if (order.size() == before)
                throw Error("{}: parts hang on each other in a circle", _source);
        }
        std::vector<PuppetPlan::Joint> joints;
        for (int i : order) joints.push_back(_plan.joints[i]);
        _plan.joints = std::move(joints);
        for (auto& part : _plan.parts) part.joint = newIndex[part.joint];
    }

    std::istringstream _text;
    std::string_view _source;
    int _line = 0;
    std::vector<std::string> _fields;
    // Runs beside _plan.joints, index for index, until the sorting. These are names because a
    // parent may come later in the text.
    std::vector<std::string> _parents;
    PuppetPlan _plan;
};

}  // namespace

std::shared_ptr<const PuppetPlan> PuppetPlan::Parse(std::string_view text,
                                                    std::string_view source) {
    return std::make_shared<PuppetPlan>(Reader(text, source).Read());
}

// Parts at these places come from pages that figures share; an empty answer means the figure's own
// page.
std::string_view PuppetPlan::SharedPage(std::string_view place) {
    if (place == "state") return "states";
    return place == "halo" || place == "studs" ? "halos" : "";
}

// For its own page the view points into name, so it lasts no longer than the plan.
std::string_view PuppetPlan::PageOf(const Part& part) const {
    auto shared = SharedPage(joints[part.joint].place);
    return shared.empty() ? name : shared;
}

int PuppetPlan::FindJoint(std::string_view place) const {
    for (size_t i = 0; i < joints.size(); ++i)
        if (joints[i].place == place) return static_cast<int>(i);
    return -1;
}

}  // namespace engine
