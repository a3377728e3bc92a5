/*
 * Labels the sort button with the kind it is given, and shows or hides itself. It keeps no kind
 * and handles no clicks, so the caller must call Show again after each change.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>The button that goes through the kinds of offers.</summary>
public class KvScreenExchangeSortView : Component
{
    [Set] public KvButtonFast onNextSortButton;
    [Set] public Text buttonText;

    public void Show(KvScreenExchangeDomain.eSORTKIND kind)
    {
        Object.Active = true;
        // Any kind without its own case, All included, gets the label for all.
        buttonText.Content = KvLocalizeManager.Format(kind switch
        {
            KvScreenExchangeDomain.eSORTKIND.Item => c_COMMON__ITEM,
            KvScreenExchangeDomain.eSORTKIND.Idol => c_COMMON__IDOL,
            KvScreenExchangeDomain.eSORTKIND.Other => c_COMMON__OTHER,
            _ => c_COMMON__ALL,
        });
    }

    public void Hide() => Object.Active = false;
}
