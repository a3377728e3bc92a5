namespace Troupe.Client;

/// <summary>The commands of a 3D show, as its data bundle holds them.</summary>
public class ZlTimelineScript
{
    public List<ZlKeyframe> pKeyframes = [];
}

/// <summary>Lines of commands, and the second at which they run.</summary>
public class ZlKeyframe
{
    public int sFrame, sSamplingRate;
    public string pCommandText = "";
    public float fSecond;

    public ZlKeyframe CopyThis() => (ZlKeyframe)MemberwiseClone();
}
