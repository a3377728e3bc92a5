// Opaque and painted.
#pragma name TOVRA/Stage/Scenery
#pragma pass Main cull=none
#include "Mesh.glsl"
#include "Scenery.glsl"
