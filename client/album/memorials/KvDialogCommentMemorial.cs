namespace Troupe.Client;

/// <summary>What the idols say about a memory.</summary>
public partial class KvDialogCommentMemorial : Component
{
    internal static int s_MemorialCardId;

    public static void SetInputParameter(string pMemorialId) => s_MemorialCardId = int.TryParse(pMemorialId, out int id) ? id : 0;
}
