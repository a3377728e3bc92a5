namespace Troupe.Client;

/// <summary>One of the sub-screens of a <see cref="KvSwitchList"/>. Its own code listens to the events.</summary>
public class KvSwitchListItem : Component
{
    [Set] public KvAnimPlayer animSwitchIn, animSwitchOut;

    public Action? OnSwitchInStart, OnSwitchInEnd, OnSwitchOutStart, OnSwitchOutEnd;

    private KvSwitchList? mbrSwitchList;

    public void SetParentList(KvSwitchList pList) => mbrSwitchList = pList;

    /// <summary>Shows another one in its place.</summary>
    public void SwitchScreen(int sIndex) => mbrSwitchList?.SwitchScreen(sIndex);

    public bool IsSwitchInAnimPlaying() => animSwitchIn != null && !animSwitchIn.IsEnd();

    public bool IsSwitchOutAnimPlaying() => animSwitchOut != null && !animSwitchOut.IsEnd();
}
