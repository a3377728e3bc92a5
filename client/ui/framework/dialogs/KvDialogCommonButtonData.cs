namespace Troupe.Client;

/// <summary>One button of a common window.</summary>
public class KvDialogCommonButtonData
{
    /// <summary>Blue is the way forward, red the other choice.</summary>
    public bool isBlue;
    public string buttonText = "";
    public Action? buttonCallback;
}
