namespace Troupe.Client;

/// <summary>How the player is asked whether to give a run up; the text of an event's takes the event's title.</summary>
/// <param name="pMessageCode">Null where nobody asks.</param>
public readonly record struct KvWorkPartCancelPack(KvDialogDef.eDIALOGPATHTYPE eDialog, string? pMessageCode)
{
    public static KvWorkPartCancelPack Make(KvDialogDef.eDIALOGPATHTYPE eDialog, string pMessageCode) => new(eDialog, pMessageCode);
}
