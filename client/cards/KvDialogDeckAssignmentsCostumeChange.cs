namespace Troupe.Client;

/// <summary>Changes the live costumes of a deck in place.</summary>
public class KvDialogDeckAssignmentsCostumeChange : Component
{
    public static void SetInputParameter(KvDialogDeckAssignmentsCostumeChangeParameter pParameter, KvDialogDef.eDIALOGPATHTYPE eReopen) { }
}
