/*
 * Prints how the game's music measures, in three runs that all end in a Heard and its figures for
 * loudness, peak and share of frequency bands. Songs unpacks every chosen song's bundle into a
 * temporary folder and also compares the notes with the onsets in the music. Screens makes five
 * cue sheets and measures each cue in them. Live plays the game through SDL's disk audio driver
 * and reads back the samples that were written. Temporary files are deleted once they have been
 * measured.
 */
using System.IO.Compression;
using Troupe.Client;
using Troupe.Engine;
using Troupe.World;
using Troupe.World.Cast;
using Troupe.World.Music;

namespace Troupe.Bench;

/// <summary>What players hear: the songs and the screens' music as they come out of their files.</summary>
internal static class HeardBench
{
    /// <summary>Makes each song, which takes a minute of a core. TROUPE_BENCH_SONGS="1 9" chooses some.</summary>
    [Measure("what is heard of songs")]
    private static void Songs()
    {
        // An unset or blank variable gives an empty array, which the next line takes as every
        // song. Ids are compared as text, so "1 9" picks songs 1 and 9 while "01" picks none.
        string[] chosen = (Environment.GetEnvironmentVariable("TROUPE_BENCH_SONGS") ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var songs = Roster.Songs.Where(song => chosen.Length == 0 || chosen.Contains($"{song.Id}")).ToList();
        var files = new SongMaker().List().ToDictionary(file => file.Path, file => file);
        Console.WriteLine("song  LUFS   peak  60-120 Hz  4-8 kHz  over 10 kHz  silence in the first 2 s  notes behind the music");
        // Songs are worked on side by side and each prints its row when it is done, so the rows
        // need not come in the order of the roster.
        Parallel.ForEach(songs, song =>
        {
            // The extracted files have the same names for every song, so each song needs a folder
            // of its own while others run in parallel.
            string folder = Directory.CreateTempSubdirectory("troupe-bench-").FullName;
            try
            {
                using var bundle = new ZipArchive(new MemoryStream(files[$"bundles/Resources/LiveVer2D/Data/song{song.Id:000}"].Make()));
                string Extract(string name)
                {
                    string path = Path.Combine(folder, name);
                    bundle.Entries.First(entry => entry.Name == name + ".bytes").ExtractToFile(path, true);
                    return path;
                }
                var heard = Heard.Of(CueSheet.Load(Extract(ZrDef.s_pACB_NAME), Extract(ZrDef.s_pAWB_NAME)));
                ZrNotesReader.Read(Extract(ZrDef.s_pBNT_NAME_PRO), out List<ZrNote> notes, out _);
                // Key-on times are counted in samples, and dividing by the sample rate makes them
                // seconds. The offsets are sorted because the row below reads the median and the
                // quartiles by index: of 8 offsets, off[4] is the median and off[6] - off[2] the
                // width of the middle half.
                var off = heard.OnsetsFrom(notes.Select(note => note.lKeyOn / (double)ZrDef.s_sSampleRate)).Order().ToList();
                Console.WriteLine($"{song.Id,4}{heard.Loudness(),7:f1}{heard.Peak(),7:f1}{heard.Share(60, 120),10:f1}"
                    + $"{heard.Share(4000, 8000),9:f1}{heard.Share(10_000, 20_000),12:f1}{heard.Part(0, 2).Silence(),18:f2} s"
                    + $"{off[off.Count / 2],18:f0} ms, half within {off[off.Count * 3 / 4] - off[off.Count / 4]:f0}");
            }
            finally { Directory.Delete(folder, true); }
        });
    }

    [Measure("what is heard of screens")]
    private static void Screens()
    {
        Console.WriteLine("music                       LUFS   peak  60-120 Hz");
        foreach (string sheet in (string[])["initial", "mydesk", "common", "produce", "event"])
        {
            string bank = Path.GetTempFileName();
            var (bytes, sounds) = MenuMusic.Make(sheet);
            // CueSheet.Load wants the bank as a path, so the bytes that were made in memory go
            // through a temporary file.
            File.WriteAllBytes(bank, sounds!);
            var cues = CueSheet.Load(sheet, bytes, bank);
            foreach (var cue in cues.Cues)
            {
                var heard = Heard.Of(cues, cue.Name);
                Console.WriteLine($"{cue.Name,-25}{heard.Loudness(),7:f1}{heard.Peak(),7:f1}{heard.Share(60, 120),10:f1}");
            }
            EngineObject.DestroyNow(cues);
            File.Delete(bank);
        }
    }

    /// <summary>A live in its window, in real time, and the very samples that its sound card would get.</summary>
    [Measure("what is heard of a live")]
    private static void Live()
    {
        const int Song = 1;
        string file = Path.GetTempFileName();
        // SDL reads these hints when it opens its audio, so they must be set before the Driver
        // starts the game.
        SDL.SDL3.SDL_SetHint(SDL.SDL3.SDL_HINT_AUDIO_DRIVER, "disk");
        SDL.SDL3.SDL_SetHint("SDL_AUDIO_DISK_OUTPUT_FILE", file);
        double begin;
        using (var game = new Driver { IsWatched = true })
        {
            game.Start().Wait(1).ChooseShow(KvScreenZethLive.eLIVE_OPERATION_TYPE.LIGHTWEIGHT_2D).RequestSong(Song, ZrDef.eDIFFICULTY.REGULAR)
                .Until(() => Driver.SongTime > 0);
            // A frame is two channels of four-byte floats, 8 bytes, at 48,000 frames a second. If
            // 3,840,000 bytes are written, that is 10 s of sound; with the song at 0.5 s, it began
            // at 9.5 s in the file.
            begin = new FileInfo(file).Length / 8.0 / 48_000 - Driver.SongTime;
            game.PlayUntil(30);
        }
        Window.Close();
        // Dividing before multiplying keeps whole frames only: 20 bytes give 4 floats, or 16
        // bytes, so ReadExactly never asks for more than the length just measured.
        float[] samples = new float[new FileInfo(file).Length / 8 * 2];
        using (var stream = File.OpenRead(file)) stream.ReadExactly(System.Runtime.InteropServices.MemoryMarshal.AsBytes(samples.AsSpan()));
        File.Delete(file);
        // The file is written in blocks, so it only tells about when the song began; it was silent before.
        var heard = Heard.OfStereo(samples).Part(begin - 0.4, 30).FromFirstSound();
        Console.WriteLine($"{heard.Part(0, 2).Silence():f3} s of silence in the first two seconds (goal 0), "
            + $"{heard.Loudness():f1} LUFS, peak {heard.Peak():f1} dB (goal under -0.5)");
    }
}
