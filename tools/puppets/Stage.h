#pragma once

#include <cairo.h>

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/animation/ClipBook.h"
#include "engine/puppet/Posing.h"

// Draws baked puppets onto a picture, posed by the game's own code.
class Stage {
 public:
    // Without a ground it is clear.
    Stage(std::string assets, int width, int height, const char* ground = "#2B3A6B");

    struct Look {
        int stars = 0;  // 0: as born
        float trail = 0;
        bool isLeft = false;
        bool isShadow = false;  // the black shape alone
        bool isOnGround = true;
    };
    std::vector<std::string> NamesOf(const std::string& group) const;
    const engine::PuppetPlan& Plan(const std::string& name);
    const engine::ClipBook& Clips() const { return *_clips; }
    void Puppet(const std::string& name, const engine::Pose& pose, double x, double y, double scale,
                const Look& look);

    // What these places of a figure take when it stands, or all: in its units, up from its feet.
    engine::Rect AreaOf(const std::string& name, const std::vector<std::string>& places);

    void Box(double x, double y, double width, double height, const char* color);
    void Text(double x, double y, const std::string& text, double size, const char* color,
              bool isCentred = true);
    void Save(const std::string& file);
    cairo_surface_t* Page() const { return _page.get(); }

 private:
    using Surface = std::shared_ptr<cairo_surface_t>;
    struct Cell {
        int x = 0, y = 0, width = 0, height = 0;
        double density = 1;
        int left = 0, top = 0;  // in its sprite
    };
    struct Atlas {
        Surface picture;
        std::map<std::string, std::vector<Cell>> sprites;  // each in one piece or more
    };
    std::string Read(const std::string& file) const;
    const Atlas& FindAtlas(const std::string& name, const std::string& side);
    void Color(const char* color, double alpha = 1);
    void GroundShadow(double size, double forward);
    void Sprite(const Atlas& atlas, const engine::PuppetPlan::Sprite& sprite,
                const engine::Lay& lay, bool isMask);

    std::string _assets;
    Surface _page;
    std::shared_ptr<cairo_t> _cairo;
    std::shared_ptr<const engine::ClipBook> _clips;
    std::map<std::string, std::shared_ptr<const engine::PuppetPlan>> _plans;
    std::map<std::string, Atlas> _atlases;
};
