/*
 * Renders scores and effects into finished tracks. Both ways run alike: patches play their notes
 * into a track, the patch's desk works on it, and it is added to the mix and, by the share of the
 * room, to a second track from which the room is made. Loops are folded to their length before
 * Settle sets the level, since the folded tail adds loudness.
 */
namespace Bake.Sounds;

/// <summary>Lets the players play and mixes them.</summary>
sealed class Studio(Dictionary<string, Patch> patches)
{
    /// <summary>
    /// Seconds added behind the end for notes and room to ring out.
    /// </summary>
    const float Tail = 8;

    /// <summary>Decibels. Music lies under the effects.</summary>
    public const float EffectLevel = -16,
        MusicLevel = -24;

    public Track Render(Score score)
    {
        int length = Track.At(score.Seconds);
        Track mix = new(length + Track.At(Tail)),
            sent = new(mix.Frames),
            track = new(mix.Frames);
        foreach (var part in score.Parts)
        {
            if (!patches.TryGetValue(part.Patch, out var patch))
                throw new InvalidDataException($"no patch is called '{part.Patch}'");
            // Seeded from the name, so each bake gives the same sound; "ab" gives 195 * 31 + 2 =
            // 6047. Notes and Play draw from it in turn, so changing their order changes the
            // sound.
            var chance = new Random(part.Name.Sum(c => c) * 31 + part.Name.Length);
            var notes = score.Notes(part, chance);
            if (notes.Count == 0)
                throw new InvalidDataException($"{part.Name} never plays");
            track.Clear();
            foreach (var note in notes)
                patch.Play(note, chance, track);
            patch.Desk.Run(track);
            // The part is brought to its level whatever the patch's loudness: measured -30, wanted
            // -24, it is about doubled.
            float volume = MathF.Pow(10, (part.Level - Loudness.Whole(track)) / 20);
            mix.Add(track, volume, part.Pan);
            sent.Add(track, volume * part.Room, part.Pan);
        }
        // Before the folding, so that the room's tail also goes round.
        mix.Add(Room.Of(sent, score.RoomSeconds, score.RoomBright));
        var loop = mix.Looped(length);
        Settle(loop, MusicLevel + score.Level - Loudness.Whole(loop));
        return loop;
    }

    public Track Render(Effect effect)
    {
        Track mix = new(Track.At(effect.Seconds + Tail)),
            sent = new(mix.Frames);
        foreach (var hits in effect.Hits.GroupBy(h => h.Patch))
        {
            if (!patches.TryGetValue(hits.Key, out var patch))
                throw new InvalidDataException($"no patch is called '{hits.Key}'");
            var track = new Track(mix.Frames);
            var chance = new Random(7);
            foreach (var hit in hits)
                patch.Play(hit.Note, chance, track);
            patch.Desk.Run(track);
            mix.Add(track);
            sent.Add(track, effect.Room);
        }
        if (effect.Room > 0)
            mix.Add(Room.Of(sent, effect.RoomSeconds, 7000));
        var done = effect.Loop > 0 ? mix.Looped(Track.At(effect.Loop)) : mix;
        Settle(done, EffectLevel + effect.Level - Loudness.Loudest(done, 50));
        // A loop must keep its exact length. Others are trimmed after Settle, so silence is judged
        // at the final level.
        return effect.Loop > 0 ? done : done.Trimmed();
    }

    /// <summary>Brings it to its level. Single peaks above the limit are rounded off.</summary>
    static void Settle(Track track, float decibels)
    {
        track.Scale(MathF.Pow(10, decibels / 20));
        // .9 becomes .6 + .3 * tanh(1), about .83; the result stays within .9.
        foreach (float[] channel in (float[][])[track.Left, track.Right])
        foreach (ref var sample in channel.AsSpan())
            if (MathF.Abs(sample) is var size && size > .6f)
                sample = MathF.CopySign(.6f + .3f * MathF.Tanh((size - .6f) / .3f), sample);
    }
}
