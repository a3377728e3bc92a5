namespace Troupe.Client;

/// <summary>The bar of loading screens. It climbs evenly towards the progress that it was given, and drops at once.</summary>
public class KvScreenCommonLoadingProgress : Component
{
    /// <summary>In points of a hundred.</summary>
    private const float c_UPDATE_PROGRESS_PER_FRAME = 0.5f;

    [Set] public Text loadingProgressText;

    /// <summary>Stretched from its left end.</summary>
    [Set] public SceneObject loadingProgressBar;

    private string mbrPercentageText = "{0}";
    private float mbrMaxProgress, mbrCurrentProgress, mbrDisplayingProgress;

    /// <param name="progress">From 0 to 100, where it shows the end at once.</param>
    public void SetProgress(float progress) => mbrMaxProgress = progress;

    protected override void OnStarted()
    {
        mbrPercentageText = KvLocalizeManager.GetMessage(KvLocalizeCode.c_COMMON__PERCENTAGE)?.message ?? mbrPercentageText;
        Show(mbrDisplayingProgress);
    }

    protected override void OnFrame()
    {
        float shown = 100;
        if (mbrMaxProgress < 100) shown = mbrCurrentProgress = MathF.Min(mbrMaxProgress, mbrCurrentProgress + c_UPDATE_PROGRESS_PER_FRAME);
        if (shown != mbrDisplayingProgress) Show(shown);
    }

    private void Show(float progress)
    {
        mbrDisplayingProgress = progress;
        loadingProgressText.Content = string.Format(mbrPercentageText, progress.ToString("f1", KvDef.Culture));
        loadingProgressBar.Scale = new Vector3(progress / 100, 1, 1);
    }
}
