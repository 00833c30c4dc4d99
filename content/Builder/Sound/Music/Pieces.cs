using static Builder.Sound.Instruments;

namespace Builder.Sound.Music;

/// <summary>The music of the game.</summary>
static class Pieces
{
    const double Loudness = -18;

    public static readonly (string Name, Func<Wave> Make)[] All =
    [
        ("login", Login), ("lobby", Lobby), ("village", Village), ("field", Field), ("battle", Battle),
    ];

    /// <summary>Evening over the valley: a harp, a flute, and a horn that answers from afar.</summary>
    static Wave Login() => new Piece(66, 4, """
            F | C/E | Dm7 | Bbmaj7 | F/A | Gm7 | Bb | Csus4 C
            | Dm | Am7 | Bbmaj7 | F/A | Gm7 | F/A | Bbmaj7 | Csus4 C
            """).Begin()
        .Hold(Pad, 0.046)
        .Bass(Pad, 0.05)
        .Figure(Harp, "b0213243", 0.5, 0.45, side: -0.3)
        .Figure(Harp, "....7...", 0.5, 0.21, side: 0.5)
        .Sing(Flute, 0, "c5:2 f5 g5 | g5:1.5 f5:.5 e5:2 | f5:1.5 e5:.5 d5 c5 | d5:3 c5 | c5:1.5 d5:.5 f5:2 | g5:1.5 a5:.5 g5 f5 | d5 f5 bb5:1.5 a5:.5 | g5:3 -", 0.13, 0.15)
        .Sing(Horn, 8, "a4:2 f4 e4 | e4:1.5 d4:.5 c4:2 | d4 f4 a4:1.5 g4:.5 | f4:2 c4:2", 0.1, -0.35)
        .Sing(Bell, 8, "a5:4 | g5:4 | f5:4 | c5:4", 0.035, 0.4)
        .Sing(Flute, 12, "d5:1.5 f5:.5 g5 bb5 | a5:1.5 g5:.5 f5:2 | g5 f5 d5 f5 | f5:2 e5:2", 0.13, 0.15)
        .Wave.In(0.42, 0.8).Even(Loudness);

    /// <summary>Those who wait by the fire, before they set out.</summary>
    static Wave Lobby() => new Piece(64, 4, """
            Dm | C | Bbmaj7 | F | Gm7 | Dm/F | Bb | Asus4 A7
            | Dm | F/C | Bbmaj7 | C | Gm7 | Dm/F | Bb C | Dm
            """).Begin()
        .Hold(Pad, 0.042)
        .Bass(Pad, 0.05)
        .Figure(Lute, "b.1.2.1.3.2.1.2.", 0.25, 0.45, side: 0.25)
        .Figure(Harp, "4.......5.......", 0.25, 0.24, side: -0.45)
        .Sing(Flute, 0, "a4:2 d5 e5 | e5:1.5 d5:.5 c5:2 | d5:1.5 c5:.5 bb4 a4 | a4:3 - | bb4:1.5 c5:.5 d5 g4 | a4:1.5 d5:.5 f5:2 | f5 e5 d5 f5 | e5:3 -", 0.13, -0.15)
        .Sing(Horn, 8, "f4:2 e4 d4 | c4:1.5 d4:.5 f4:2 | d4 f4 a4:2 | g4:1.5 f4:.5 e4:2", 0.1, 0.3)
        .Sing(Flute, 12, "d5:1.5 e5:.5 f5 g5 | f5:1.5 e5:.5 d5:2 | d5 f5 e5 c5 | d5:3 -", 0.13, -0.15)
        .Beats(Drum, 78, "x.......o.......", 0.5, 0.16, from: 8)
        .Wave.In(0.38, 0.7).Even(Loudness);

    /// <summary>Starhollow: a dance in three, played in front of the inn.</summary>
    static Wave Village() => new Piece(100, 3, """
            G | D/F# | Em | C | G/B | Am7 | C | D | G | D/F# | Em | C | G/D | D7 | G | G
            | Em | Bm | C | G | Am7 | Em/G | C | D | Em | Bm | C | G/B | Am7 | D7 | G | D7
            """).Begin()
        .Hold(Pad, 0.021)
        .Figure(Lute, "b.2.3.", 0.5, 0.45, side: 0.3)
        .Figure(Harp, "..1.2143", 0.5, 0.2, side: -0.4, octave: 1, from: 16)
        .Sing(Flute, 0, "b4 d5 g5 | f#5:1.5 e5:.5 d5 | e5:1.5 f#5:.5 g5 | e5:2 c5 | d5 b4 g4 | a4:1.5 b4:.5 c5 | e5 d5 c5 | d5:2.5 -:.5", 0.13, -0.1)
        .Sing(Flute, 8, "b4 d5 g5 | a5:1.5 g5:.5 f#5 | g5:1.5 f#5:.5 e5 | c5 e5 g5 | d5:1.5 g5:.5 b5 | a5 f#5 d5 | g5:3 | -:3", 0.13, -0.1)
        .Sing(Lute, 16, "e5:2 g5 | f#5:2 d5 | e5 g5:1.5 e5:.5 | d5:3 | c5:1.5 d5:.5 e5 | g5 e5 b4 | c5 e5 g5 | f#5:3", 0.5, 0.1)
        .Sing(Flute, 24, "e5 g5 b5 | a5:1.5 f#5:.5 d5 | g5 e5 c5 | d5:2 b4 | c5 e5 a5 | f#5:1.5 e5:.5 d5 | g5:3 | -:3", 0.13, -0.1)
        .Beats(Drum, 92, "x..o.o", 0.5, 0.20, 0.1, from: 8)
        .Beats(Shaker, 0, ".xoxox", 0.5, 0.08, -0.4, from: 8)
        .Wave.In(0.26, 0.45).Even(Loudness);

    /// <summary>The open road.</summary>
    static Wave Field() => new Piece(104, 4, """
            D | A/C# | Bm | G | D/F# | G | Em7 | Asus4 A | D | A/C# | Bm | G
            | Em7 | D/F# | G A | D | Bm | F#m | G | D | Em7 | Bm | C | Asus4 A
            """).Begin()
        .Hold(Pad, 0.034)
        .Bass(Strings, 0.09, "x.xx", 1)
        .Figure(Lute, "0213", 0.5, 0.36, side: 0.35)
        .Figure(Harp, "4567", 0.5, 0.17, side: -0.4, from: 8, to: 16)
        .Sing(Horn, 0, "d4:1.5 e4:.5 f#4 a4 | a4:2 e4:2 | f#4:1.5 e4:.5 d4 b3 | d4:3 - | a3 d4 f#4:1.5 e4:.5 | g4:1.5 f#4:.5 d4:2 | e4 g4 b4:1.5 a4:.5 | a4:3 -", 0.12, -0.15)
        .Sing(Flute, 8, "d5:1.5 e5:.5 f#5 a5 | c#6:1.5 b5:.5 a5:2 | b5 a5 f#5 d5 | g5:3 f#5 | e5:1.5 f#5:.5 g5 b5 | a5:1.5 g5:.5 f#5:2 | g5 b5 a5 e5 | d5:3 -", 0.13, 0.1)
        .Sing(Horn, 16, "f#4:3 b3 | a3:2 c#4:2 | d4 b3 g3 b3 | a3:4 | g3:1.5 b3:.5 e4:2 | d4:1.5 c#4:.5 b3:2 | c4 e4 g4:2 | a4:2 e4:2", 0.12, -0.15)
        .Beats(Drum, 74, "x..o..x.x..o.ox.", 0.25, 0.17)
        .Beats(Shaker, 0, "o.x.", 0.25, 0.07, 0.4, from: 4)
        .Wave.In(0.30, 0.6).Even(Loudness);

    /// <summary>Steel and stone.</summary>
    static Wave Battle() => new Piece(136, 4, """
            Em | Em | C | D | Em | Em/G | Am | B | Em | D/F# | G | C | Am | Em/G | C | B7
            | C | D | Em | Em | C | D | G | B7 | Am | Em/G | C | G/B | Am | C | B | B7
            """).Begin()
        .Figure(Strings, "b0b2b1b2", 0.5, 0.108, side: -0.25)
        .Figure(Strings, "2..2..2.", 0.5, 0.054, side: 0.4, octave: 1, from: 4)
        .Bass(Strings, 0.09, "x.xx", 1)
        .Hold(Pad, 0.029, from: 8)
        .Sing(Horn, 8, "e4:2 g4 b4 | a4:3 f#4 | g4:2 b4 d5 | c5:3 b4 | a4:1.5 b4:.5 c5 e5 | b4:3 g4 | e5:1.5 d5:.5 c5 g4 | b4:4", 0.17, 0.1)
        .Sing(Horn, 16, "g4:1.5 a4:.5 c5 e5 | d5:3 a4 | b4:1.5 a4:.5 g4 e4 | g4:4 | c5 e5 g5:2 | f#5:3 d5 | g5:1.5 f#5:.5 d5 b4 | d#5:4", 0.17, 0.1)
        .Sing(Strings, 24, "e5:2 c5 a4 | b4:3 g4 | c5:1.5 d5:.5 e5 g5 | d5:3 b4 | c5 a4 c5 e5 | g5:2 e5:2 | f#5:2 d#5:2 | b4:4", 0.16, -0.1)
        .Beats(Drum, 58, "x..x..x.x..x.xxx", 0.25, 0.24)
        .Beats(Drum, 112, "..o...o...o.oo.o", 0.25, 0.16, 0.35)
        .Beats(Shaker, 0, "x.o.", 0.25, 0.07, -0.4, from: 8)
        .Wave.In(0.24, 0.5).Even(Loudness);
}
