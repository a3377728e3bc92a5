/*
 * Copies a template button for each category and keeps the copies in buttonDict, through which the
 * selection and the marks for new offers are redrawn; InitializeCategoryButtons has to run first,
 * and only once, as nothing here removes earlier copies.
 */
namespace Troupe.Client;

/// <summary>A button for each category, the highest priority first.</summary>
public class KvScreenExchangeCategoryView : Component
{
    [Set] public SceneObject buttonBaseObject;

    private readonly Dictionary<KvExchangeCategoryData, KvScreenExchangeCategoryButtonView> buttonDict = [];

    public void InitializeCategoryButtons(List<KvExchangeCategoryData> categories, Action<KvExchangeCategoryData> onSelect)
    {
        // The domain builds the categories in ascending priority, so they are sorted the other way
        // here.
        foreach (var category in categories.OrderByDescending(category => category.master.priority))
        {
            var button = buttonDict[category] = buttonBaseObject.Copy(buttonBaseObject.Parent).Get<KvScreenExchangeCategoryButtonView>()!;
            button.Object.Active = true;
            button.thisButton.OnClickUp(() => onSelect(category));
            foreach (var text in button.buttonTexts) text.Content = category.master.title;
            foreach (var image in button.coinImages) category.FindCoin()?.GetSpriteIcon(image.Expect());
        }
        UpdateBrowsedState();
    }

    /// <summary>
    /// Null matches no button and so switches all of them off.
    /// </summary>
    public void SelectCategory(KvExchangeCategoryData? chosen)
    {
        foreach (var (category, button) in buttonDict) button.thisButton.SwitchToggle(category == chosen);
    }

    public void UpdateBrowsedState()
    {
        foreach (var (category, button) in buttonDict) button.newIconObject.Active = category.HasUpdatedList();
    }
}
