// The GPU's programs. A frame costs what its pixels cost, so each material gets the least that it needs: as a
// rule one texture look-up, and none for plain colour.
#pragma once

#include "engine/src/render/graphics.h"

namespace engine::graphics {

enum Attribute { placeAttribute, textureAttribute, colorAttribute, maskAttribute, attributeCount };

// Chooses the program and sets its uniforms. It reads the texture from unit 0, the masks from the next ones.
// `view` leads from pixels to the GPU's space: two factors, two offsets.
void useProgram(const Material& material, const std::array<float, 4>& view);

}  // namespace engine::graphics
