namespace Troupe.Client;

/// <summary>The carousel of songs.</summary>
public partial class KvMusicSelect : Component
{
    public enum eMUSICINFO_UI_TYPE { DEFAULT, ZORVI_LIVE, EVENT_LIVE }
}
