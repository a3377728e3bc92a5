namespace Troupe.Client;

/// <summary>A component that exists once, for the whole run.</summary>
public abstract class ImmortalSingletonComponent<T> : Component where T : ImmortalSingletonComponent<T>
{
    private static T? instance;

    /// <summary>An error before there is one.</summary>
    public static T I => instance != null ? instance : throw new InvalidOperationException($"there is no {typeof(T).Name} yet");

    /// <summary>Makes one, unless the scene has it.</summary>
    public static void GenerateInstance()
    {
        if (instance == null) new SceneObject(typeof(T).Name).Add<T>();
    }

    /// <summary>The set-up of the one instance.</summary>
    protected abstract void AwakeInternal();

    protected sealed override void OnCreated()
    {
        if (instance != null)
        {
            Destroy(Object);
            return;
        }
        instance = (T)this;
        AwakeInternal();
    }

    protected override void OnQuit() => instance = null;
}
