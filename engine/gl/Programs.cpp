/*
 * Finds the program for a kind of geometry and the look of the materials, makes it if there is
 * none yet, and puts it in use with their values.
 */
#include "engine/gl/Programs.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/draw/Looks.h"

namespace engine {

Program& Programs::Use(Program::Kind kind, std::span<const MaterialRef> materials) {
    auto first = std::ranges::find_if(materials, [](auto& one) { return one != nullptr; });
    // Empty materials are passed over; the first real one decides for all.
    const int look = first == materials.end() ? -1 : (*first)->Look();
    auto& programs = _all[static_cast<size_t>(kind)];
    // Grows with the list of looks and keeps the programs already made.
    programs.resize(Look::All().size() + 1);
    auto& program = programs[static_cast<size_t>(look + 1)];
    if (!program) program = Make(kind, look);
    program->Use(materials);
    return *program;
}

std::shared_ptr<Program> Programs::Make(Program::Kind kind, int look) {
    auto& looks = Look::All();
    auto paint = look < 0 ? "Bare" : looks[static_cast<size_t>(look)].paint;
    auto& known = _all[static_cast<size_t>(kind)];
    // If looks 2 and 5 have the same paint, the second one asked for gets the program of the
    // first.
    for (size_t i = 0; i < looks.size(); ++i)
        if (looks[i].paint == paint && known[i + 1]) return known[i + 1];
    std::shared_ptr<Program> program;
    // A paint that can't be built is drawn bare. Use keeps the result in the look's slot, so it
    // isn't compiled again at each draw.
    if (!Guard("drawing", [&] { program = std::make_shared<Program>(kind, paint, _textures); }))
        program = std::make_shared<Program>(kind, "Bare", _textures);
    return program;
}

}  // namespace engine
