namespace Troupe.Client;

/// <summary>Where units are put together.</summary>
public partial class KvScreenDeckEditGroup : Component
{
    public enum eSCREEN_MODE { NONE, NORMAL, ZORVI_LIVE, EVENT, MY_DESK }

    internal static eSCREEN_MODE s_eScreenMode;

    /// <summary>The units that it opens on.</summary>
    public static void SetInputParam(eSCREEN_MODE eScreenMode) => s_eScreenMode = eScreenMode;
}
