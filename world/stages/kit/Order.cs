namespace Troupe.World.Stages;

/// <summary>In which order what is blended is drawn. What lies on the floor comes at 0 and a little above.</summary>
internal enum Order { BehindTheSet = -5, Wall, WallLamps, Front, Lamps, FirstRows = 10_000 }
