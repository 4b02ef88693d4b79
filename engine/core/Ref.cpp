/*
 * Throws the Error for an empty Ref or Shared, naming its type.
 */
#include "engine/core/Ref.h"

#include "engine/core/Error.h"
#include "engine/core/TypeName.h"

namespace engine {

void ThrowEmptyRef(const std::type_info& type) {
    throw Error("empty reference to {}", TypeName(type));
}

}  // namespace engine
