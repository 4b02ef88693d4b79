/*
 * Keeps an entry for each texture on the card, with its handles and bytes, and a weak pointer so
 * that owners alone decide how long a picture lives. Prepare() uploads pictures that have files,
 * in portions; Handle() uploads whatever is still dirty when it is needed. Both stamp the frame in
 * which a picture was seen, and MakeRoomFor() and FreeUnused() judge by that stamp. A freed
 * picture becomes dirty again, so its next use brings it back.
 */
#include "engine/gl/TextureStore.h"

#include <fmt/format.h>

#include <algorithm>
#include <functional>
#include <map>

#include "engine/core/Clock.h"

namespace engine {
namespace {

void SetFilter(GLint whenSmall) {
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, whenSmall);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
}

// Each level has a quarter of the pixels of the one before, which adds up to a third more: 1024 x
// 1024 pixels of four bytes take 4 MB, with their levels about 5.3 MB.
size_t SizeOf(const Texture& texture) {
    const auto pixels = static_cast<size_t>(texture.width) * static_cast<size_t>(texture.height);
    const size_t own = pixels * static_cast<size_t>(texture.channels);
    return texture.asset.empty() ? own : own * 4 / 3;  // with its halves
}

constexpr size_t KMuch = 36 << 20, KOfAPage = 4 << 20;  // bytes

double MegaBytes(size_t bytes) {
    return static_cast<double>(bytes) / (1 << 20);
}

}  // namespace

// Textures may outlive the store, so they must lose their handles.
TextureStore::~TextureStore() {
    for (auto& entry : _entries) Free(entry);
}

bool TextureStore::Prepare(const std::vector<const TextureRef*>& shown) {
    constexpr int KPixels = 1 << 20;
    int pixels = 0;
    size_t bytes = 0;  // those that are there wait for the others
    // The exchange counts a texture once even if it is listed twice. The new stamp also keeps
    // MakeRoomFor() below from freeing what is shown now.
    for (auto one : shown)
        if (*one && std::exchange((*one)->lastFrame, Clock::Frame()) != Clock::Frame())
            bytes += (*one)->isDirty ? 0 : SizeOf(**one);
    // A drop of more than 4 MB counts as leaving a page: from 20 MB to 12 it does, to 17 it
    // doesn't.
    if (bytes + KOfAPage < std::exchange(_shown, bytes)) {
        _leftIn = Clock::Frame();
        MakeRoomFor(0);
    }
    for (auto one : shown) {
        const TextureRef& texture = *one;
        if (!texture || !texture->isDirty || texture->asset.empty()) continue;
        // Tested before adding, so each call uploads at least one missing picture, however large,
        // and repeated calls get to the end. The count is in units of four bytes, so a mask costs
        // a quarter of its pixels.
        if (pixels >= KPixels) return false;
        pixels += texture->width * texture->height * texture->channels / 4;
        // Room comes first, so that old and new pictures aren't held together. If nothing may go,
        // the upload happens all the same.
        MakeRoomFor(SizeOf(*texture));
        Handle(texture);
    }
    return true;
}

GLuint TextureStore::Handle(const TextureRef& texture) {
    const TextureRef& shown = texture ? texture : Textures::White();
    // The texture gets bound just when it is uploaded, so callers can't count on finding it bound.
    if (shown->isDirty) Upload(shown);
    shown->lastFrame = Clock::Frame();
    return shown->handle;
}

void TextureStore::Upload(const TextureRef& texture) {
    bool isNew = !texture->handle;
    if (isNew) {
        glGenTextures(1, &texture->handle);
        // The size is stored because Free() must subtract the same number even when the texture is
        // gone.
        _entries.push_back({texture, texture->handle, 0, 0, SizeOf(*texture)});
        _bytes += _entries.back().bytes;
    }
    glBindTexture(GL_TEXTURE_2D, texture->handle);
    // Rows lie without gaps. By default OpenGL would look for each at a multiple of four bytes,
    // which skews a mask 5 pixels wide.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    texture->isDirty = false;
    // The storage exists already, so the changed rows are enough.
    if (!isNew && texture->keepsPixels) return UploadRows(*texture);

    bool hasAsset = !texture->asset.empty();
    if (hasAsset) {
        // The shared buffer is lent for reading and swapped back at the end, so the texture itself
        // doesn't hold on to the pixels from its file.
        texture->pixels.swap(_rows);
        Textures::ReadPixels(*texture);
    }
    SetFilter(hasAsset ? GL_LINEAR_MIPMAP_LINEAR : GL_LINEAR);
    const bool isMask = texture->channels == 1;
    // A mask's value goes to all four channels: 0.5 reads as half transparent white in
    // premultiplied form, which a tint can then colour.
    if (isMask)
        for (GLenum channel : {GL_TEXTURE_SWIZZLE_G, GL_TEXTURE_SWIZZLE_B, GL_TEXTURE_SWIZZLE_A})
            glTexParameteri(GL_TEXTURE_2D, channel, GL_RED);
    // Without rows the storage is merely reserved. For kept pixels UploadRows() fills it below, as
    // it copes with fewer rows than the height.
    const bool isEmpty = texture->pixels.empty() || texture->keepsPixels;
    const uint8_t* rows = isEmpty ? nullptr : texture->pixels.data();
    Pixels size{texture->width, texture->height, texture->channels};
    // The levels of a file's picture lie one after another in the same buffer.
    for (GLint level = 0; level == 0 || (hasAsset && size.Halve()); ++level) {
        glTexImage2D(GL_TEXTURE_2D, level, isMask ? GL_R8 : GL_RGBA8, size.width, size.height, 0,
                     isMask ? GL_RED : GL_RGBA, GL_UNSIGNED_BYTE, rows);
        if (rows) rows += size.Size();
    }
    if (texture->keepsPixels) {
        texture->dirtyFrom = 0;
        texture->dirtyTo = texture->height;
        UploadRows(*texture);
    }
    if (hasAsset) texture->pixels.swap(_rows);
}

// Needs the texture bound and the alignment that Upload() sets. The range is cut to the rows that
// exist: with 64 of them, 10 to 80 becomes 10 to 64, and a reversed range becomes empty.
void TextureStore::UploadRows(Texture& texture) {
    size_t rowSize = static_cast<size_t>(texture.width) * static_cast<size_t>(texture.channels);
    auto rows = static_cast<int>(texture.pixels.size() / rowSize);
    int from = std::clamp(texture.dirtyFrom, 0, rows), to = std::clamp(texture.dirtyTo, from, rows);
    texture.dirtyFrom = texture.dirtyTo = 0;
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, from, texture.width, to - from,
                    texture.channels == 1 ? GL_RED : GL_RGBA, GL_UNSIGNED_BYTE,
                    texture.pixels.data() + static_cast<size_t>(from) * rowSize);
}

GLuint TextureStore::FrameBuffer(const TextureRef& texture) {
    // This comes first because it makes the entry that is looked up next.
    GLuint handle = Handle(texture);
    auto entry = std::find_if(_entries.begin(), _entries.end(),
                              [handle](const Entry& one) { return one.handle == handle; });
    // A new frame buffer is left bound, a known one isn't, so callers have to bind it themselves.
    if (entry->frameBuffer) return entry->frameBuffer;
    glGenRenderbuffers(1, &entry->depth);
    glBindRenderbuffer(GL_RENDERBUFFER, entry->depth);
    glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH_COMPONENT16, texture->width, texture->height);
    glGenFramebuffers(1, &entry->frameBuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, entry->frameBuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, handle, 0);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, entry->depth);
    return entry->frameBuffer;
}

void TextureStore::Begin() {
    _drawn = Clock::Frame();
}

std::string TextureStore::Held() const {
    // Largest first; several may have the same size. Entries whose texture is gone get no line but
    // still count in the sum.
    std::multimap<size_t, std::string, std::greater<>> lines;
    for (auto& entry : _entries)
        if (const auto texture = entry.texture.lock())
            lines.emplace(entry.bytes,
                          fmt::format("{:5.1f} MB {}, {} frames ago\n", MegaBytes(entry.bytes),
                                      texture->name, Clock::Frame() - texture->lastFrame));
    std::string all = fmt::format("{:5.1f} MB of pictures\n", MegaBytes(_bytes));
    for (auto& [bytes, line] : lines) all += line;
    return all;
}

// Where much is held, all goes that was last seen in a place or page that was left.
void TextureStore::MakeRoomFor(size_t bytes) {
    if (_bytes + bytes <= KMuch) return;
    for (size_t i = 0; i < _entries.size();) {
        const auto texture = _entries[i].texture.lock();
        // A picture without a file stays while it has an owner, as nothing here could read it
        // again.
        const bool goes = !texture || (!texture->asset.empty() && texture->lastFrame < _leftIn);
        if (goes)
            Remove(i);
        else
            ++i;
    }
}

// Nobody has seen it for long, and its file brings it back. What fills a screen seldom returns.
// Where much is held, the others go sooner, as the back of a figure that has turned.
bool TextureStore::IsForgotten(const Texture& texture) const {
    constexpr int64_t KFrames = 300, KFramesOfMuch = 60, KFramesOfLarge = 30;
    constexpr int KLarge = 1 << 20;  // pixels
    if (texture.asset.empty() || texture.lastFrame == _drawn) return false;
    const int64_t unseen = Clock::Frame() - texture.lastFrame;
    // A picture of 1080 x 1920 is large and goes after 30 unseen frames; one of 1024 x 1024 is
    // just not, and has 300, or 60 above 36 MB.
    if (texture.width * texture.height > KLarge) return unseen > KFramesOfLarge;
    return unseen > (_bytes > KMuch ? KFramesOfMuch : KFrames);
}

void TextureStore::FreeUnused() {
    std::vector<uint8_t>().swap(_rows);  // "= {}" would only empty it
    constexpr size_t KEachFrame = 16;
    // The walk goes on where the last call stopped: 100 entries take seven calls. Each step
    // removes one at most, so there is still an entry for every step.
    for (size_t i = 0, most = std::min(KEachFrame, _entries.size()); i < most; ++i) {
        if (_next >= _entries.size()) _next = 0;
        const auto texture = _entries[_next].texture.lock();
        if (!texture || IsForgotten(*texture))
            Remove(_next);
        else
            ++_next;
    }
}

// The last entry takes the free place, so a loop must look at the same index again.
void TextureStore::Remove(size_t entry) {
    Free(_entries[entry]);
    std::swap(_entries[entry], _entries.back());
    _entries.pop_back();
}

void TextureStore::Free(const Entry& entry) {
    _bytes -= entry.bytes;
    // The owner may be gone already; the entry's own handles suffice to free what the card holds.
    if (auto texture = entry.texture.lock()) {
        texture->handle = 0;
        texture->isDirty = true;
    }
    glDeleteTextures(1, &entry.handle);
    if (!entry.frameBuffer) return;
    glDeleteFramebuffers(1, &entry.frameBuffer);
    glDeleteRenderbuffers(1, &entry.depth);
}

}  // namespace engine
