namespace Troupe.Client;

/// <summary>The screen on which stories play.</summary>
public class KvScreenCharageki : Component
{
    public enum eCHARAGEKITYPE { SPECIFIC_CHARA, DRAMA_ID }

    public static void SetInputParam(KvCharagekiInputParam pParam) { }
}
