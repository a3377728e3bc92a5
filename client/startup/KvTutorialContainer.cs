namespace Troupe.Client;

/// <summary>The place above all screens where the tutorial's character and finger stand.</summary>
public class KvTutorialContainer : Component
{
    public static KvTutorialContainer? I { get; private set; }

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed() => I = null;
}
