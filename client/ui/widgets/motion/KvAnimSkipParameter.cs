namespace Troupe.Client;

/// <summary>A clip's points to jump to, in order.</summary>
public class KvAnimSkipParameter
{
    public string animName = "";
    public KvAnimSkipFrame[] skipFrames = [];
}
