// What is painted over a figure with soft edges, such as brows. It has no outline.
#pragma queue -100
#pragma pass Main blend
#include "Mesh.glsl"
#include "Figure.glsl"
