namespace Troupe.Server;

/// <summary>A purchase in the store that has been credited.</summary>
public sealed record Order(string Id, string ProductId, int Price, long At);
