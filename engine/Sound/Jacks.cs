/*
 * Asks the sound cards through ALSA's control interface which headphone sockets are in use. A
 * background task opens the cards once and keeps a handle and a value for each jack it finds;
 * State and Plugged read these anew on each call. SoundDevice.FindNewOutputs takes State into its
 * hash to notice a change, then appends Plugged to the names of the devices.
 */
using System.Runtime.InteropServices;

namespace Troupe.Engine;

/// <summary>
/// The sockets for headphones on a cable. No device comes or goes with what is plugged in there, so the sound cards themselves
/// are asked, on Linux.
/// </summary>
internal static partial class Jacks
{
    private const string Library = "libasound.so.2";
    private const int MostCards = 8, WithoutWaiting = 1;

    private static readonly string[] Names = ["Headphone Jack", "Front Headphone Jack", "Dock Headphone Jack", "Headphone Mic Jack"];

    /// <summary>Beside the frames, since the library reads its settings first.</summary>
    private static readonly Task<List<Jack>> All = Task.Run(Find);

    private sealed record Jack(string Name, nint Card, nint Value)
    {
        /// <summary>
        /// The read must come first, since it fills Value, from which IsOn then takes the answer. A
        /// read that fails counts as unplugged.
        /// </summary>
        public bool IsPlugged => Read(Card, Value) >= 0 && IsOn(Value, 0) != 0;
    }

    /// <summary>
    /// Never waits: until the search has finished, or if it failed, there are no jacks.
    /// </summary>
    private static List<Jack> Found => All.IsCompletedSuccessfully ? All.Result : [];

    /// <summary>Names those that are in use.</summary>
    public static IEnumerable<string> Plugged => Found.Where(static jack => jack.IsPlugged).Select(static jack => jack.Name);

    /// <summary>Another number means that something was plugged in or pulled out.</summary>
    public static int State
    {
        get
        {
            int state = 0;
            // One bit for each jack, the first one highest: of three with the first and last
            // plugged, 1, 2, 5. Eight cards with four names give at most 32 bits, which an int
            // just holds.
            foreach (var jack in Found) state = state * 2 + (jack.IsPlugged ? 1 : 0);
            return state;
        }
    }

    private static List<Jack> Find()
    {
        var found = new List<Jack>();
        // Without the library the imports below would throw, so it is tried first.
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad(Library, out _)) return found;
        for (int number = 0; number < MostCards; number++)
        {
            // Goes on after a failure, as card numbers may have gaps.
            if (Open(out nint card, $"hw:{number}", WithoutWaiting) < 0) continue;
            int before = found.Count;
            foreach (string name in Names)
            {
                if (Allocate(out nint value) < 0) continue;
                SetName(value, name);
                if (Read(card, value) >= 0) found.Add(new(name, card, value));
                else Free(value);
            }
            // A card stays open for the jacks that read through it.
            if (found.Count == before) Close(card);
        }
        return found;
    }

    [LibraryImport(Library, EntryPoint = "snd_ctl_open", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int Open(out nint card, string name, int mode);

    [LibraryImport(Library, EntryPoint = "snd_ctl_close")]
    private static partial int Close(nint card);

    [LibraryImport(Library, EntryPoint = "snd_ctl_elem_read")]
    private static partial int Read(nint card, nint value);

    [LibraryImport(Library, EntryPoint = "snd_ctl_elem_value_malloc")]
    private static partial int Allocate(out nint value);

    [LibraryImport(Library, EntryPoint = "snd_ctl_elem_value_free")]
    private static partial void Free(nint value);

    [LibraryImport(Library, EntryPoint = "snd_ctl_elem_value_set_name", StringMarshalling = StringMarshalling.Utf8)]
    private static partial void SetName(nint value, string name);

    [LibraryImport(Library, EntryPoint = "snd_ctl_elem_value_get_boolean")]
    private static partial int IsOn(nint value, uint index);
}
