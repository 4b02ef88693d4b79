/*
 * Rebuilds the flat parts of a figure each time Arrange gets a view: it picks the side from the
 * camera, fetches pictures for that side and size, reads the pose and lets Posing lay the parts
 * out. Shadow, hulls and faces are added in that order, from back to front. Pictures match the
 * plan's parts by index, so both must belong to the same plan. PointOf and FixedPointOf arrange a
 * Posing of their own and leave the drawn one alone.
 */
#include "engine/puppet/Puppet.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Clock.h"
#include "engine/draw/DrawList.h"
#include "engine/draw/Screen.h"

namespace engine {
namespace {

// Big enough to be smooth on a page that shows one figure.
TextureRef Disc() {
    static const TextureRef disc = [] {
        constexpr int KSide = 256;
        std::vector<uint8_t> pixels(KSide * KSide);
        for (int y = 0; y < KSide; ++y) {
            for (int x = 0; x < KSide; ++x) {
                float radius = std::hypot(x - KSide / 2 + .5f, y - KSide / 2 + .5f);
                // Full up to a radius of 126, then down to 0 at 127, which softens the edge over
                // one pixel.
                float covered = std::clamp(KSide / 2 - 1 - radius, 0.0f, 1.0f);
                pixels[y * KSide + x] = static_cast<uint8_t>(covered * 255);
            }
        }
        return Textures::FromPixels("disc", {KSide, KSide, 1, std::move(pixels)});
    }();
    return disc;
}

// What counts is how much of the screen a figure fills: on larger ones it has more pixels, but they
// are smaller.
float PixelsOfThisScreen() {
    constexpr float KPixels = 1080 * 1920;
    return std::max(1.0f, std::sqrt(Screen::Size().x * Screen::Size().y / KPixels));
}

// Cameras come and go: pictures one size too large are kept while they are almost needed. Behind
// the camera it has 0 pixels.
size_t SizeFor(float pixels, size_t before) {
    if (pixels <= 0) return before;
    size_t size = 0;
    while (KPuppetSizes[size].most < pixels) ++size;
    constexpr float KAlmost = 0.9f;
    // If a size serves up to 400 pixels, a figure that had the next larger one keeps it above 360
    // and changes at 360 or fewer.
    return size + 1 == before && pixels > KPuppetSizes[size].most * KAlmost ? before : size;
}

}  // namespace

void Puppet::SetFigure(const std::string& name) {
    _plan = Engine::Current().Use<PuppetStore>().Plan(name);
    // Pictures, side and time belong to the old figure. The null makes ChoosePictures fetch new
    // ones, and the negative time makes the trail settle.
    _pictures = nullptr;
    _look = {};
    _isLeft = _plan && _plan->looksLeft;
    _lastTime = -1;
    if (auto actor = IsAlive() ? Host().Get<Actor>() : nullptr) actor->FindClipAgain();
}

void Puppet::SetStars(int stars) {
    if (stars == _stars) return;
    _stars = stars;
    _pictures = nullptr;
}

int Puppet::Stars() const {
    // Callers check _plan first, as 0 reads the stars from it.
    return std::clamp(_stars ? _stars : _plan->stars, 1, PuppetPlan::KMostStars);
}

ClipSource::Found Puppet::FindClip(std::string_view name) const {
    if (!_plan) return {};
    auto clips = Engine::Current().Use<PuppetStore>().Clips();
    // A flyer without a fly clip falls through to its plain walk or idle.
    if (_plan->Flies() && (name == "walk" || name == "idle")) {
        // In the air it rests at half the speed.
        if (auto flight = clips->Find(_plan->clips, "fly"))
            return {flight, _plan->Pace() * (name == "idle" ? .5f : 1)};
    }
    return {clips->Find(_plan->clips, name), _plan->Pace()};
}

Pose Puppet::CurrentPose() const {
    auto actor = Host().Get<Actor>();
    Pose pose = actor ? actor->CurrentPose() : Pose();
    if (_state == State::Ice) pose.state = "ice";
    if (_state == State::Stone) pose.tint = "stone";
    return pose;
}

// It keeps looking to its side while it points at the camera or away from it.
void Puppet::TurnTo(const Vec3& screenRight) {
    constexpr float KClearly = .2f;
    _screenRight = screenRight;
    if (_facing != Facing::AsItTurns) {
        _isLeft = _facing == Facing::Left;
        return;
    }
    // At 1 it points straight to the right of the screen. Within 0.2 of 0, about 12 degrees from
    // the line of view, the old side stays.
    float side = glm::dot(Host().Forward(), screenRight);
    if (std::abs(side) > KClearly) _isLeft = side < 0;
}

void Puppet::ChoosePictures(const View& view) {
    const float pixels = view.PixelsPerUnit(Host().Position()) * Host().WorldScale().x / KUnits /
                         PixelsOfThisScreen();
    const PuppetStore::Look look{_isLeft, SizeFor(pixels, _look.size)};
    if (_pictures && look == _look) return;
    const bool turns = look.isLeft != _look.isLeft;
    _look = look;
    auto pictures = Engine::Current().Use<PuppetStore>().Pictures(*_plan, Stars(), look);
    // Holding the pictures of the side just left keeps them in memory for a turn back; a mere
    // change of size leaves this side alone.
    if (turns) _otherSide = std::move(_pictures);
    _pictures = std::move(pictures);
}

void Puppet::Arrange(const View& view) {
    parts.clear();
    if (!_plan) return;
    TurnTo(view.flatRight);
    ChoosePictures(view);
    auto pose = CurrentPose();
    // A negative time marks the first frame of a figure: the trail starts at rest in this pose,
    // and no time passes.
    if (_lastTime < 0) _trail.Settle(pose[Move::Body], pose[Move::Turn]);
    double passed = _lastTime < 0 ? 0 : Clock::GameTime() - _lastTime;
    _lastTime = Clock::GameTime();
    float trail = _trail.Follow(pose[Move::Body], pose[Move::Turn], static_cast<float>(passed));

    _posing.Arrange(*_plan, pose, Stars(), trail, _isLeft);
    if (_hasShadow) AddShadow(pose);
    AddHulls();
    AddFaces(pose);
}

// Y is negative upwards: a leap to -50 shrinks the shadow to 1 - 50 / 200 = 0.75 of its size, and
// from -100 on it stays at half.
void Puppet::AddShadow(const Pose& pose) {
    constexpr Vec2 KRadius{75, 15};
    constexpr float KDarkness = .35f, KHighest = 200;
    // The higher it leaps, the smaller.
    float size = _plan->size * (1 - std::clamp(-pose[Move::Y] / KHighest, 0.0f, .5f));
    Vec2 radius = KRadius * size / KUnits;
    float x = pose[Move::X] * _plan->size / KUnits * (_isLeft ? -1 : 1);
    static const MaterialRef plain = Material::Shared("Plain");  // it takes no part in what flashes
    auto& part = parts.emplace_back(FigurePart{Disc(), {0, 0, 1, 1}, {}, 0, plain});
    part.corners[0] = {x - radius.x, -radius.y};
    part.corners[1] = {x - radius.x, radius.y};
    part.corners[2] = {x + radius.x, radius.y};
    part.corners[3] = {x + radius.x, -radius.y};
    part.color = PackColor({KInk.r, KInk.g, KInk.b, KDarkness * _tint.a});
    part.isOnGround = true;
}

// All hulls go in before the first face, so that they join into one line around the figure and
// don't frame each part.
void Puppet::AddHulls() {
    // A fading figure loses its dark ground first, so that it doesn't shine through the faces.
    float alpha = _outline.a * _tint.a * _tint.a * _tint.a;
    // The tint's alpha counts three times: at 0.5 the outline keeps 0.125 of its own.
    uint32_t color = PackColor({_outline.r, _outline.g, _outline.b, alpha});
    // A part's distance from the plan's first one is its index in the pictures, so _posing must
    // hold parts of this very plan.
    for (auto& worn : _posing.Parts())
        Add(_pictures->hulls[worn.part - _plan->parts.data()], worn.part->hull, worn.lay, color,
            {});
}

void Puppet::AddFaces(const Pose& pose) {
    static const MaterialRef stone = Material::Shared("Stone"), grey = Material::Shared("Grey");
    MaterialRef material = !pose.tint.empty() ? stone : _state == State::Grey ? grey : nullptr;
    uint32_t color = PackColor(_tint);
    for (auto& worn : _posing.Parts())
        Add(_pictures->faces[worn.part - _plan->parts.data()], worn.part->face, worn.lay, color,
            material);
}

void Puppet::Add(const PuppetPictures::Sprite& pieces, const PuppetPlan::Sprite& sprite,
                 const Lay& lay, uint32_t color, const MaterialRef& material) {
    for (auto& cell : pieces) {
        auto& part = parts.emplace_back(FigurePart{cell.texture, cell.uv, {}, color, material});
        Vec2 from = sprite.at + cell.at, to = from + cell.size;
        // Y points down here, so to.y is the lower edge. The corners run lower left, upper left,
        // upper right, lower right, as those of the shadow do.
        part.corners[0] = lay({from.x, to.y}) / KUnits;
        part.corners[1] = lay(from) / KUnits;
        part.corners[2] = lay({to.x, from.y}) / KUnits;
        part.corners[3] = lay(to) / KUnits;
    }
}

Vec3 Puppet::PointOf(std::string_view place) const {
    if (!_plan) return Host().Position();
    // Arranged anew with the present pose and no trail, so it doesn't wait for a frame; the side
    // and _screenRight still come from the last camera.
    Posing posing;
    posing.Arrange(*_plan, CurrentPose(), Stars(), 0, _isLeft);
    Vec2 point = posing.PointOf(place) / KUnits;
    Vec3 scale = Host().WorldScale();
    return Host().Position() + _screenRight * (point.x * scale.x) + Vec3(0, point.y * scale.y, 0);
}

Vec3 Puppet::FixedPointOf(std::string_view place) const {
    if (!_plan) return Host().Position();
    Posing posing;
    posing.Arrange(*_plan, Pose(), Stars(), 0, false);
    Vec2 point = posing.PointOf(place) / KUnits;
    // A figure that looks right does so along x, so its x becomes the node's z: 150 units ahead is
    // 1 in the node's space.
    return Host().PointToWorld({0, point.y, point.x});
}

COMPONENT(Puppet) {
    it.Inherits<Figure>();
    it.Has("figure", &Puppet::SetFigure);
    it.Has("stars", &Puppet::SetStars);
    it.Has("tint", &Puppet::SetTint);
    it.Has("outline", &Puppet::SetOutline);
    it.Has("shadow", &Puppet::SetShadow);
    it.Has("facing", &Puppet::SetFacing,
           {{"turning", Puppet::Facing::AsItTurns},
            {"right", Puppet::Facing::Right},
            {"left", Puppet::Facing::Left}});
    it.Has("state", &Puppet::SetState,
           {{"well", Puppet::State::Well},
            {"grey", Puppet::State::Grey},
            {"ice", Puppet::State::Ice},
            {"stone", Puppet::State::Stone}});
}

}  // namespace engine
