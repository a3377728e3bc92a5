// The opaque parts of a figure, with their outline.
#pragma queue -10
#pragma pass Main
#pragma pass Outline cull=front unmirrored
#include "Mesh.glsl"
#include "Figure.glsl"
