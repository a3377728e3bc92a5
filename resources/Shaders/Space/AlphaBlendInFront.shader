// Covers after all lights have been drawn: for what falls through the air.
#pragma name TOVRA/Effect_Light/Zeth Tovra AlphaBlend +Z
#pragma queue 10
#pragma pass Main blend cull=none
#include "Mesh.glsl"
#include "Effect.glsl"
