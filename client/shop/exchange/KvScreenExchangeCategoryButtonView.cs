namespace Troupe.Client;

/// <summary>The button of one category.</summary>
public class KvScreenExchangeCategoryButtonView : Component
{
    [Set] public KvButtonFast thisButton;
    [Set] public Text[] buttonTexts = [];
    [Set] public SceneObject newIconObject;

    /// <summary>They show what the category takes.</summary>
    [Set] public Image[] coinImages = [];
}
