namespace Kv;

/// <summary>Makes an empty text box, for "textConfig" to place.</summary>
public sealed class CommandText : ICharagekiCommand
{
    public string CommandName => "text";

    public void Execute(string[] arguments, Program program)
    {
        CommandCommon.LockFrame();
        if (CommandCommon.BaseObject(CommonDef.eBASEID.FIRST) is not { } parent) return;
        if (Resources.Load<SceneObject>(CommonDef.textPath)?.Copy() is not { } made) return;
        CommandCommon.Adopt(made, parent, new Arguments(arguments).Word("name"));
        made.Position = Vector3.Zero;
    }

    /// <summary>Shows or hides the mark that a line is complete.</summary>
    public static void ShowCursorObject(string pCursorName, bool bON)
    {
        if (pCursorName.Length > 0) CommonDef.ObjectFind(pCursorName)?.Active = bON;
    }
}
