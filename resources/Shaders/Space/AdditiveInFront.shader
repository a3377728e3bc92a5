// Adds its light after all other lights: for what falls through the air.
#pragma name TOVRA/Effect_Light/Zeth Tovra Additive +Z
#pragma queue 10
#pragma pass Main blend cull=none
#define ADDS
#include "Mesh.glsl"
#include "Effect.glsl"
