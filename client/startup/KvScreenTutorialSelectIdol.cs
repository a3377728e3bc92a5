namespace Troupe.Client;

/// <summary>The tutorial's guide to the choice of an idol.</summary>
public class KvScreenTutorialSelectIdol : KvScreenTutorialWorkGroupBase
{
    public void SetCenterIdolButton(KvButtonFast pButton) { }
}
