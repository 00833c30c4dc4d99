/*
 * Composes the game's music in code: a method per piece writes chords, rhythms and melodies as
 * text and returns the finished stereo wave. Each method creates a Piece and calls Begin first,
 * because that creates the wave and the chord list the later calls rely on. The chained calls then
 * mix one part after another into that wave; reading Wave ends this stage, and reverb and
 * levelling work on the sum. All parts of a piece draw their small variations from one seeded
 * random source, so the result is repeatable, but inserting or reordering a part shifts the timing
 * and volume of the notes after it.
 */
using static Builder.Sound.Instruments;

namespace Builder.Sound.Music;

/// <summary>The music of the game. It must fit the interface sounds, which use D, E, G and A.</summary>
static class Pieces
{
    /// <summary>
    /// Passed to Level as the last step of all nine chains, so a change here moves the whole
    /// soundtrack together, while the balance within a piece comes from the gain arguments of its
    /// parts. On the scale of Loudness.Of, -20 corresponds to a mean weighted power of about
    /// 0.0117, since -0.691 + 10 * log10(0.0117) is about -20; for looping waves, which Begin
    /// creates, that mean covers the whole length. Inside this class the plain name Loudness means
    /// this number and hides the class of the same name, which needs a qualified name here.
    /// </summary>
    const double Loudness = -20;

    /// <summary>
    /// The methods that make the pieces are private, so a new piece can be reached from outside
    /// only after it gets an entry here. The entries are method references: filling the table
    /// renders nothing, and each call of Make builds a new Piece and renders it from the start, so
    /// a caller that needs a wave twice should keep it. Mistakes in the text also show up only
    /// during that call: an unknown chord suffix, a long note that rubs against its chord or a
    /// melody that stops within a bar throws an InvalidOperationException, and no wave is returned.
    /// </summary>
    public static readonly (string Name, Func<Wave> Make)[] All =
    [
        ("field", Field), ("village", Village), ("woods", Woods), ("vaults", Vaults), ("banners", Banners), ("giants", Giants), ("login", Login), ("lobby", Lobby), ("battle", Battle),
    ];

    /// <summary>The login screen, an evening over the valley: harp and flute, with a horn that answers.</summary>
    static Wave Login() => new Piece(beatsPerMinute: 66, beatsPerBar: 4, """
            F | C/E | Dm7 | Bbmaj7 | F/A | Gm7 | Bb | Csus4 C
            | Dm | Am7 | Bbmaj7 | F/A | Gm7 | F/A | Bbmaj7 | Csus4 C
            """, dynamics: "3344 4566 5566 7764").Begin()
        .Hold(Pad, gain: 0.046)
        .Bass(Pad, gain: 0.05)
        .Figure(Harp, chordTones: "b.2.3.2.", beatsEach: 0.5, gain: 0.45, side: -0.3, to: 4)
        .Figure(Harp, "b0213243", 0.5, 0.45, side: -0.3, from: 4, to: 8)
        .Figure(Harp, "b.1.2.4.3.2.1.2.", 0.25, 0.42, side: -0.3, from: 8, to: 12)
        .Figure(Harp, "b0123456", 0.5, 0.45, side: -0.3, from: 12)
        .Figure(Harp, "....7...", 0.5, 0.21, side: 0.5, from: 4)
        .Sing(Flute, bar: 0, "c5:2 f5 g5 | g5:1.5 f5:.5 e5:2 | f5:1.5 e5:.5 d5 c5 | d5:3 c5 | c5:1.5 d5:.5 f5:2 | g5:1.5 a5:.5 g5 f5 | d5 f5 bb5:1.5 a5:.5 | g5:3 -", gain: 0.13, side: 0.15)
        .Sing(Horn, 8, "a4:2 f4 e4 | e4:1.5 d4:.5 c4:2 | d4 f4 a4:1.5 g4:.5 | f4:2 c4:2", 0.1, -0.35)
        .Sing(Bell, 8, "a5:4 | g5:4 | f5:4 | c5:4", 0.12, 0.4)
        .Sing(Flute, 12, "d5:1.5 f5:.5 g5 bb5 | a5:1.5 g5:.5 f5:2 | g5 f5 d5 f5 | f5:2 e5:2", 0.13, 0.15)
        .Sing(Cello, 12, "bb3:2 d4:2 | c4:2 a3:2 | bb3:2 d4:2 | c4:4", 0.09, -0.2)
        .Wave.AddReverb(volume: 0.42, roomSize: 0.8).EvenLoudness().Level(Loudness);

    /// <summary>The character selection, by the campfire: lute and flute.</summary>
    static Wave Lobby() => new Piece(beatsPerMinute: 64, beatsPerBar: 4, """
            Dm | C | Bbmaj7 | F | Gm7 | Dm/F | Bb | Asus4 A7
            | Dm | F/C | Bbmaj7 | C | Gm7 | Dm/F | Bb C | Dm
            """, dynamics: "3334 4565 5566 6764").Begin()
        .Hold(Pad, gain: 0.042)
        .Bass(Pad, gain: 0.05)
        .Figure(Lute, chordTones: "b...2...3...2...", beatsEach: 0.25, gain: 0.45, side: 0.25, to: 4)
        .Figure(Lute, "b.1.2.1.3.2.1.2.", 0.25, 0.45, side: 0.25, from: 4, to: 12)
        .Figure(Lute, "b.2.1.3.2.4.3.2.", 0.25, 0.45, side: 0.25, from: 12)
        .Figure(Harp, "4.......5.......", 0.25, 0.24, side: -0.45, from: 4)
        .Sing(Flute, bar: 0, "a4:2 d5 e5 | e5:1.5 d5:.5 c5:2 | d5:1.5 c5:.5 bb4 a4 | a4:3 - | bb4:1.5 c5:.5 d5 g4 | a4:1.5 d5:.5 f5:2 | f5 e5 d5 f5 | e5:3 -", gain: 0.13, side: -0.15)
        .Sing(Horn, 8, "f4:2 e4 d4 | c4:1.5 d4:.5 f4:2 | d4 f4 a4:2 | g4:1.5 f4:.5 e4:2", 0.1, 0.3)
        .Sing(Flute, 12, "d5:1.5 e5:.5 f5 g5 | f5:1.5 e5:.5 d5:2 | d5 f5 e5 c5 | d5:3 -", 0.13, -0.15)
        .Sing(Cello, 4, "d4:2 bb3:2 | a3:2 d4:2 | f4:2 d4:2 | d4:2 c#4:2", 0.08, 0.1)
        .Sing(Cello, 12, "bb3:2 g3:2 | a3:2 f3:2 | d4:2 e4:2 | f4:3 -", 0.09, 0.1)
        .Beats(Drum, frequency: 78, "x.......o.......", beatsEach: 0.5, gain: 0.26, from: 8)
        .Wave.AddReverb(volume: 0.38, roomSize: 0.7).EvenLoudness().Level(Loudness);

    /// <summary>The village of Starhollow: a dance in 3/4 time. A cello joins in the second half.</summary>
    static Wave Village() => new Piece(beatsPerMinute: 100, beatsPerBar: 3, """
            G | D/F# | Em | C | G/B | Am7 | C | D | G | D/F# | Em | C | G/D | D7 | G | G
            | Em | Bm | C | G | Am7 | Em/G | C | D | Em | Bm | C | G/B | Am7 | D7 | G | G7
            | C | C | G/B | G | Am7 | D7 | G | G7 | C | D/C | Bm | Em | Am7 | D7 | G | D7
            | G | D/F# | Em | C | G/B | Am7 | C | D | G | D/F# | Em | C | G/D | D7 | G | D7
            """, dynamics: "33344455 44455544 44455555 55566654 33334444 55667655 55556666 66677654").Begin()
        .Hold(Pad, gain: 0.021)
        .Figure(Lute, chordTones: "b.2.3.", beatsEach: 0.5, gain: 0.45, side: 0.3, to: 32)
        .Figure(Lute, "b..2.3", 0.5, 0.38, side: 0.3, from: 32, to: 48)
        .Figure(Lute, "b.2132", 0.5, 0.42, side: 0.3, from: 48)
        .Figure(Harp, "..1.2143", 0.5, 0.2, side: -0.4, octave: 1, from: 16, to: 32)
        .Figure(Harp, "012432", 0.5, 0.24, side: -0.4, from: 32, to: 48)
        .Sing(Flute, bar: 0, VillageTune, gain: 0.13, side: -0.1)
        .Sing(Lute, 16, "e5:2 g5 | f#5:2 d5 | e5 g5:1.5 e5:.5 | d5:3 | c5:1.5 d5:.5 e5 | g5 e5 b4 | c5 e5 g5 | f#5:3", 1.2, 0.1)
        .Sing(Flute, 24, "e5 g5 b5 | a5:1.5 f#5:.5 d5 | g5 e5 c5 | d5:2 b4 | c5 e5 a5 | f#5:1.5 e5:.5 d5 | g5:3 | -:3", 0.13, -0.1)
        .Sing(Cello, 32, "g5:2 e5 | c5 d5 e5 | d5:2 b4 | g4 a4 b4 | c5:2 a4 | d5 c5 a4 | b4:3 | b4 d5 f5", 0.15, 0.2)
        .Sing(Cello, 40, "e5:2 g5 | f#5:2 a5 | d5 f#5 b5 | b5:1.5 a5:.5 g5 | a5 g5 e5 | f#5:1.5 e5:.5 d5 | g5:3 | -:3", 0.11, 0.2)
        .Sing(Flute, 40, "c5:2 e5 | d5:2 f#5 | b4 d5 f#5 | g5:1.5 f#5:.5 e5 | c5 e5 c5 | a4:1.5 g4:.5 f#4 | b4:3 | -:2 a4", 0.1, -0.2)
        .Sing(Flute, 48, VillageTune, 0.13, -0.1)
        .Sing(Cello, 48, "b3:2 d4 | a3:2 d4 | g3:2 b3 | c4:2 g3 | d4:3 | c4:2 e4 | g4 e4 c4 | f#4:2 a3 | b3:2 d4 | a4:2 f#4 | g4:2 e4 | e4:2 c4 | b3 d4 g4 | f#4:2 c4 | b3:3 | -:3", 0.1, 0.25)
        .Beats(Drum, frequency: 92, "x..o.o", beatsEach: 0.5, gain: 0.28, side: 0.1, from: 8, to: 32)
        .Beats(Drum, 92, "x..o.o", 0.5, 0.28, side: 0.1, from: 40)
        .Beats(Shaker, 0, ".xoxox", 0.5, 0.42, side: -0.4, from: 8, to: 32)
        .Beats(Shaker, 0, ".xoxox", 0.5, 0.42, side: -0.4, from: 48)
        .Wave.AddReverb(volume: 0.26, roomSize: 0.45).EvenLoudness().Level(Loudness);

    /// <summary>
    /// Sixteen bars of three beats, played from bars 0 and 48, where the chords agree except in the
    /// last bar: G the first time, D7 the second, while the tune rests. Sing splits at spaces and
    /// bars but not at line breaks, so the first line's last sign reaches it as "-:.5" plus a line
    /// break, which double.Parse accepts as trailing white space. Therefore a rest at the end of a
    /// line needs a written length, since "-" with a line break attached no longer equals "-" and
    /// would be read as a note. The next line must start with "|", or two signs would merge.
    /// </summary>
    const string VillageTune = """
        b4 d5 g5 | f#5:1.5 e5:.5 d5 | e5:1.5 f#5:.5 g5 | e5:2 c5 | d5 b4 g4 | a4:1.5 b4:.5 c5 | e5 d5 c5 | d5:2.5 -:.5
        | b4 d5 g5 | a5:1.5 g5:.5 f#5 | g5:1.5 f#5:.5 e5 | c5 e5 g5 | d5:1.5 g5:.5 b5 | a5 f#5 d5 | g5:3 | -:3
        """;

    /// <summary>The meadows: a walking tune of the horn, with a quiet part before it returns.</summary>
    static Wave Field() => new Piece(beatsPerMinute: 104, beatsPerBar: 4, """
            D | A/C# | Bm | G | D/F# | G | Em7 | Asus4 A | D | A/C# | Bm | G
            | Em7 | D/F# | G A | D | Bm | F#m | G | D | Em7 | Bm | C | Asus4 A
            | G | D/F# | Em | Bm | C | G/B | Am7 | D7 | G | A/G | F#m | Bm
            | G | Em7 | Bm | A | G | D/F# | Em7 | Asus4 A
            | D | A/C# | Bm | G | D/F# | G | Em7 | Asus4 A
            """, dynamics: "44445555 55566655 44455566 55556677 6655 33223344 66677766").Begin()
        .Hold(Pad, gain: 0.034)
        .Bass(Strings, gain: 0.09, "x.xx", beatsEach: 1, to: 36)
        .Bass(Strings, 0.09, "x.xx", 1, from: 44)
        .Figure(Lute, chordTones: "0213", beatsEach: 0.5, gain: 0.36, side: 0.35, to: 24)
        .Figure(Lute, "b213", 0.5, 0.33, side: 0.35, from: 24, to: 36)
        .Figure(Lute, "0213", 0.5, 0.36, side: 0.35, from: 44)
        .Figure(Harp, "4567", 0.5, 0.17, side: -0.4, from: 8, to: 16)
        .Figure(Harp, "b.1.3.5.6.5.3.1.", 0.25, 0.3, side: -0.3, from: 36, to: 44)
        .Figure(Harp, "4567", 0.5, 0.17, side: -0.4, from: 44)
        .Sing(Horn, bar: 0, FieldTune, gain: 0.12, side: -0.15)
        .Sing(Flute, 8, "d5:1.5 e5:.5 f#5 a5 | c#6:1.5 b5:.5 a5:2 | b5 a5 f#5 d5 | g5:3 f#5 | e5:1.5 f#5:.5 g5 b5 | a5:1.5 g5:.5 f#5:2 | g5 b5 a5 e5 | d5:3 -", 0.13, 0.1)
        .Sing(Horn, 16, "f#4:3 b3 | a3:2 c#4:2 | d4 b3 g3 b3 | a3:4 | g3:1.5 b3:.5 e4:2 | d4:1.5 c#4:.5 b3:2 | c4 e4 g4:2 | a4:2 e4:2", 0.12, -0.15)
        .Sing(Cello, 24, "g4:1.5 a4:.5 b4 d5 | d5:2 a4:2 | b4:1.5 a4:.5 g4 e4 | f#4:3 - | e4 g4 c5:1.5 b4:.5 | b4:1.5 a4:.5 g4:2 | a4 c5 e5:1.5 d5:.5 | d5:3 c5", 0.14, 0.15)
        .Sing(Cello, 32, "b4:2 d5:2 | c#5:1.5 b4:.5 a4 e5 | c#5:2 a4:2 | b4:4", 0.14, 0.15)
        .Sing(Flute, 33, "-:2 a5 e5 | f#5:1.5 e5:.5 c#5:2 | d5:4", 0.12, -0.2)
        .Sing(Flute, 37, "b5:1.5 a5:.5 g5 e5 | f#5:3 - | -:4 | d5:1.5 e5:.5 g5 b5 | a5:3 f#5 | g5:1.5 f#5:.5 e5 d5 | d5:2 c#5:2", 0.12, 0.1)
        .Sing(Horn, 39, "e4:1.5 f#4:.5 a4:2", 0.1, -0.4)
        .Sing(Horn, 44, FieldTune, 0.12, -0.15)
        .Sing(Flute, 44, "f#5:3 a5 | e5:2 c#5:2 | d5:2 f#5:2 | b5:3 a5 | a5:2 d5:2 | b5:1.5 a5:.5 g5:2 | g5 b5 d6:2 | d6:2 c#6:2", 0.08, 0.2)
        .Beats(Drum, frequency: 74, "x..o..x.x..o.ox.", beatsEach: 0.25, gain: 0.17, to: 36)
        .Beats(Drum, 74, "x..o..x.x..o.ox.", 0.25, 0.17, from: 44)
        .Beats(Shaker, 0, "o.x.", 0.25, 0.36, side: 0.4, from: 4, to: 36)
        .Beats(Shaker, 0, "o.x.", 0.25, 0.36, side: 0.4, from: 44)
        .Wave.AddReverb(volume: 0.30, roomSize: 0.6).EvenLoudness().Level(Loudness);

    /// <summary>
    /// Eight bars of four beats, played from bars 0 and 44 over the same eight chords. The closing
    /// "-" is needed: without it the tune would last 31 beats, 31 % 4 leaves 3, and Sing would
    /// throw. The return is louder although both calls pass the same gain, because the dynamics
    /// have a 4 at bar 0 and a 6 at bar 44. LevelAt turns these into -1 and 1, two steps of 1.6 dB,
    /// so the tune comes back 3.2 dB louder, and its strength rises from about 5 to 7, which also
    /// makes it brighter.
    /// </summary>
    const string FieldTune = "d4:1.5 e4:.5 f#4 a4 | a4:2 e4:2 | f#4:1.5 e4:.5 d4 b3 | d4:3 - | a3 d4 f#4:1.5 e4:.5 | g4:1.5 f#4:.5 d4:2 | e4 g4 b4:1.5 a4:.5 | a4:3 -";

    /// <summary>The forest: a flute and a cello.</summary>
    static Wave Woods() => new Piece(beatsPerMinute: 74, beatsPerBar: 4, """
            Am | D/A | Em/G | Am | C | G/B | D/F# | Em
            | Fmaj7 | Em7 | Dm7 | Am | Fmaj7 | G | Esus4 | Em
            | Am | D/A | Em/G | Am | C | G/B | D/F# | Em
            | C | D/C | Bm7 | Em7 | Am7 | D/F# | Fmaj7 | Em7
            """, dynamics: "33334444 44445543 44555565 55667643").Begin()
        .Hold(Pad, gain: 0.036)
        .Bass(Pad, gain: 0.04, from: 8)
        .Figure(Harp, chordTones: "b..2..3.", beatsEach: 0.5, gain: 0.42, side: -0.3, to: 8)
        .Figure(Marimba, "..3..2.4", 0.5, 0.26, side: 0.45, from: 4, to: 8)
        .Figure(Harp, "b.1.3...2.4...3.", 0.25, 0.38, side: -0.3, from: 8, to: 16)
        .Figure(Harp, "b.2.4.3.5.4.3.2.", 0.25, 0.38, side: -0.3, from: 16)
        .Figure(Marimba, "4..3..2.", 0.5, 0.26, side: 0.45, from: 16, to: 30)
        .Sing(Flute, bar: 0, WoodsTune, gain: 0.14, side: 0.1)
        .Sing(Cello, 8, "a4:1.5 g4:.5 e4:2 | g4:1.5 e4:.5 b3:2 | d4 f4 a4:1.5 c5:.5 | b4 a4:3 | a4:1.5 c5:.5 e5:2 | d5:1.5 b4:.5 g4:2 | a4:2 b4:2 | g4:1.5 f#4:.5 e4:2", 0.13, -0.15)
        .Sing(Flute, 9, "-:2 b5:.5 a5:.5 g5 | -:4 | -:2 e5:.5 g5:.5 a5 | -:4 | -:2 d6:.5 b5:.5 a5", 0.07, 0.6)
        .Sing(Flute, 16, WoodsTune, 0.14, 0.1)
        .Sing(Cello, 16, "c4:2 e4:2 | f#4:2 a3:2 | g3 b3 e4:2 | e4:1.5 d4:.5 c4:2 | e4:2 g4:2 | d4:2 g4:2 | f#4:2 a4:2 | g4:2 b3:2", 0.1, -0.25)
        .Sing(Flute, 24, "g5:3 e5 | f#5:1.5 e5:.5 d5 a5 | f#5:2 d5 b4 | e5:1.5 g5:.5 b5:2 | c6:1.5 b5:.5 a5 e5 | f#5:2 a5:2 | a5:2 e5:2 | d5:1.5 b4:.5 e5:2", 0.14, 0.1)
        .Sing(Singers, 24, "e4:4 | f#4:4 | d4:4 | e4:2 g4:2 | a4:4 | a4:4 | a4:2 c5:2 | b4:4", 0.1, -0.2)
        .Beats(Drum, frequency: 66, "x.....o.", beatsEach: 0.5, gain: 0.12, side: 0.1, from: 16, to: 30)
        .Wave.AddReverb(volume: 0.44, roomSize: 0.85).EvenLoudness().Level(Loudness);

    /// <summary>
    /// Eight bars of four beats, played from bars 0 and 16 over the same chords; only the
    /// accompaniment changes. A note without a length lasts one beat, so the first bar adds up as 1
    /// + 2 + 0.5 + 0.5 = 4. Its "a4" becomes 9 + 12 * (4 + 1) = 69, which is 440 Hz. The "e5:2"
    /// starts at beat 1 and sounds for 2 * 0.96 = 1.92 beats, about 1.56 seconds at 74 beats per
    /// minute, which leaves a small gap, yet the next note still starts a full 2 beats later. Sing
    /// checks only the total, so a bar that is too long silently shifts the bars after it.
    /// </summary>
    const string WoodsTune = "a4 e5:2 d5:.5 c5:.5 | d5:2 f#5:1.5 e5:.5 | e5 b4:2 g4 | a4:3 - | c5 g5:2 e5:.5 d5:.5 | d5:2 b4:1.5 d5:.5 | a4 d5 f#5:1.5 e5:.5 | e5:3 -";

    /// <summary>The dungeons: a low cello and a choir.</summary>
    static Wave Vaults() => new Piece(beatsPerMinute: 58, beatsPerBar: 4, """
            Am | Am | Am | F | Dm | Esus4 Em | Am | F | Bb | Am
            | Dm | Am/C | Bb | F/A | Gm7 | Dm/F | Esus4 | Em
            | Am | F | Dm | Am/E | Bb | Esus4 Em
            """, dynamics: "44 44454555 44556665 445544").Begin()
        .Hold(Pad, gain: 0.045)
        .Bass(Cello, gain: 0.075)
        .Figure(Harp, chordTones: "b.....3.", beatsEach: 0.5, gain: 0.34, side: -0.4, from: 2, to: 10)
        .Figure(Harp, "b.1.2.3.", 0.5, 0.34, side: -0.4, from: 10, to: 18)
        .Figure(Harp, "b...2...", 0.5, 0.34, side: -0.4, from: 18)
        .Sing(Bell, bar: 0, "-:2 a5:2 | -:2 e5:2 | -:4 | -:3 c5 | -:4 | -:4 | -:2 e5:2", gain: 0.17, side: 0.5)
        .Sing(Cello, 2, "a3:2 e4 d4 | c4:3 a3 | d4:1.5 e4:.5 f4 d4 | e4:4 | a4:2 g4 e4 | f4:1.5 e4:.5 c4:2 | d4:1.5 c4:.5 bb3:2 | a3:4", 0.16, 0.1)
        .Sing(Singers, 10, "a4:2 d5:2 | c5:3 a4 | bb4:2 d5 c5 | a4:4 | g4 bb4 d5:2 | d5:1.5 e5:.5 f5:2 | e5:2 a4:2 | b4:4", 0.24, 0.15)
        .Sing(Singers, 10, "f4:2 f4:2 | e4:3 e4 | f4:4 | f4:4 | d4:2 g4:2 | a4:4 | a4:2 e4:2 | g4:4", 0.14, -0.3)
        .Sing(Cello, 18, "a3:2 e4 d4 | c4:3 a3 | d4:1.5 e4:.5 f4 a4 | e4:4 | d4 bb3 f4:2 | e4:2 b3:2", 0.16, 0.1)
        .Sing(Singers, 19, "a4:4 | f4:2 a4:2 | c5:4 | bb4:4 | a4:2 g4:2", 0.13, -0.2)
        .Beats(Drum, frequency: 48, "x.......", beatsEach: 1, gain: 0.4)
        .Beats(Drum, 56, "...o....", 1, 0.4, side: 0.3, from: 10)
        .Wave.AddReverb(volume: 0.5, roomSize: 0.95).EvenLoudness().Level(Loudness);

    /// <summary>Castle and manors: a slow, stately dance.</summary>
    static Wave Banners() => new Piece(beatsPerMinute: 80, beatsPerBar: 4, """
            C | G/B | Am | F | C/E | Dm7 | Gsus4 | G
            | Am | Em | F | C/E | Dm | Am/C | Dm7 | G
            | C | G/B | Am | F | C/E | Dm7 | Gsus4 | G
            | Am | F | C | G | F | C/E | Dm7 | G
            """, dynamics: "45454555 44455665 66667766 33344443").Begin()
        .Hold(Pad, gain: 0.036)
        .Bass(Strings, gain: 0.1, "x..x", beatsEach: 1, to: 24)
        .Figure(Lute, chordTones: "b.23.2b.", beatsEach: 0.5, gain: 0.4, side: 0.3, to: 8)
        .Figure(Lute, "b.2.3.2.", 0.5, 0.4, side: 0.3, from: 8, to: 16)
        .Figure(Lute, "b.23.2b2", 0.5, 0.4, side: 0.3, from: 16, to: 24)
        .Figure(Harp, "b.1.3.4.5.4.3.1.", 0.25, 0.3, side: -0.3, from: 24)
        .Sing(Horn, bar: 0, BannersTune, gain: 0.12, side: -0.1)
        .Sing(Flute, 8, "e5:1.5 d5:.5 c5 a4 | b4:1.5 c5:.5 g4:2 | a4 c5 f5:1.5 e5:.5 | e5:3 - | f5:1.5 e5:.5 d5 a4 | c5:1.5 b4:.5 a4:2 | d5 f5 a5:1.5 g5:.5 | g5:2 d5:2", 0.14, 0.1)
        .Sing(Cello, 8, "a3:2 c4:2 | b3:2 e4:2 | f4:2 c4:2 | g4:3 - | a4:2 f4:2 | e4:2 c4:2 | f4:2 a4:2 | b4:2 g4:2", 0.1, -0.25)
        .Sing(Horn, 16, BannersTune, 0.12, -0.1)
        .Sing(Flute, 16, "e5:2 g5:2 | g5:2 d5:2 | a5:2 e5:2 | f5:3 a5 | g5:2 c6:2 | a5:2 f5:2 | g5:2 d5:2 | d5:3 -", 0.09, 0.25)
        .Sing(Cello, 24, "c5:2 a4:2 | a4:1.5 g4:.5 f4:2 | e4:1.5 g4:.5 c5:2 | b4:2 g4:2 | a4 c5 f5:2 | e5:1.5 d5:.5 c5:2 | d5 c5 a4 f4 | g4:4", 0.13, 0.1)
        .Beats(Drum, frequency: 70, "x...o.x.x...o...", beatsEach: 0.25, gain: 0.22, to: 24)
        .Beats(Shaker, 0, "..o...o...o.o.o.", 0.25, 0.3, side: -0.4, from: 16, to: 24)
        .Wave.AddReverb(volume: 0.36, roomSize: 0.75).EvenLoudness().Level(Loudness);

    /// <summary>
    /// Eight bars of four beats, played from bars 0 and 16 over the same chords. Notes of two beats
    /// or more are compared with the chord at their start: in the last bar, over G with the tones
    /// 7, 11 and 2, "b4:3" passes as 11, whereas "c5:3" would throw, because 0 is no chord tone but
    /// lies a semitone above 11. The message counts bars from 0. Shorter notes are not compared,
    /// nor are melodies with each other, so after a change, listen to the second round too, where a
    /// flute plays its own line above the horn.
    /// </summary>
    const string BannersTune = "g4:1.5 c5:.5 e5:2 | d5:1.5 c5:.5 b4:2 | c5:1.5 d5:.5 e5 c5 | a4:3 - | g4:1.5 c5:.5 e5 g5 | f5:1.5 e5:.5 d5:2 | c5 d5 g4:2 | b4:3 -";

    /// <summary>Boss fights: fast strings, with a horn and a choir for the melodies.</summary>
    static Wave Giants() => new Piece(beatsPerMinute: 148, beatsPerBar: 4, """
            Dm | Dm | Bb | A | Dm | Dm/F | Bb | C | Gm | Dm/A | Bb | A
            | F | C/E | Dm | Bb | F | C | Gm7 | A
            | Dm | Bb/D | Gm/D | A/C# | Dm | Bb | Gm | A7
            | Dm | Dm/F | Bb | C | Gm | Dm/A | Bb | A
            | F | C/E | Dm | Bb | F | C | Gm7 | A7
            """, dynamics: "5667 55556666 66677777 44456677 77777788 88888876").Begin()
        .Figure(Strings, chordTones: "b.2b.2b3", beatsEach: 0.5, gain: 0.11, side: -0.25)
        .Figure(Strings, "4..4..4.", 0.5, 0.05, side: 0.4, from: 4, to: 20)
        .Figure(Strings, "4..4..4.", 0.5, 0.05, side: 0.4, from: 28)
        .Bass(Strings, gain: 0.11, "x..x..x.", beatsEach: 0.5)
        .Hold(Singers, gain: 0.045, to: 4)
        .Hold(Pad, 0.028, from: 4)
        .Sing(Horn, bar: 4, GiantsTune, gain: 0.14, side: 0.1)
        .Sing(Singers, 12, GiantsHymn, 0.27, -0.1)
        .Sing(Horn, 12, "f4:4 | g4:2 e4:2 | d4:2 f4:2 | d4:4 | a4:4 | g4:4 | g4:2 bb4:2 | a4:4", 0.08, 0.3)
        .Sing(Cello, 20, "d4:.75 d4:.25 a4 g4 f4 | f4:.75 d4:.25 bb4 a4 f4 | g4:.75 d4:.25 bb4 a4 g4 | a4:2 e4:2 | d5:.75 c5:.25 a4 f4 d5 | f5:1.5 d5:.5 bb4:2 | bb4:.75 a4:.25 g4 d5 bb4 | c#5:2 a4:2", 0.14, 0.1)
        .Sing(Horn, 24, "a3:4 | d4:4 | d4:2 g4:2 | e4:4", 0.12, -0.2)
        .Sing(Horn, 28, GiantsTune, 0.14, 0.1)
        .Sing(Singers, 28, "a4:4 | d5:4 | d5:2 f5:2 | e5:4 | d5:4 | f5:4 | f5:2 d5:2 | e5:4", 0.11, -0.2)
        .Sing(Singers, 36, GiantsHymn, 0.27, -0.1)
        .Sing(Cello, 36, "f4:2 a4 c5 | c5:3 g4 | a4:1.5 c5:.5 d5 f5 | d5:3 bb4 | a4 c5 f5:2 | e5:1.5 d5:.5 c5:2 | bb4:2 g4 bb4 | a4:2 c#5:2", 0.075, 0.3)
        .Beats(Drum, frequency: 52, "x..x..x.x..x.xxx", beatsEach: 0.25, gain: 0.27, to: 20)
        .Beats(Drum, 52, "x.....x.........", 0.25, 0.27, from: 20, to: 24)
        .Beats(Drum, 52, "x..x..x.x..x.xxx", 0.25, 0.27, from: 24)
        .Beats(Drum, 96, "....x.......x..o", 0.25, 0.2, side: 0.35, from: 4)
        .Beats(Shaker, 0, "x.o.", 0.25, 0.36, side: -0.4, from: 12, to: 20)
        .Beats(Shaker, 0, "x.o.", 0.25, 0.36, side: -0.4, from: 28)
        .Wave.AddReverb(volume: 0.3, roomSize: 0.7).EvenLoudness().Level(Loudness);

    /// <summary>
    /// Eight bars of four beats, played from bars 4 and 28, where the chords are the same, from Dm
    /// to A. In "bb4" the first letter is the note and the second lowers it: 11 - 1 + 12 * 5 = 70.
    /// The last bar holds "c#5", note 73 and pitch class 1, which belongs to A with its tones 9, 1
    /// and 4. An "f4:2" there would throw, because 5 is no tone of A but 4 is. Other voices have
    /// parts written to sound along with the second round, so the two belong together.
    /// </summary>
    const string GiantsTune = "d4:1.5 e4:.5 f4 a4 | d5:3 a4 | bb4:1.5 a4:.5 f4 d4 | e4 g4 c5:2 | bb4:1.5 c5:.5 d5 bb4 | a4:3 f4 | d5:1.5 c5:.5 bb4 f4 | a4:2 c#5:2";
    /// <summary>
    /// Eight bars of four beats, sung from bars 12 and 36, each time right after GiantsTune ends.
    /// The chords differ only in the last bar, A the first time and A7 the second, so a long note
    /// there has to suit both. "c#5" and "e5", pitch classes 1 and 4, belong to either chord. A
    /// "g#5:2" would pass over A but throw over A7, whose added tone 7 lies a semitone below 8. The
    /// second round also ends the piece, so its last bar leads back to the Dm of bar 0 when the
    /// music loops.
    /// </summary>
    const string GiantsHymn = "a4:2 c5 f5 | e5:3 c5 | d5:1.5 e5:.5 f5 a5 | f5:3 d5 | c5 f5 a5:2 | g5:1.5 f5:.5 e5:2 | d5:2 bb4 d5 | c#5:2 e5:2";

    /// <summary>Fights. Most are short, so the horn's theme already begins in the third bar.</summary>
    static Wave Battle() => new Piece(beatsPerMinute: 136, beatsPerBar: 4, """
            Em | Em | C | D | Em | Em/G | Am | B | Em | D/F# | G | C | Am | Em/G | C | B7
            | C | D | Em | Em | C | D | G | B7 | Am | Em/G | C | G/B | Am | C | B | B7
            """, dynamics: "56666667 55666677 55556677 66667777").Begin()
        .Figure(Strings, chordTones: "b0b2b1b2", beatsEach: 0.5, gain: 0.108, side: -0.25)
        .Figure(Strings, "2..2..2.", 0.5, 0.054, side: 0.4, octave: 1, from: 4)
        .Bass(Strings, gain: 0.09, "x.xx", beatsEach: 1)
        .Hold(Pad, gain: 0.029, from: 8)
        .Sing(Horn, bar: 2, "g4 e4:.5 g4:.5 c5:2 | d5:1.5 c5:.5 a4:2 | b4:3 g4 | e4 g4 b4:2 | c5:1.5 b4:.5 a4 c5 | b4:4", gain: 0.135, side: 0.1)
        .Sing(Horn, 8, "e4:2 g4 b4 | a4:3 f#4 | g4:2 b4 d5 | c5:3 b4 | a4:1.5 b4:.5 c5 e5 | b4:3 g4 | e5:1.5 d5:.5 c5 g4 | b4:4", 0.135, 0.1)
        .Sing(Horn, 16, "g4:1.5 a4:.5 c5 e5 | d5:3 a4 | b4:1.5 a4:.5 g4 e4 | g4:4 | c5 e5 g5:2 | f#5:3 d5 | g5:1.5 f#5:.5 d5 b4 | d#5:4", 0.135, 0.1)
        .Sing(Cello, 16, "e4:4 | f#4:4 | g4:2 b4:2 | e4:4 | g4:4 | a4:4 | b4:2 g4:2 | f#4:4", 0.12, -0.2)
        .Sing(Strings, 24, "e5:2 c5 a4 | b4:3 g4 | c5:1.5 d5:.5 e5 g5 | d5:3 b4 | c5 a4 c5 e5 | g5:2 e5:2 | f#5:2 d#5:2 | b4:4", 0.21, -0.1)
        .Sing(Horn, 24, "a4:4 | g4:2 e4:2 | g4:4 | b4:2 g4:2 | a4:4 | g4:2 c5:2 | b4:4 | a4:4", 0.07, 0.2)
        .Beats(Drum, frequency: 58, "x..x..x.x..x.xxx", beatsEach: 0.25, gain: 0.24)
        .Beats(Drum, 112, "..o...o...o.oo.o", 0.25, 0.16, side: 0.35)
        .Beats(Shaker, 0, "x.o.", 0.25, 0.36, side: -0.4, from: 8)
        .Wave.AddReverb(volume: 0.24, roomSize: 0.5).EvenLoudness().Level(Loudness);
}
