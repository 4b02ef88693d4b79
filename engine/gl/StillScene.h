#pragma once

#include <GLES3/gl3.h>

#include <vector>

#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/gl/Geometry.h"

namespace engine {

// What cameras have drawn into the window, kept while nobody wants to see it move.
class StillScene {
 public:
    StillScene();
    ~StillScene() { Forget(); }

    // Of the window as it is now: the rows in which scenes are to be seen.
    void Keep(const std::vector<const Camera*>& cameras, const Rect& rows);
    void Forget();
    bool IsKept() const { return _texture; }
    bool IsOf(const std::vector<const Camera*>& cameras, const Rect& rows) const {
        return _texture && _screen == Screen::Size() && _rows.y <= rows.y &&
               _rows.Top() >= rows.Top() && _cameras == cameras;
    }
    // For a program of the interface, which is in use.
    void Draw() const;

 private:
    GLuint _texture = 0;
    Geometry _corners;
    std::vector<const Camera*> _cameras;
    Rect _rows;
    Vec2 _screen{};  // its size then
};

}  // namespace engine
