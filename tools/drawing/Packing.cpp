/*
 * Packs rectangles onto a page by keeping a list of the largest free rectangles. PutOnPage sorts
 * the areas in four ways, lets a fresh Rooms place each sorted list, and keeps the one that Judge
 * finds best. Rooms changes its free list with each area it places, so the order of placing
 * decides the result.
 */
#include "tools/drawing/Packing.h"

#include <algorithm>
#include <climits>
#include <set>
#include <tuple>

namespace {

struct Room {
    int x, y, width, height;

    int Right() const { return x + width; }
    int Bottom() const { return y + height; }
    // Rooms that just share an edge don't meet, so areas may lie side by side.
    bool Meets(const Room& other) const {
        return x < other.Right() && other.x < Right() && y < other.Bottom() && other.y < Bottom();
    }
    bool Holds(const Room& other) const {
        return x <= other.x && y <= other.y && other.Right() <= Right() &&
               other.Bottom() <= Bottom();
    }
};

// What is free on a page: every rectangle that can't grow. They overlap.
class Rooms {
 public:
    Rooms(int width, int height) : _free{{0, 0, width, height}} {}

    // Where its lower edge lies highest.
    void Place(Area& area) {
        const Room* best = nullptr;
        for (auto& room : _free) {
            if (room.width < area.width || room.height < area.height) continue;
            if (!best || std::tie(room.y, room.x) < std::tie(best->y, best->x)) best = &room;
        }
        // Set in both cases, since the areas may still carry the result of an earlier packing.
        area.isPlaced = best;
        if (!best) return;
        area.x = best->x, area.y = best->y;
        Take({area.x, area.y, area.width, area.height});
    }

 private:
    // Replaces each free room that meets the taken one by up to four rests: left, right, above and
    // below, each over the room's full height or width. Taking 4 x 3 in the corner of a 10 x 10
    // page leaves 6 x 10 at (4, 0) and 10 x 7 at (0, 3), which overlap; the other two are empty
    // and dropped.
    void Take(const Room& taken) {
        std::vector<Room> rests;
        auto add = [&](const Room& rest) {
            if (rest.width > 0 && rest.height > 0) rests.push_back(rest);
        };
        std::erase_if(_free, [&](const Room& room) {
            if (!room.Meets(taken)) return false;
            add({room.x, room.y, taken.x - room.x, room.height});
            add({taken.Right(), room.y, room.Right() - taken.Right(), room.height});
            add({room.x, room.y, room.width, taken.y - room.y});
            add({room.x, taken.Bottom(), room.width, room.Bottom() - taken.Bottom()});
            return true;
        });
        // Keeps the rule that no free room lies inside another. Of two equal rests the second is
        // dropped, as a room holds itself.
        for (auto& rest : rests) {
            auto holdsIt = [&](const Room& room) { return room.Holds(rest); };
            if (std::ranges::any_of(_free, holdsIt)) continue;
            std::erase_if(_free, [&](const Room& room) { return rest.Holds(room); });
            _free.push_back(rest);
        }
    }

    std::vector<Room> _free;
};

int Tall(const Area& area) {
    return area.height;
}
int Wide(const Area& area) {
    return area.width;
}
int Long(const Area& area) {
    return std::max(area.width, area.height);
}
int Large(const Area& area) {
    return area.width * area.height;
}

// Compared member by member: less left out wins first, and rows decide between equals.
struct Outcome {
    long left = 0, rows = 0;  // pixels that had no room; rows, added up for each order
    auto operator<=>(const Outcome&) const = default;
};

Outcome Judge(const std::vector<Area>& areas) {
    Outcome outcome;
    std::set<int> orders;
    for (auto& area : areas) {
        orders.insert(area.order);
        if (!area.isPlaced) outcome.left += Large(area);
    }
    // If order 0 ends at row 100 and order 1 at row 300, rows is 400; so lower orders that end
    // higher up count as better, even at the same total height.
    for (int order : orders) outcome.rows += RowsFor(areas, order);
    return outcome;
}

}  // namespace

int PutOnPage(std::vector<Area>& areas, int width, int height) {
    std::vector<Area> best;
    for (auto measure : {Tall, Large, Long, Wide}) {
        std::vector<Area> sorted = areas;
        std::ranges::stable_sort(sorted, [&](const Area& a, const Area& b) {
            // Order goes before size, so lower orders choose their room first whatever the
            // measure.
            return a.order != b.order ? a.order < b.order : measure(a) > measure(b);
        });
        Rooms rooms(width, height);
        for (Area& area : sorted) rooms.Place(area);
        // A tie keeps the earlier measure, so equal input gives equal pages.
        if (best.empty() || Judge(sorted) < Judge(best)) best = std::move(sorted);
    }
    areas = std::move(best);
    // Back in the order of the sprites, whichever sorting won.
    std::ranges::sort(areas, {}, &Area::sprite);
    return RowsFor(areas, INT_MAX);
}

int RowsFor(const std::vector<Area>& areas, int order) {
    int rows = 0;
    for (auto& area : areas)
        if (area.isPlaced && area.order <= order) rows = std::max(rows, area.y + area.height);
    return rows;
}
