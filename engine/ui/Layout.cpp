/*
 * Names the four edges, so that margins can be visited as fields.
 */
#include "engine/ui/Layout.h"

#include "engine/fields/FieldVisitor.h"

namespace Engine {

void Margins::Fields(FieldVisitor& visit) {
    visit("left", left)("right", right)("top", top)("bottom", bottom);
}

}  // namespace Engine
