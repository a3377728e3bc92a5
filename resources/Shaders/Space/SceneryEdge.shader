// Where a painted flat can be seen through.
#pragma name TOVRA/Stage/SceneryEdge
#pragma pass Main blend cull=none
#include "Mesh.glsl"
#include "Scenery.glsl"
