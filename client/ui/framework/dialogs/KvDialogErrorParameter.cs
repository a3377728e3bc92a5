namespace Troupe.Client;

/// <summary>What a <see cref="KvDialogError"/> says, and the screen that follows.</summary>
public class KvDialogErrorParameter
{
    public KvScreenDef.eSCREENPATHTYPE nextScreen;
    public string title = "", message = "";
}
