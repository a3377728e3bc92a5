/*
 * Keeps one display object for each kind of loading and holds the progress figures that they show.
 * CreateLoadingScreen fills the list from the template paths, and from then on the number of an
 * eLOADTYPE is the index of its display. The static methods reach the list and the figures through
 * the instance I. Displays don't receive progress: each KvLoadingObject fetches it with
 * GetProgress in its own frame.
 */
namespace Troupe.Client;

/// <content>The loading displays and their progress.</content>
public partial class KvLoadingManager
{
    /// <summary>One template for each kind, in order.</summary>
    public List<string> loadingTemplatePath = [];

    private readonly List<KvLoadingObject> loadingObjects = [];
    private eLOADTYPE retryLoadType;
    private float progressNow, progressMax = 1;
    /// <summary>
    /// Only stored here. InternalBeginLoading passes it to the display, and
    /// SetLoadingProcessOnAwake resets it to false, so ShowProgress(true) has to come between those
    /// two calls.
    /// </summary>
    private bool progressShow;

    public void CreateLoadingScreen()
    {
        // Clearing first keeps the indices right when this runs again, since new displays are
        // appended.
        DestroyLoadingScreen();
        foreach (string path in loadingTemplatePath)
        {
            var display = KvDef.LoadObjectTemplate<KvLoadingObject>(path, Object)
                ?? throw new FileNotFoundException($"there is no loading display {path}");
            display.Object.Name = KvDef.FixCloneName(display.Object.Name);
            display.SetActiveSelf(false);
            loadingObjects.Add(display);
        }
    }

    public void DestroyLoadingScreen()
    {
        foreach (var display in loadingObjects)
            if (display != null) Destroy(display.Object);
        loadingObjects.Clear();
    }

    public void HideAllLoadingObjects() => loadingObjects.ForEach(display => display.SetActiveSelf(false));

    public bool IsAnyLoadingObjectActive()
    {
        foreach (var display in loadingObjects)
            if (display.Object.Active) return true;
        return false;
    }

    public void InternalShowProgress(bool bON) => progressShow = bON;

    public static void ShowLoading(eLOADTYPE eLoadType)
    {
        // Remembered even if the display is hidden later, so a retry can show the same kind.
        // Displays that are already on stay on; InternalBeginLoading hides them beforehand.
        I!.retryLoadType = eLoadType;
        I.loadingObjects[(int)eLoadType].SetActiveSelf(true);
    }

    public static void HideLoading(eLOADTYPE eLoadType) => I!.loadingObjects[(int)eLoadType].SetActiveSelf(false);

    public static bool IsShownLoading(eLOADTYPE eLoadType) => I!.loadingObjects[(int)eLoadType].Object.Active;

    public static void HideAllLoading() => I?.HideAllLoadingObjects();

    public static bool IsAnyLoadingObject() => I?.IsAnyLoadingObjectActive() ?? false;

    /// <summary>The display shown last, for those who show it again.</summary>
    public static eLOADTYPE GetRetryLoadType() => I!.retryLoadType;

    /// <summary>Without a maximum above 0 all is done.</summary>
    public static void SetProgress(float progressNow, float progressMax) =>
        (I!.progressNow, I.progressMax) = progressMax <= 0 ? (1, 1) : (progressNow, progressMax);

    public static void GetProgress(out float progressNow, out float progressMax)
    {
        progressNow = I!.progressNow;
        progressMax = I.progressMax;
    }

    /// <summary>For the next loading.</summary>
    public static void ShowProgress(bool bON) => I!.InternalShowProgress(bON);
}
