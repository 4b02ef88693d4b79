/*
 * Draws baked puppets, boxes and text onto one cairo page and saves it as PNG. Plans and atlases
 * are read from the puppets folder on first use and kept by name. Puppet arranges the parts for a
 * pose, then draws the ground shadow, all hulls and all faces in that order, each through Sprite,
 * which puts the cells of an atlas together again. AreaOf does the same arithmetic without
 * drawing, to tell how far a puppet reaches.
 */
#include "tools/puppets/Stage.h"

#include <algorithm>
#include <fstream>
#include <iterator>
#include <sstream>

#include "engine/core/Error.h"
#include "tools/drawing/Surface.h"

using engine::Lay;

namespace {

// Cairo wants the image of the x axis first, then that of the y axis, then the shift.
void Use(cairo_t* cairo, const Lay& lay) {
    cairo_matrix_t matrix{lay.right.x, lay.right.y,  lay.down.x,
                          lay.down.y,  lay.origin.x, lay.origin.y};
    cairo_transform(cairo, &matrix);
}

// Cool grey, as the game's stone.
void TurnToStone(cairo_surface_t* surface) {
    // Cairo must finish its own drawing before the bytes are read, and be told afterwards that
    // they changed.
    cairo_surface_flush(surface);
    auto pixels = cairo_image_surface_get_data(surface);
    int stride = cairo_image_surface_get_stride(surface);
    for (int y = 0; y < cairo_image_surface_get_height(surface); ++y) {
        for (int x = 0; x < cairo_image_surface_get_width(surface); ++x) {
            auto pixel = pixels + y * stride + x * 4;
            double b = pixel[0], g = pixel[1], r = pixel[2], a = pixel[3];
            // Colours are premultiplied, so none may exceed alpha, and the constant part is a
            // share of alpha to fade along with soft edges. Opaque white becomes 193, 206, 234 in
            // red, green and blue, and opaque black 5, 10, 45.
            pixel[2] = static_cast<unsigned char>(std::min(a, .24 * r + .4 * g + .1 * b + .02 * a));
            pixel[1] =
                static_cast<unsigned char>(std::min(a, .25 * r + .42 * g + .1 * b + .04 * a));
            pixel[0] = static_cast<unsigned char>(std::min(a, .24 * r + .4 * g + .1 * b + .18 * a));
        }
    }
    cairo_surface_mark_dirty(surface);
}

}  // namespace

// The clips are read through _assets, so that member has to be initialised before _clips. Without
// a ground the page stays transparent.
Stage::Stage(std::string assets, int width, int height, const char* ground)
    : _assets(std::move(assets)),
      _page(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height), cairo_surface_destroy),
      _cairo(cairo_create(_page.get()), cairo_destroy),
      _clips(engine::ClipBook::Parse(Read("clips.txt"), "clips.txt")) {
    if (ground) Box(0, 0, width, height, ground);
}

std::string Stage::Read(const std::string& file) const {
    // Binary, as packed pixels come through here as well as text.
    std::ifstream in(_assets + "/puppets/" + file, std::ios::binary);
    if (!in) throw engine::Error("{}/puppets/{} can't be read", _assets, file);
    return {std::istreambuf_iterator<char>(in), {}};
}

std::vector<std::string> Stage::NamesOf(const std::string& group) const {
    std::istringstream rows(Read("cast.txt"));
    std::vector<std::string> names;
    for (std::string name, of; rows >> name >> of;)
        if (of == group) names.push_back(name);
    return names;
}

// Parsed at the first call for a name; later calls get the same plan.
const engine::PuppetPlan& Stage::Plan(const std::string& name) {
    auto& plan = _plans[name];
    if (!plan) plan = engine::PuppetPlan::Parse(Read(name + ".figure"), name + ".figure");
    return *plan;
}

// The side chooses only the pixels. The cells come from the same text file either way, so the
// pictures of both sides must share one layout.
const Stage::Atlas& Stage::FindAtlas(const std::string& name, const std::string& side) {
    auto& atlas = _atlases[name + side];
    if (atlas.picture) return atlas;
    auto file = name + side + ".pixels";
    auto pixels = engine::Pixels::Unpack(Read(file));
    if (!pixels) throw engine::Error("{} can't be read", file);
    atlas.picture = SurfaceOf(*pixels);
    std::istringstream rows(Read(name + ".txt"));
    for (std::string row; std::getline(rows, row);) {
        std::istringstream fields(row);
        std::string sprite;
        Cell cell;
        int borders[4];
        // The name ends at a tab and may hold spaces. The borders are read only to get to the
        // fields behind them.
        std::getline(fields, sprite, '\t');
        fields >> cell.x >> cell.y >> cell.width >> cell.height >> borders[0] >> borders[1] >>
            borders[2] >> borders[3] >> cell.density >> cell.left >> cell.top;
        // A sprite cut into pieces has a row for each, so its cells are gathered in a list.
        atlas.sprites[sprite].push_back(cell);
    }
    return atlas;
}

void Stage::Color(const char* color, double alpha) {
    auto value = engine::ParseColor(color);
    cairo_set_source_rgba(_cairo.get(), value.r, value.g, value.b, alpha);
}

// A mask is filled with the colour set last, so the caller has to call Color before. Without a
// mask the cell brings its own colours.
void Stage::Sprite(const Atlas& atlas, const engine::PuppetPlan::Sprite& sprite, const Lay& lay,
                   bool isMask) {
    auto found = atlas.sprites.find(sprite.name);
    if (found == atlas.sprites.end()) throw engine::Error("no sprite is called {}", sprite.name);
    auto cairo = _cairo.get();
    for (auto& cell : found->second) {
        cairo_save(cairo);
        Use(cairo, lay);
        cairo_translate(cairo, sprite.at.x, sprite.at.y);
        // From here on one unit is one pixel of the cell: at density 2, a cell 60 wide covers 30
        // units. That is why left and top, which count pixels, are applied after it.
        cairo_scale(cairo, 1 / cell.density, 1 / cell.density);
        // A view of this cell alone, so smoothing at its edge can't pull in neighbours from the
        // atlas.
        Surface part(cairo_surface_create_for_rectangle(atlas.picture.get(), cell.x, cell.y,
                                                        cell.width, cell.height),
                     cairo_surface_destroy);
        if (isMask) {
            cairo_mask_surface(cairo, part.get(), cell.left, cell.top);
        } else {
            cairo_set_source_surface(cairo, part.get(), cell.left, cell.top);
            cairo_paint(cairo);
        }
        cairo_restore(cairo);
    }
}

void Stage::Puppet(const std::string& name, const engine::Pose& pose, double x, double y,
                   double scale, const Look& look) {
    auto& plan = Plan(name);
    engine::Posing posing;
    // No stars in the look means those the plan has itself.
    posing.Arrange(plan, pose, look.stars ? look.stars : plan.stars, look.trail, look.isLeft);
    auto cairo = _cairo.get();
    cairo_save(cairo);
    cairo_translate(cairo, x, y);
    // Figures count y upwards and the page downwards, so y is flipped.
    cairo_scale(cairo, scale, -scale);

    if (look.isOnGround) GroundShadow(plan.size, pose[engine::Move::X] * (look.isLeft ? -1 : 1));
    Color(look.isShadow ? "#000000" : "#3B2019");
    // All hulls go down before the first face. The faces then cover the ink between the parts, and
    // a line remains around the figure as a whole.
    for (auto& worn : posing.Parts())
        if (!worn.part->hull.name.empty())
            Sprite(FindAtlas(std::string(plan.PageOf(*worn.part)) + ".hulls", ""), worn.part->hull,
                   worn.lay, true);
    if (!look.isShadow) {
        // The faces are gathered on a layer of their own, so that turning them to stone leaves the
        // hulls and the page below alone. Any tint that isn't empty does this.
        cairo_push_group(cairo);
        for (auto& worn : posing.Parts()) {
            Sprite(FindAtlas(std::string(plan.PageOf(*worn.part)), look.isLeft ? ".left" : ""),
                   worn.part->face, worn.lay, false);
        }
        if (!pose.tint.empty()) TurnToStone(cairo_get_group_target(cairo));
        cairo_pop_group_to_source(cairo);
        cairo_paint(cairo);
    }
    cairo_restore(cairo);
}

void Stage::GroundShadow(double size, double forward) {
    auto cairo = _cairo.get();
    cairo_save(cairo);
    cairo_translate(cairo, forward * size, 0);
    cairo_scale(cairo, 76 * size, 13 * size);
    cairo_new_path(cairo);
    // An angle of 7 is more than a full turn of about 6.28, so the circle closes. The scale makes
    // it an ellipse reaching 76 to each side and 13 up and down, times the size.
    cairo_arc(cairo, 0, 0, 1, 0, 7);
    Color("#1B2647", .6);
    cairo_fill(cairo);
    cairo_restore(cairo);
}

// Measured in the figure's own units, in the default pose, looking right and at the plan's own
// stars. An empty list means all places; otherwise at least one must match, or low and high keep
// their starting values and the size comes out negative.
engine::Rect Stage::AreaOf(const std::string& name, const std::vector<std::string>& places) {
    auto& plan = Plan(name);
    engine::Posing posing;
    posing.Arrange(plan, engine::Pose(), plan.stars, 0, false);
    engine::Vec2 low(1e9f), high(-1e9f);
    for (auto& worn : posing.Parts()) {
        auto& place = plan.joints[worn.part->joint].place;
        if (!places.empty() && std::find(places.begin(), places.end(), place) == places.end())
            continue;
        auto& atlas = FindAtlas(std::string(plan.PageOf(*worn.part)), "");
        for (auto& cell : atlas.sprites.at(worn.part->face.name)) {
            const int right = cell.left + cell.width, bottom = cell.top + cell.height;
            // A lay may turn a part, so any of the four corners can be the outermost.
            for (auto corner : {engine::Vec2(cell.left, cell.top), engine::Vec2(right, cell.top),
                                engine::Vec2(cell.left, bottom), engine::Vec2(right, bottom)}) {
                // The same steps as in Sprite: at density 2, a cell with left 10 and width 40
                // reaches from 5 to 25 units beyond the sprite's position.
                const auto point = worn.lay(worn.part->face.at + corner / float(cell.density));
                low = {std::min(low.x, point.x), std::min(low.y, point.y)};
                high = {std::max(high.x, point.x), std::max(high.y, point.y)};
            }
        }
    }
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

void Stage::Box(double x, double y, double width, double height, const char* color) {
    Color(color);
    cairo_rectangle(_cairo.get(), x, y, width, height);
    cairo_fill(_cairo.get());
}

// y is the baseline of the text. Centring goes by the advance: one of 80 at x = 100 starts at 60.
void Stage::Text(double x, double y, const std::string& text, double size, const char* color,
                 bool isCentred) {
    auto cairo = _cairo.get();
    cairo_select_font_face(cairo, "Noto Sans CJK SC", CAIRO_FONT_SLANT_NORMAL,
                           CAIRO_FONT_WEIGHT_BOLD);
    cairo_set_font_size(cairo, size);
    cairo_text_extents_t extents;
    cairo_text_extents(cairo, text.c_str(), &extents);
    Color(color);
    cairo_move_to(cairo, isCentred ? x - extents.x_advance / 2 : x, y);
    cairo_show_text(cairo, text.c_str());
}

void Stage::Save(const std::string& file) {
    if (cairo_surface_write_to_png(_page.get(), file.c_str()) != CAIRO_STATUS_SUCCESS)
        throw engine::Error("{} can't be written", file);
}
