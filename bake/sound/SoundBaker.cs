/*
 * Turns each recording into a job that renders only when run, then packs one channel if both sides
 * are equal.
 */
namespace Bake.Sounds;

sealed class SoundBaker : Baker
{
    public override IEnumerable<Job> Jobs(Content content) =>
        Recording
            .All(content)
            .Select(recording => new Job(
                $"Sounds/{recording.Name}.sound",
                recording.Inputs,
                () => Pack(recording.Render())
            ));

    internal static byte[] Pack(Track track) =>
        AudioFile.Write(track.Interleaved(), track.IsMono ? 1 : 2);
}
