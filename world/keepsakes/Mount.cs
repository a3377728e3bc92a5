namespace Troupe.World;

/// <summary>The ground of a memorial that players compose.</summary>
/// <param name="Id">Of its custom card.</param>
public sealed record Mount(int Id, string Title, string Place)
{
    public static IReadOnlyList<Mount> All { get; } =
    [
        new(1, "虹のふもとのパーティー", "dream"), new(2, "花ざかりのパーティー", "spring"), new(3, "お茶の間のパーティー", "teatime"),
        new(4, "舞台の上のパーティー", "stage"),
    ];

    public int MemorialId => 50 + Id;
}
