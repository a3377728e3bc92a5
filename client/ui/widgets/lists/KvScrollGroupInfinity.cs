namespace Troupe.Client;

/// <summary>One block of an endless list; its items go on with the numbers of those made before.</summary>
public class KvScrollGroupInfinity : KvScrollGroup
{
    /// <summary>The block's number, and that of its first item.</summary>
    public int sGroupIndex, sStartIndex;
    public int itemNumPerGroup;

    public SceneObject GetRectTransform() => Object;

    public override int CalcIndex(int sIndex) => sIndex + sStartIndex;
}
