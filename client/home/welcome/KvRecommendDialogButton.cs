namespace Troupe.Client;

/// <summary>One of the looks that the server can ask for on a recommendation's button.</summary>
public class KvRecommendDialogButton
{
    public Color topColor, bottomColor, textColor, outlineColor;
}
