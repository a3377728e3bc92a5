using Troupe.World.Cast;

namespace Troupe.World.Music;

/// <summary>
/// The sounds that the client ships with, since it needs them before it has downloaded anything. They lie finished under
/// resources; after a change of their rules "./play --make-sounds" writes them anew.
/// </summary>
public static class ShippedSounds
{
    /// <param name="folder">The resources' folder.</param>
    public static void Write(string folder)
    {
        void Save(string path, byte[] bytes)
        {
            string file = Path.Combine(folder, path);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllBytes(file, bytes);
        }

        foreach (string sheet in EffectBook.Names.Where(x => x != SoundMaker.LiveEffects))
            Save($"Audio/{sheet}.{(sheet == "Se/outgameSE" ? "bytes" : "acb")}", EffectBook.Make(sheet));
        var (music, bank) = MenuMusic.Make("initial");
        Save("Audio/Bgm/initialbgm.acb", music);
        Save("Audio/Bgm/initialbgm.awb", bank!);
        Save("Audio/initialtitlecall.acb",
            VoiceMaker.Make(Roster.Units.Select(x => (Roster.Idol(x.LeaderId), $"title_{x.Id:00}", "トループ！"))));
        SaveTraining("DATA/practice_live/tutorial", Training.Practice());
        SaveTraining("DATA/rhythm_trim/trim", Training.Beat());

        void SaveTraining(string path, (byte[] Sheet, byte[] Bank, byte[] Chart) files)
        {
            Save(path + "_BGM.acb", files.Sheet);
            Save(path + "_BGM.awb", files.Bank);
            Save(path + "_01.bnt", files.Chart);
        }
    }
}
