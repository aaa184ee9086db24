/*
 * Feeds the mixer's sound to the default playback device through an SDL audio stream. Open sets up
 * SDL, the stream and a handle to the object; from then on SDL calls the static Fill whenever it
 * wants data, which finds the object by its handle and has the mixer fill the buffer piece by
 * piece. Mix thus runs when SDL asks, possibly on another thread than the game's. Dispose takes it
 * all down again.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>The loudspeaker. Without one <see cref="Open"/> gives null, and the game is silent.</summary>
public sealed unsafe class AudioDevice : IDisposable
{
    readonly Mixer mixer;
    /// <summary>
    /// A tenth of a second in stereo; longer requests are served in several parts.
    /// </summary>
    readonly float[] buffer = new float[Mixer.Rate / 10 * 2];
    GCHandle self;
    SDL_AudioStream* stream;

    AudioDevice(Mixer mixer)
    {
        this.mixer = mixer;
        // Native code holds only this handle, which also keeps the object from being collected
        // until Dispose frees it.
        self = GCHandle.Alloc(this);
    }

    public static AudioDevice? Open(Mixer mixer)
    {
        // Must come before SDL starts its audio, since that is when the sound cards are tried.
        HushAlsa();
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
        {
            LogSilence();
            return null;
        }
        var device = new AudioDevice(mixer);
        var form = new SDL_AudioSpec
        {
            format = SDL_AudioFormat.SDL_AUDIO_F32LE,
            channels = 2,
            freq = Mixer.Rate,
        };
        device.stream = SDL_OpenAudioDeviceStream(
            SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK,
            &form,
            &Fill,
            GCHandle.ToIntPtr(device.self)
        );
        if (device.stream == null)
        {
            // Logged before Dispose, whose own SDL calls could replace the error text.
            LogSilence();
            device.Dispose();
            return null;
        }
        mixer.HasDevice = true;
        // The stream opens paused, so Fill finds the stream field already set when the first
        // request comes.
        SDL_ResumeAudioStreamDevice(device.stream);
        return device;
    }

    static void LogSilence() =>
        Log.Warning($"no loudspeaker, the game is silent: {SDL_GetError()}");

    /// <summary>Linux's sound library writes each of its tries to find a sound card to the terminal, unless somebody else takes these lines.</summary>
    static void HushAlsa()
    {
        if (Native.Find("libasound.so.2", "snd_lib_error_set_handler") is not 0 and var listen)
            ((delegate* unmanaged[Cdecl]<nint, int>)listen)(
                (nint)(delegate* unmanaged[Cdecl]<nint, int, nint, int, nint, void>)&Ignore
            );
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore(nint file, int line, nint function, int error, nint format) { }

    public void Dispose()
    {
        mixer.HasDevice = false;
        // The stream goes before the handle, so that no callback can arrive with a freed one.
        if (stream != null)
            SDL_DestroyAudioStream(stream);
        stream = null;
        if (self.IsAllocated)
            self.Free();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(nint user, SDL_AudioStream* stream, int wanted, int total)
    {
        if (GCHandle.FromIntPtr(user).Target is AudioDevice device)
            device.Fill(wanted);
    }

    void Fill(int bytes)
    {
        for (int left = bytes / sizeof(float); left > 1; )
        {
            // Takes whole pairs of left and right only: 28 bytes are 7 floats, of which 6 are
            // mixed, and the one left over ends the loop.
            var part = buffer.AsSpan(0, Math.Min(left & ~1, buffer.Length));
            mixer.Mix(part);
            fixed (float* samples = part)
                SDL_PutAudioStreamData(stream, (nint)samples, part.Length * sizeof(float));
            left -= part.Length;
        }
    }
}
