/*
 * Lists the sheet of live effects and, for each of four screens, a music sheet with its bank, all
 * with delegates that make the bytes.
 */
namespace Troupe.World.Music;

/// <summary>Effects of lives and the music of the screens.</summary>
internal sealed class SoundMaker : IMaker
{
    public const string LiveEffects = "Se/RhythmSE";

    public IEnumerable<WorldFile> List()
    {
        yield return WorldFile.Asset($"Audio/{LiveEffects}.acb", () => EffectBook.Make(LiveEffects), 500);
        foreach (string sheet in (string[])["common", "produce", "event", "mydesk"])
        {
            // Sheet and bank come from one run, made by whichever is asked for first.
            var files = new Lazy<(byte[] Sheet, byte[]? Bank)>(() => MenuMusic.Make(sheet));
            yield return WorldFile.Asset($"Audio/Bgm/bgm_{sheet}.acb", () => files.Value.Sheet, 5000);
            yield return WorldFile.Asset($"Audio/Bgm/bgm_{sheet}.awb", () => files.Value.Bank!, 10);
        }
    }
}
