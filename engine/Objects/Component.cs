using System.Collections;

namespace Troupe.Engine;

/// <summary>
/// A behaviour or a drawable on a <see cref="SceneObject"/>. Override the hooks you need; the rest cost nothing.
/// An exception thrown by a hook goes to the log and the frame goes on.
/// </summary>
public abstract class Component : EngineObject
{
    private bool enabled = true;

    /// <summary>The object that carries this component.</summary>
    public SceneObject Object { get; internal set; } = null!;

    /// <summary>A component's name is its object's.</summary>
    public override string Name
    {
        get => Object is null ? "" : Object.Name;
        set { if (Object is not null) Object.Name = value; }
    }

    /// <summary>Switches the frame hooks and the drawing of this component alone.</summary>
    [Set]
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            if (Object is not null) Scene.EnabledChanged(this);
        }
    }

    /// <summary>Enabled, on an object that is active in the tree.</summary>
    public bool IsActiveAndEnabled => enabled && !IsDestroyed && Object.ActiveInTree;

    // ---- hooks -------------------------------------------------------------------------------------------

    /// <summary>Runs inside the copy call; for an object saved inactive, at its first activation.</summary>
    protected virtual void OnCreated() { }

    /// <summary>First runs just before <see cref="OnStarted"/>, later whenever the component becomes active again.</summary>
    protected virtual void OnEnabled() { }

    /// <summary>Runs in the first frame in which the component is active, never inside the call that activates it.</summary>
    protected virtual void OnStarted() { }

    /// <summary>Runs once per frame.</summary>
    protected virtual void OnFrame() { }

    /// <summary>Runs once per frame, after all tasks, tweens and clips.</summary>
    protected virtual void OnLateFrame() { }

    /// <summary>Runs when a started component becomes inactive, also before its destruction.</summary>
    protected virtual void OnDisabled() { }

    /// <summary>Runs for everything that was created.</summary>
    protected virtual void OnDestroyed() { }

    /// <summary>Runs before the drawing when the object's rectangle has changed its size.</summary>
    protected virtual void OnResized() { }

    /// <summary>The window was put away (true) or came back (false); see <see cref="Window.IsMinimised"/>.</summary>
    protected virtual void OnPaused(bool paused) { }

    /// <summary>The window got (true) or lost (false) the keyboard.</summary>
    protected virtual void OnFocused(bool focused) { }

    /// <summary>The program ends.</summary>
    protected virtual void OnQuit() { }

    // ---- shortcuts ---------------------------------------------------------------------------------------

    /// <inheritdoc cref="SceneObject.Get{T}"/>
    public T? Get<T>() where T : class => Object.Get<T>();

    /// <inheritdoc cref="SceneObject.GetBelow{T}"/>
    public T? GetBelow<T>(bool includeInactive = false) where T : class => Object.GetBelow<T>(includeInactive);

    /// <inheritdoc cref="SceneObject.GetAbove{T}"/>
    public T? GetAbove<T>(bool includeInactive = false) where T : class => Object.GetAbove<T>(includeInactive);

    /// <inheritdoc cref="SceneObject.GetAllBelow{T}(bool)"/>
    public List<T> GetAllBelow<T>(bool includeInactive = false) where T : class => Object.GetAllBelow<T>(includeInactive);

    /// <summary>
    /// Starts a routine that ends with this component's object. Its first step runs inside this call; the others
    /// after the frame hooks, when what it yielded has passed: null for the next frame, a <see cref="Wait"/>, or
    /// another routine.
    /// </summary>
    public Routine StartRoutine(IEnumerator steps) => Routine.Start(this, steps);

    /// <summary>A token that is cancelled when this component is destroyed.</summary>
    public CancellationToken Lifetime => IsDestroyed ? new CancellationToken(true) : (lifetime ??= new()).Token;

    private CancellationTokenSource? lifetime;

    // ---- bookkeeping of the scene ------------------------------------------------------------------------

    internal HookTable Hooks = null!;
    internal long Sequence;
    internal bool WasCreated, WasStarted, IsOn, StartIsDue;

    /// <summary>It goes at the end of this frame.</summary>
    internal bool IsDoomed;

    /// <summary>It is being destroyed: no hook will switch it on again.</summary>
    internal bool IsLeaving;
    internal Component? CopyTarget;
    internal int CopyStamp;

    /// <summary>Runs one hook; what it throws goes to the log.</summary>
    internal void Call(Hook hook, bool on = false)
    {
        try
        {
            switch (hook)
            {
                case Hook.Created: OnCreated(); break;
                case Hook.Enabled: OnEnabled(); break;
                case Hook.Started: OnStarted(); break;
                case Hook.Frame: OnFrame(); break;
                case Hook.LateFrame: OnLateFrame(); break;
                case Hook.Disabled: OnDisabled(); break;
                case Hook.Destroyed: OnDestroyed(); break;
                case Hook.Resized: OnResized(); break;
                case Hook.Paused: OnPaused(on); break;
                case Hook.Focused: OnFocused(on); break;
                case Hook.Quit: OnQuit(); break;
            }
        }
        catch (Exception e) { Log.Exception(e, this); }
    }

    protected override void Release() => Scene.Remove(this);

    internal void EndLifetime()
    {
        try { lifetime?.Cancel(); }
        catch (AggregateException e) { Log.Exception(e, this); }
        lifetime?.Dispose();
        lifetime = null;
    }
}
