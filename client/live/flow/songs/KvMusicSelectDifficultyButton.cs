/*
 * Turns the set difficulty into a play type, which the base class requests once and keeps.
 */
namespace Troupe.Client;

/// <summary>Chooses a chart.</summary>
public class KvMusicSelectDifficultyButton : KvMusicSelectPlayTypeButton
{
    public ZrDef.eDIFFICULTY difficulty;

    protected override KvPlayType InitPlayType() => KvPlayType.CreateDifficulty(difficulty);
}
