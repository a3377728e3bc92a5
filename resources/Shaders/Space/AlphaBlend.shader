// Covers what lies behind as far as its alpha says.
#pragma name TOVRA/Effect_Light/Zeth Tovra AlphaBlend
#pragma pass Main blend cull=none
#include "Mesh.glsl"
#include "Effect.glsl"
