/*
 * Checks the mixer, the audio source and the sound file format with sine tones whose samples can
 * be computed. Where HasDevice is set, the test itself plays the device and pulls samples through
 * Mixed; without a device, sounds run on the time that World.Step passes. One test opens a real
 * device on a driver that needs no hardware. Tones go through AudioFile.Write and Read first, so
 * the format takes part in the mixing tests too.
 */
namespace Tests;

public class SoundTests
{
    static AudioClip Tone(double seconds, int channels = 1, float strength = .5f)
    {
        float[] samples = new float[(int)(seconds * Mixer.Rate) * channels];
        // Whole-number division gives the frame, so both channels of a stereo tone get the same
        // value: samples 6 and 7 are both frame 3.
        for (int i = 0; i < samples.Length; i++)
            samples[i] = strength * MathF.Sin(i / channels * MathF.Tau * 480 / Mixer.Rate);
        return AudioFile.Read(AudioFile.Write(samples, channels));
    }

    static float[] Mixed(Mixer mixer, int frames)
    {
        float[] stereo = new float[frames * 2];
        // Asks in pieces of 500 stereo frames, as a device would, so a fault between two calls
        // shows. 4800 frames make nine pieces of 1000 values and one of 600.
        for (int at = 0; at < stereo.Length; at += 1000)
            mixer.Mix(stereo.AsSpan(at, Math.Min(1000, stereo.Length - at)));
        return stereo;
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_looped_tone_goes_on_across_its_seam(int channels)
    {
        var mixer = new Mixer { HasDevice = true };
        mixer.Play(Tone(.1, channels), mixer.Main, loops: true); // 48 whole waves
        float[] sound = Mixed(mixer, Mixer.Rate);
        // One second holds ten rounds of the tone. The first 500 frames are left out of the
        // comparison.
        for (int i = 1000; i < sound.Length; i++)
            Assert.Equal(.5f * MathF.Sin(i / 2 * MathF.Tau * 480 / Mixer.Rate), sound[i], .002f);
    }

    [Fact]
    public void Without_a_device_sounds_last_as_long_in_game_time()
    {
        var world = new World();
        var source = world.Root.Add<AudioSource>();
        source.Clip = Tone(2);
        source.Play();
        world.Step(1.5f);
        Assert.True(source.IsPlaying);
        source.Pause();
        world.Step(60);
        Assert.False(source.IsPlaying);
        // Play after Pause goes on at 1.5 seconds: .4 more makes 1.9 of 2, and the next .2 ends
        // it. The 60 paused seconds do not count.
        source.Play();
        world.Step(.4f);
        Assert.True(source.IsPlaying);
        world.Step(.2f);
        Assert.False(source.IsPlaying);
        Assert.Equal(0, world.Sound.Playing);

        source.Loop = true;
        source.Play();
        world.Step(600);
        Assert.True(source.IsPlaying);
        source.Node.Active = false;
        Assert.Equal(0, world.Sound.Playing);
    }

    [Fact]
    public void Starting_stopping_and_muting_never_click_and_many_sounds_never_break()
    {
        var mixer = new Mixer { HasDevice = true };
        // ToList starts the twelve voices here, once. Together they could reach 12 × .2 = 2.4, far
        // beyond the range of 1 that is asserted below.
        var voices = Enumerable
            .Range(0, 12)
            .Select(_ => mixer.Play(Tone(3, strength: .2f), mixer.Main))
            .ToList();
        var sound = Mixed(mixer, 4800).ToList();
        mixer.Main.Volume = 0;
        sound.AddRange(Mixed(mixer, 4800));
        mixer.Main.Volume = 1;
        sound.AddRange(Mixed(mixer, 4800));
        voices.ForEach(mixer.Stop);
        sound.AddRange(Mixed(mixer, 4800));
        Assert.All(sound, s => Assert.InRange(s, -1, 1));
        // Left and right alternate, so the value two further on is the next one of the same
        // channel.
        Assert.All(
            sound.Zip(sound.Skip(2)),
            pair => Assert.InRange(MathF.Abs(pair.First - pair.Second), 0, .2f)
        );
        Assert.All(sound.TakeLast(1000), s => Assert.Equal(0, s));
    }

    [Fact]
    public void A_sound_that_is_quickly_repeated_is_heard_each_time_and_makes_no_garbage()
    {
        var world = new World();
        world.Sound.HasDevice = true;
        var source = world.Root.Add<AudioSource>();
        source.Clip = Tone(.5);
        for (int tick = 0; tick < 8; tick++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            source.Play();
            // The first five rounds may allocate while things warm up; only Play is measured,
            // since Mixed makes an array itself.
            if (tick > 4)
                Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
            Assert.Contains(Mixed(world.Sound, 1600), static sample => sample > .1f);
            world.Step(1 / 30f);
        }
        Assert.Equal(1, world.Sound.Playing);
    }

    [Fact]
    public void A_device_asks_for_what_plays()
    {
        SDL.SDL3.SDL_SetHint(SDL.SDL3.SDL_HINT_AUDIO_DRIVER, "dummy");
        var mixer = new Mixer();
        using var device = AudioDevice.Open(mixer);
        Assert.NotNull(device);
        mixer.Play(Tone(.3), mixer.Main);
        Assert.Equal(1, mixer.Heard);
        // Heard can fall to 0 only when the device has pulled the whole tone, on its own time.
        Assert.True(SpinWait.SpinUntil(() => mixer.Heard == 0, 5000));
    }

    [Fact]
    public void A_damaged_sound_is_refused()
    {
        byte[] bytes = AudioFile.Write(new float[4800], 1);
        Assert.Throws<InvalidDataException>(() => AudioFile.Read(bytes[..^1]));
        Assert.Throws<InvalidDataException>(() => AudioFile.Read([1, 2, 3]));
    }
}
