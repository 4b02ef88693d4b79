/*
 * Copies rows of the window into a texture and later draws them back as two triangles, in place of
 * the cameras' work. Keep() also notes the cameras, rows and screen size, by which IsOf() tells
 * whether the copy still fits. The texture's handle is the sign that something is kept, so Draw()
 * needs a Keep() since the last Forget().
 */
#include "engine/gl/StillScene.h"

#include "engine/draw/DrawList.h"

namespace engine {

// Locations 0 to 2 match place, corner and tint in the interface's corner shader.
StillScene::StillScene()
    : _corners(sizeof(Vertex2D), {{0, 2, GL_FLOAT, offsetof(Vertex2D, position)},
                                  {1, 2, GL_FLOAT, offsetof(Vertex2D, uv)},
                                  {2, 4, GL_UNSIGNED_BYTE, offsetof(Vertex2D, color)}}) {}

void StillScene::Keep(const std::vector<const Camera*>& cameras, const Rect& rows) {
    if (!_texture) glGenTextures(1, &_texture);
    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D, _texture);
    // There is one level, and the default filter for shrinking expects more: without this the
    // texture would be incomplete.
    for (GLenum filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER})
        glTexParameteri(GL_TEXTURE_2D, filter, GL_NEAREST);
    for (GLenum wrap : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
        glTexParameteri(GL_TEXTURE_2D, wrap, GL_CLAMP_TO_EDGE);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    // Two bytes for each pixel are enough in the dark.
    const auto width = static_cast<GLsizei>(rows.width), height = static_cast<GLsizei>(rows.height);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGB565, width, height, 0, GL_RGB, GL_UNSIGNED_SHORT_5_6_5,
                 nullptr);
    glCopyTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, 0, static_cast<GLint>(rows.y), width, height);

    // OpenGL's rows start at the bottom, so 0 of the texture meets the lowest row. White leaves
    // the colours as they are.
    const Vertex2D corners[] = {{{rows.x, rows.y}, {0, 0}, 0xFFFFFFFF},
                                {{rows.Right(), rows.y}, {1, 0}, 0xFFFFFFFF},
                                {{rows.Right(), rows.Top()}, {1, 1}, 0xFFFFFFFF},
                                {{rows.x, rows.Top()}, {0, 1}, 0xFFFFFFFF}};
    constexpr uint32_t KIndices[] = {0, 1, 2, 0, 2, 3};
    _corners.Fill(corners, std::size(corners), KIndices, std::size(KIndices), GL_STATIC_DRAW);
    _cameras = cameras;
    _rows = rows;
    _screen = Screen::Size();
}

void StillScene::Forget() {
    if (_texture) glDeleteTextures(1, &_texture);
    _texture = 0;
}

void StillScene::Draw() const {
    _corners.Bind();
    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D, _texture);
    glDrawElements(GL_TRIANGLES, 6, GL_UNSIGNED_INT, nullptr);
}

}  // namespace engine
