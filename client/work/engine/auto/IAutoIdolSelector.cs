namespace Kv.Work;

/// <summary>Picks the week's idol in the player's place.</summary>
public interface IAutoIdolSelector
{
    /// <summary>Gives the choice at an even beat, counted from the subscription, while auto mode is on.</summary>
    Observable<Idol> OnIdolSelectedAsObservable();

    /// <summary>Makes the choice of the present week.</summary>
    void SetUp(IWorkContext context);
}
