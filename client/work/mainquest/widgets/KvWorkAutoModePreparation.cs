namespace Troupe.Client;

/// <summary>The switch before a run. Who leaves without starting one leaves auto mode, too.</summary>
public class KvWorkAutoModePreparation : KvWorkAutoMode
{
    public bool HasStartingWork { get; set; }

    protected override bool StopsWhenUnwatched => false;

    protected override void OnDestroyed()
    {
        if (!HasStartingWork) DisableAuto();
    }
}
