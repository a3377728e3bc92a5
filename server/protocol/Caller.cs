namespace Troupe.Server;

/// <summary>A device whose player is not known yet.</summary>
/// <param name="Device">Its UUID.</param>
/// <param name="Authorization">The header of that name, empty when it was not sent.</param>
/// <param name="Now">Unix seconds.</param>
internal sealed record Caller(string Device, string Authorization, long Now);
