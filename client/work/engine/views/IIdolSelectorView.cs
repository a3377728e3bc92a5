/*
 * Shows the idols, reports the one clicked and hides them again; ShowAsync comes before the click
 * observable is asked for.
 */
namespace Kv.Work;

/// <summary>Offers the unit's idols.</summary>
public interface IIdolSelectorView : IView
{
    ValueTask ShowAsync(IWorkContext context, CancellationToken ct);

    Observable<Idol> OnIdolClickedAsObservable();

    ValueTask HideAsync(CancellationToken ct);
}
