namespace Troupe.Client;

/// <summary>The place above all screens where the tutorial's guide and finger stand.</summary>
public class KvTutorialContainer : Component
{
    public static KvTutorialContainer? I { get; private set; }

    /// <summary>Makes an object that waits there, hidden.</summary>
    internal static T Add<T>(SceneObject template) where T : Component
    {
        var made = template.Copy(I!.Object);
        made.Active = false;
        return made.Get<T>()!;
    }

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed() => I = null;
}
