namespace Troupe.Client;

/// <summary>The flat layer of the 3D show.</summary>
public class Zl2DManager : Component;
