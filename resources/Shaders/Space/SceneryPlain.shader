// Opaque, of vertex colours alone.
#pragma name TOVRA/Stage/SceneryPlain
#pragma queue 10
#pragma pass Main cull=none
#define PLAIN
#include "Mesh.glsl"
#include "Scenery.glsl"
