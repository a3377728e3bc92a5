// Adds its light to what lies behind.
#pragma name TOVRA/Effect_Light/Zeth Tovra Additive
#pragma pass Main blend cull=none
#define ADDS
#include "Mesh.glsl"
#include "Effect.glsl"
