namespace Troupe.Client;

/// <summary>Chooses the music video.</summary>
public class KvMusicSelectMvModeButton : KvMusicSelectPlayTypeButton
{
    protected override KvPlayType InitPlayType() => KvPlayType.CreateMV();
}
