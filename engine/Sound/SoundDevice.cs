using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Troupe.Engine;

/// <summary>The sound card, through SDL: each voice is a stream that SDL mixes and that asks for its samples.</summary>
internal static unsafe class SoundDevice
{
    private static readonly Limiter Limiter = new();
    private static SDL_AudioDeviceID device;
    private static int outputs;

    public static DeviceClock Clock { get; private set; } = new();

    /// <summary>Seconds from when a block is mixed until it is heard, as far as the card tells: it still plays the one before.</summary>
    public static double Delay { get; private set; }

    /// <summary>Opens the card; false where there is none.</summary>
    public static bool Open()
    {
        Quieten();
        // Small blocks: a tap should sound at once.
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "480");
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) return false;
        var wanted = Format;
        device = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &wanted);
        if (device == 0)
        {
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
            return false;
        }
        Clock = new DeviceClock();
        outputs = 0;
        SDL_AudioSpec format;
        int block;
        Delay = SDL_GetAudioDeviceFormat(device, &format, &block) ? block / (double)format.freq : 0;
        SDL_SetAudioPostmixCallback(device, &Mixed, 0);
        return true;
    }

    public static void Close()
    {
        if (device == 0) return;
        SDL_CloseAudioDevice(device);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        device = 0;
    }

    /// <summary>
    /// A card that plays through a sound server must not be taken by itself while the server starts anew: it would find
    /// the card in use.
    /// </summary>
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
    public static void Bind(Voice voice)
    {
        if (voice.Stream == 0)
        {
            var format = Format;
            var stream = SDL_CreateAudioStream(&format, &format);
            if (stream is null)
            {
                Log.Warning($"no stream for a sound: {SDL_GetError()}");
                return;
            }
            voice.Stream = (nint)stream;
            voice.Handle = GCHandle.Alloc(voice);
            SDL_SetAudioStreamGetCallback(stream, &Asked, GCHandle.ToIntPtr(voice.Handle));
        }
        SDL_BindAudioStream(device, (SDL_AudioStream*)voice.Stream);
    }

    public static void Unbind(Voice voice)
    {
        if (voice.Stream != 0) SDL_UnbindAudioStream((SDL_AudioStream*)voice.Stream);
    }

    /// <summary>Gives the voice's stream back.</summary>
    public static void Free(Voice voice)
    {
        if (voice.Stream == 0) return;
        SDL_DestroyAudioStream((SDL_AudioStream*)voice.Stream);
        voice.Stream = 0;
        voice.Handle.Free();
    }

    private static SDL_AudioSpec Format => new() { format = SDL_AUDIO_F32, channels = 2, freq = CueFormat.Rate };

    /// <summary>SDL needs so many bytes of a voice; on the device's thread.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Asked(nint user, SDL_AudioStream* stream, int bytes, int total)
    {
        const int most = 512;
        var voice = (Voice)GCHandle.FromIntPtr(user).Target!;
        float* block = stackalloc float[most * 2];
        double mixed = Clock.Mixed;
        for (int left = (bytes + 7) / 8; left > 0;)
        {
            int count = Math.Min(left, most);
            voice.Mix(new Span<float>(block, count * 2), count, mixed);
            SDL_PutAudioStreamData(stream, (nint)block, count * 8);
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
