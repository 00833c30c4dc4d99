/*
 * Checks the sound generator from single notes to finished files: note names and chord voices, a
 * looping piece, the loudness meter, and the recipes for fights and the interface. Sounds are made
 * in memory as a Wave, and only the last test writes them to disk, to read them back with the
 * engine.
 */
using Builder.Sound;
using Builder.Sound.Music;
using Engine;

namespace Builder.Tests;

public sealed class SoundStepTests
{
    /// <summary>
    /// Notes count in semitones with c4 at 60, so f#5 is 60 + 12 + 6 = 78.
    /// </summary>
    [Theory]
    [InlineData("c4", 60)]
    [InlineData("bb4", 70)]
    [InlineData("f#5", 78)]
    [InlineData("a4", 69)]
    public void Musical_notes_are_read_by_name(string name, int note) => Assert.Equal(note, Harmony.Note(name));

    [Fact]
    public void Voices_of_successive_chords_move_in_small_steps()
    {
        int[]? before = null;
        foreach (var name in new[] { "Dm7", "G7", "Cmaj7", "F/A", "Bb", "Em7", "Asus4", "A7", "Dm" })
        {
            var chord = Harmony.Read(name);
            var voices = Harmony.Lead(chord, before);
            // Taking the remainder by 12 drops the octave, so the voices must sound all tones of
            // the chord and no others.
            Assert.Equal(chord.Tones.Order(), voices.Select(voice => voice % 12).Distinct().Order());
            // The first chord has no predecessor and is compared with itself. After that, no voice
            // may move by more than 5 semitones.
            Assert.All(voices.Zip(before ?? voices), step => Assert.InRange(Math.Abs(step.First - step.Second), 0, 5));
            before = voices;
        }
        Assert.Equal(9, Harmony.Read("F/A").Bass % 12);
    }

    [Fact]
    public void Music_loops_without_a_gap_and_is_generated_reproducibly()
    {
        static Wave Make() => new Piece(120, 4, "C | F G").Begin().Hold(Instruments.Pad, 0.1).Figure(Instruments.Harp, "b012", 0.5, 0.4)
            .Sing(Instruments.Flute, 1, "a4:2 b4:2", 0.2).Wave.AddReverb(0.3).Level(-18);
        var wave = Make();
        Assert.Equal(wave.Left, Make().Left);
        // Two bars of 4 beats at 120 beats a minute last 8 * 0.5 = 4 seconds.
        Assert.Equal(4, wave.Seconds, 3);
        // The loop restarts without a jump or silence.
        Assert.InRange(Math.Abs(wave.Left[0] - wave.Left[^1]), 0, 0.05f);
        Assert.InRange(wave.Left.Take(200).Max(Math.Abs), 0.005f, 1);
        Assert.InRange(wave.Left.Concat(wave.Right).Max(Math.Abs), 0.1f, 0.95f);
        // A melody must fill its bar, and 3 of 4 beats do not. The next one fills it, but f5 is no
        // tone of the C chord.
        Assert.Throws<InvalidOperationException>(() => new Piece(120, 4, "C").Begin().Sing(Instruments.Flute, 0, "c5:3", 1));
        Assert.Throws<InvalidOperationException>(() => new Piece(120, 4, "C").Begin().Sing(Instruments.Flute, 0, "c5:2 f5:2", 1));
    }

    [Fact]
    public void Loudness_of_a_sine_tone_matches_the_LUFS_standard()
    {
        // A full-scale sine of 997 Hz in one channel is -3.01 LUFS, also in a loop.
        foreach (var loops in new[] { false, true })
        {
            var wave = new Wave(1, loops);
            // One second holds 997 whole cycles, so the looped wave joins without a jump and must
            // measure the same.
            for (var i = 0; i < wave.Left.Length; i++)
                wave.Left[i] = (float)Math.Sin(i * 997 * Math.Tau / Wave.Rate);
            Assert.Equal(-3.01, Loudness.Of(wave), 0.05);
        }
    }

    [Fact]
    public void Fight_sounds_stay_within_their_loudness_and_peak_limits()
    {
        foreach (var recipe in SoundStep.Recipes.Where(recipe => recipe.Path.StartsWith("fight/", StringComparison.Ordinal)))
        {
            var wave = recipe.Make();
            Assert.InRange(Loudness.Of(wave), -20.5, -13.9);
            Assert.InRange(wave.Left.Max(Math.Abs), 0.05f, 0.6f);
            // The game pans the sound, so both channels must be equal.
            Assert.Equal(wave.Left, wave.Right);
        }
    }

    [Fact]
    public void Interface_sounds_are_written_as_files_that_the_game_reads()
    {
        var folder = Directory.CreateTempSubdirectory("sounds-").FullName;
        foreach (var recipe in SoundStep.Recipes.Where(recipe => recipe.Path.StartsWith("interface/", StringComparison.Ordinal)))
        {
            var wave = recipe.Make();
            var file = Path.Combine(folder, "sound.wav");
            wave.Write(file);
            // Compares to three decimals, since a file holds whole samples. Each recipe overwrites
            // the same file.
            Assert.Equal(wave.Seconds, new AudioClip(recipe.Path, File.ReadAllBytes(file)).Length, 3);
        }
        Directory.Delete(folder, recursive: true);
    }
}
