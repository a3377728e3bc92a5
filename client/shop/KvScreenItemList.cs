namespace Troupe.Client;

/// <summary>Everything the player owns.</summary>
public partial class KvScreenItemList : Component
{
    internal static ulong s_UserItemId;
    internal static bool s_IsUseItem;

    /// <summary>The item that it opens for use.</summary>
    public static void SetUseItemFlag(ulong userItemId, bool bIsUseItem) => (s_UserItemId, s_IsUseItem) = (userItemId, bIsUseItem);
}
