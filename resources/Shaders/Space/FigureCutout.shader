// Flat parts of a figure, seen from both sides, that end where their picture does. They have no outline.
#pragma queue -10
#pragma pass Main cull=none
#define CUTOUT
#include "Mesh.glsl"
#include "Figure.glsl"
