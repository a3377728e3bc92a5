namespace Troupe.Client;

/// <summary>The sign of a good or a special mood over an idol.</summary>
public class KvHappyIcon : Component
{
    public const string c_UI_TOP_LAYER_NAME = "UI_top";

    /// <summary>The clips, by where the idol is.</summary>
    public const int c_OFFERED = 0, c_PLACED = 1;

    [Set] public ClipPlayer anim;
    public int sortingOrder = 1;

    /// <summary>From its beginning; a clip that it lacks does nothing.</summary>
    public void PlayIcon(int sIndex)
    {
        if (anim.States.ElementAtOrDefault(sIndex) is not { } state) return;
        anim.Rewind();
        anim.Play(state.Name);
    }

    /// <summary>Above the tutorial's veil.</summary>
    public void SetIconLayerToTop()
    {
        var canvas = Object.GetOrAdd<Canvas>();
        canvas.SortingLayer = c_UI_TOP_LAYER_NAME;
        canvas.Order = sortingOrder;
    }

    /// <summary>Back among the things of its screen.</summary>
    public void SetIconLayerToMain() => Get<Canvas>()?.SortingLayer = null;
}
