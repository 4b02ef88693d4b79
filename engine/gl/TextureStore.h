#pragma once

#include <GLES3/gl3.h>

#include <memory>
#include <string>
#include <vector>

#include "engine/draw/Texture.h"

namespace engine {

// Textures on the graphics card: uploaded before their first use, freed after their last owner or
// once nobody has seen them for long.
class TextureStore {
 public:
    TextureStore() = default;
    ~TextureStore();
    TextureStore(const TextureStore&) = delete;

    // Brings what the next frame shows to the card, a few megabytes at each call: a frame that read
    // all pictures of a new screen would take too long. False while some are missing.
    bool Prepare(const std::vector<const TextureRef*>& shown);
    // Ready for drawing; plain white for none.
    GLuint Handle(const TextureRef& texture);
    // The frame buffer of a texture that cameras draw into.
    GLuint FrameBuffer(const TextureRef& texture);
    // A new frame is drawn: what it shows isn't forgotten before the next one, however long that
    // takes.
    void Begin();
    std::string Held() const;
    // Once in each frame of the engine.
    void FreeUnused();

 private:
    struct Entry {
        std::weak_ptr<Texture> texture;
        GLuint handle, frameBuffer, depth;
        size_t bytes;
    };
    void MakeRoomFor(size_t bytes);
    bool IsForgotten(const Texture& texture) const;
    void Remove(size_t entry);
    void Upload(const TextureRef& texture);
    static void UploadRows(Texture& texture);
    void Free(const Entry& entry);

    std::vector<Entry> _entries;
    std::vector<uint8_t> _rows;  // of the last picture that was read in this frame
    size_t _bytes = 0, _next = 0;
    size_t _shown = 0;     // bytes of what the last frame showed
    int64_t _drawn = -1;   // the frame
    int64_t _leftIn = -1;  // the frame since which a place or page isn't seen any more
};

}  // namespace engine
