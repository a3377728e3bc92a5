using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Troupe.Engine;

/// <summary>
/// The sound card, through SDL: one stream, for which all voices are mixed here. With a stream for each of them the game would stand
/// for good if one was taken off while SDL moves to another device, as it does by itself when headphones are plugged in.
/// </summary>
internal static unsafe class SoundDevice
{
    private static readonly Limiter Limiter = new();
    private static readonly Lock Gate = new();
    private static readonly List<Voice> Voices = [];
    private static SDL_AudioStream* stream;
    private static SDL_AudioDeviceID device;
    private static int outputs;
    private static bool isBegun;

    public static DeviceClock Clock { get; private set; } = new();

    /// <summary>Seconds from when a block is mixed until it is heard, as far as the card tells: it still plays the one before.</summary>
    public static double Delay { get; private set; }

    /// <summary>Opens the card; false where there is none. Waits for a sound server that is busy.</summary>
    public static bool Open()
    {
        Quieten();
        // Small blocks: a tap should sound at once.
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "480");
        isBegun = isBegun || SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        if (!isBegun) return false;
        var wanted = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = CueFormat.Rate };
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &wanted, &Asked, 0);
        if (stream is null) return false;
        device = SDL_GetAudioStreamDevice(stream);
        Clock = new DeviceClock();
        outputs = 0;
        Delay = FindBlock();
        SDL_SetAudioPostmixCallback(device, &Mixed, 0);
        SDL_ResumeAudioDevice(device);
        return true;
    }

    /// <summary>
    /// Whether what was opened still is. While SDL moves to headphones that come and go it may end up with a device that it has closed,
    /// and stays there.
    /// </summary>
    public static bool IsOpen() => FindBlock() > 0;

    /// <summary>The seconds of sound that the card takes at once; 0 for one that is closed.</summary>
    private static double FindBlock()
    {
        SDL_AudioSpec format;
        int samples;
        return SDL_GetAudioDeviceFormat(device, &format, &samples) ? samples / (double)format.freq : 0;
    }

    /// <summary>Closes the card. Waits until it takes samples once more, which one that sleeps may not do for minutes.</summary>
    public static bool Close()
    {
        if (stream is not null) SDL_DestroyAudioStream(stream);
        stream = null;
        return true;
    }

    /// <summary>
    /// Leaves the sound server, once the card is closed. On the loop's thread, where SDL also finishes with devices that have gone; it
    /// could not do that afterwards.
    /// </summary>
    public static void Leave()
    {
        if (!isBegun) return;
        SDL_PumpEvents();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        isBegun = false;
    }

    /// <summary>Keeps SDL from opening the card directly while its sound server starts anew: the server would find it in use.</summary>
    public static void StayWithDriver() => SDL_SetHint(SDL_HINT_AUDIO_DRIVER, SDL_GetCurrentAudioDriver() ?? "");

    /// <summary>
    /// Names all headphones and speakers, first the one that plays and last what is plugged into them; null while they are those
    /// of the last call.
    /// </summary>
    public static string[]? FindNewOutputs()
    {
        int count;
        var all = SDL_GetAudioPlaybackDevices(&count);
        if (all is null) return [];
        var now = new HashCode();
        now.AddBytes(MemoryMarshal.CreateReadOnlySpanFromNullTerminated(Unsafe_SDL_GetAudioDeviceName(device)));
        for (int i = 0; i < count; i++) now.Add((uint)all[i]);
        now.Add(Jacks.State);
        string[]? names = null;
        if (now.ToHashCode() is var found && found != outputs)
        {
            outputs = found;
            string playing = SDL_GetAudioDeviceName(device) ?? "";
            names = new string[count];
            for (int i = 0; i < count; i++) names[i] = SDL_GetAudioDeviceName(all[i]) ?? "";
            // A device that has just gone is still called the playing one for a moment.
            Array.Sort(names, (one, other) => (one != playing, one).CompareTo((other != playing, other)));
            // Without a device nothing plays through them either.
            if (count > 0) names = [.. names, .. Jacks.Plugged];
        }
        SDL_free(all);
        return names;
    }

    /// <summary>
    /// Opens one of the headphones and speakers for a moment; false if none takes sound. When a server ends, SDL notices it only for
    /// the one that plays, and lets that one run on in silence; the others can no longer be opened.
    /// </summary>
    public static bool TryOutputs()
    {
        int count;
        var all = SDL_GetAudioPlaybackDevices(&count);
        if (all is null) return false;
        SDL_AudioDeviceID opened = 0;
        for (int i = 0; i < count && opened == 0; i++) opened = SDL_OpenAudioDevice(all[i], null);
        SDL_free(all);
        if (opened != 0) SDL_CloseAudioDevice(opened);
        return opened != 0;
    }

    /// <summary>Halts or goes on with everything that plays.</summary>
    public static void Hold(bool on)
    {
        if (on) SDL_PauseAudioDevice(device);
        else SDL_ResumeAudioDevice(device);
    }

    /// <summary>Lets a voice sound, for the first time or again.</summary>
    public static void Add(Voice voice)
    {
        lock (Gate)
            if (!Voices.Contains(voice)) Voices.Add(voice);
    }

    /// <summary>Afterwards nothing reads the voice any more.</summary>
    public static void Remove(Voice voice)
    {
        lock (Gate) Voices.Remove(voice);
    }

    public static bool Has(Voice voice)
    {
        lock (Gate) return Voices.Contains(voice);
    }

    /// <summary>SDL needs so many bytes; on the device's thread.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Asked(nint user, SDL_AudioStream* stream, int bytes, int total)
    {
        const int most = 512;
        Span<float> sum = stackalloc float[most * 2], one = stackalloc float[most * 2];
        double mixed = Clock.Mixed;
        for (int left = (bytes + 7) / 8; left > 0;)
        {
            int count = Math.Min(left, most);
            sum.Clear();
            lock (Gate)
            {
                foreach (var voice in Voices)
                {
                    voice.Mix(one, count, mixed);
                    for (int i = 0; i < count * 2; i++) sum[i] += one[i];
                }
            }
            fixed (float* block = sum) SDL_PutAudioStreamData(stream, (nint)block, count * 8);
            left -= count;
            mixed += count / (double)CueFormat.Rate;
        }
    }

    /// <summary>A block has been mixed and goes to the card.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Mixed(nint user, SDL_AudioSpec* format, float* samples, int bytes)
    {
        Limiter.Hold(new Span<float>(samples, bytes / 4), format->channels);
        Clock.Pulled(bytes / (4.0 * format->channels) / format->freq);
    }

    /// <summary>Without a card or a sound server the system's libraries would fill the terminal with complaints.</summary>
    private static void Quieten()
    {
        SDL_setenv_unsafe("PIPEWIRE_DEBUG", "0", 0);
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libasound.so.2", out nint library)) return;
        if (NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out nint set))
            ((delegate* unmanaged[Cdecl]<nint, int>)set)((nint)(delegate* unmanaged[Cdecl]<void>)&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore() { }
}
