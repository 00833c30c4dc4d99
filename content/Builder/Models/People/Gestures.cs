/*
 * Builds one list of gesture clips in three ways. Most are key poses, given to Keyed as times in
 * seconds with the channels that change from a stance. The clips sad and laugh pass their keyed
 * result through And, which adds a tremor computed from the phase, and dance has no keys because
 * Dance computes its pose for each phase. Hop supplies the keys of a jump for happy. Left and
 * right limbs take the same signs, so equal numbers give a mirrored pose.
 */
using static Builder.Models.Clip;
using static Builder.Models.Gait;

namespace Builder.Models;

/// <summary>Animation clips of gestures, for players and NPCs.</summary>
public static class Gestures
{
    /// <summary>
    /// The stance of each keyed clip here except stand, which brings its own.
    /// </summary>
    const string Relaxed = PersonClips.Relaxed;
    /// <summary>
    /// Names only arm channels, so it can be appended to a key that poses the body. The clips win
    /// and provoke repeat its left half by hand, since their right arm is busy.
    /// </summary>
    const string Akimbo = "ArmR -12 0 30, ArmL -12 0 30, ForearmR 22 0 -84, ForearmL 22 0 -84";

    /// <summary>
    /// Long holds name the same channels at both ends: lost kneels with Pelvis.move 0 -48 -4 at
    /// 0.95 s and again at 2.25 s, while the keys between move only head and spine. Change both
    /// ends together. The tremor in sad and laugh is a fast wave times a half sine, which is 0 at
    /// the start and end of the clip, so it fades in and out. Nine waves in 2.8 s make slow sobs,
    /// ten in 2.2 s quicker laughter.
    /// </summary>
    public static IEnumerable<Clip> All() =>
    [
        Keyed("bow", 2.0f, Relaxed,
            (0.35f, "Spine -4, ArmR 34 -52 0, ForearmR 96, ArmL -12 0 4"),
            (0.85f, "Pelvis.move 0 -4 -12, Pelvis 32, Spine 16, Chest 8, Head 12, ArmR 40 -56 0, ForearmR 100, ArmL -22 0 24, FootR.move 0 0 -14"),
            (1.35f, "Pelvis.move 0 -4 -12, Pelvis 33, Spine 16, Chest 8, Head 14, ArmR 40 -56 0, ForearmR 100, ArmL -22 0 24, FootR.move 0 0 -14")),

        Keyed("win", 2.0f, Relaxed,
            (0.25f, "Pelvis.move 0 -16 -2, Pelvis 12, Spine 14, ArmR 20, ForearmR 120, ArmL 14, ForearmL 90, FootR.move 6, FootL.move 6"),
            (0.50f, "Pelvis.move 0 0 3, Pelvis -4, Spine -5 0 -6, Chest -3, Head -20, ArmR 158 0 12, ForearmR 8, ArmL -12 0 30, ForearmL 22 0 -84, Cape1 20"),
            (0.80f, "Pelvis.move 0 -6 2, ArmR 130 0 20, ForearmR 80"),
            (1.00f, "Pelvis.move 0 0 3, ArmR 158 0 12, ForearmR 6"),
            (1.55f, "Pelvis -4, Spine -5 0 -6, Chest -3, Head -18, ArmR 158 0 14, ForearmR 10, ArmL -12 0 30, ForearmL 22 0 -84, FootR.move 6, FootL.move 6")),

        Keyed("lost", 3.0f, Relaxed,
            (0.35f, "Spine -8, Head -22, ArmR 14 20 20, ArmL 14 20 20, ForearmR 50, ForearmL 50"),
            (0.95f, "Pelvis.move 0 -48 -4, Pelvis 26, Spine 24, Chest 14, Head 30, ArmR 52, ArmL 52, ForearmR 8, ForearmL 8, FootR.move 3 0 -34, FootR -56, FootL.move 3 0 -34, FootL -56"),
            (1.45f, "Head 34 14, Spine 28"),
            (1.85f, "Head 34 -14"),
            (2.25f, "Pelvis.move 0 -48 -4, Pelvis 26, Spine 24, Chest 14, Head 28, ArmR 52, ArmL 52, ForearmR 8, ForearmL 8, FootR.move 3 0 -34, FootR -56, FootL.move 3 0 -34, FootL -56")),

        Keyed("happy", 1.7f, Relaxed, [.. Hop(0.18f, 8), .. Hop(0.72f, -8), (1.26f, "FeetOffGround 0, Pelvis.move 0 -14, Spine 6, ArmR 60 0 20, ArmL 60 0 20, ForearmR 80, ForearmL 80")]),

        Keyed("angry", 1.9f, Relaxed,
            (0.30f, "Pelvis.move -4 -4, Spine 8, Head -4, ArmR -16 0 22, ArmL -16 0 22, ForearmR 50, ForearmL 50, FootR.move 4 24 12"),
            (0.45f, "Pelvis.move 0 -12 4, Spine 20, Head -16, ArmR -24 0 18, ArmL -24 0 18, ForearmR 6, ForearmL 6, FootR.move 8 0 10"),
            (0.70f, "Pelvis.move -4 -4, Spine 8, ForearmR 56, ForearmL 56, FootR.move 4 26 12"),
            (0.85f, "Pelvis.move 0 -13 4, Spine 22, Head -18 12, ArmR -24 0 18, ForearmR 6, ForearmL 6, FootR.move 8 0 10"),
            (1.10f, "Head -18 -12, ArmR 70 0 10, ForearmR 96"),
            (1.25f, "Head -18 10, ArmR 84 0 10, ForearmR 66"),
            (1.42f, "Pelvis.move 0 -10 4, Spine 18, ArmR 70 0 10, ForearmR 98, ArmL -22 0 18, FootR.move 8 0 10")),

        Keyed("sad", 2.8f, Relaxed,
            (0.50f, "Pelvis.move 0 -5, Spine 14, Chest 12, Head 28, ArmR 50 -24 0, ArmL 50 -24 0, ForearmR 128, ForearmL 128"),
            (2.20f, "Pelvis.move 0 -6, Spine 16, Chest 12, Head 30, ArmR 52 -24 0, ArmL 52 -24 0, ForearmR 128, ForearmL 128"))
            .And((phase, pose) => pose.Add("Chest", 3.5f * Wave(phase * 9) * MathF.Sin(phase * MathF.PI))),

        Cycle("dance", 2.0f, Dance),

        Keyed("provoke", 2.0f, Relaxed,
            (0.35f, "Pelvis.move 0 -6 4, Pelvis 0 -20, Spine -6, Head -10 20 8, ArmR 66 16 0, ForearmR 20, ArmL -12 0 30, ForearmL 22 0 -84, FootR.move 3 0 18"),
            (0.60f, "ForearmR 86, HandR 40"),
            (0.82f, "ForearmR 24, HandR -10"),
            (1.06f, "ForearmR 88, HandR 40, Head -16 20 8"),
            (1.50f, "Pelvis.move 0 -6 4, Pelvis 0 -20, Spine -8, Head -12 20 8, ArmR 60 16 0, ForearmR 60, ArmL -12 0 30, ForearmL 22 0 -84, FootR.move 3 0 18")),

        Keyed("onward", 1.8f, Relaxed,
            (0.35f, "Pelvis.move 0 -4 -6, Pelvis 0 26, Chest -6 14, Head -4 20, ArmR 150 10 24, ForearmR 70, ArmL 30, ForearmL 60"),
            (0.62f, "Pelvis.move 0 -14 14, Pelvis 8 -24, Spine 6 -8, Chest 0 -8, Head -14 38, ArmR 104 36 0, ForearmR 2, HandR -30, ArmL -30 0 16, FootR.move 3 0 38, Cape1 30"),
            (1.35f, "Pelvis.move 0 -14 13, Pelvis 8 -24, Spine 6 -8, Chest 0 -8, Head -14 38, ArmR 102 36 0, ForearmR 4, HandR -30, ArmL -28 0 16, FootR.move 3 0 38")),

        Keyed("nod", 1.4f, Relaxed, (0.2f, "Head -8, " + Akimbo), (0.42f, "Head 26, Spine 5"), (0.64f, "Head -6, Spine 0"), (0.86f, "Head 24, Spine 5"), (1.05f, "Head 0, " + Akimbo)),

        Keyed("deny", 1.6f, Relaxed,
            (0.25f, "Spine -5, Head 2 30, ArmR 36 -30 0, ForearmR 104, HandR 30"),
            (0.50f, "Head 2 -30, ArmR 36 24 0"),
            (0.75f, "Head 2 28, ArmR 36 -30 0"),
            (1.00f, "Head 2 -26, ArmR 36 24 0"),
            (1.22f, "Spine -5, Head 0 8, ArmR 30 0 0, ForearmR 96, HandR 30")),

        Keyed("laugh", 2.2f, Relaxed,
            (0.35f, "Pelvis.move 0 -2 4, Spine -14, Chest -8, Head -22, " + Akimbo),
            (1.05f, "Spine -15, Chest -8, Head -24, " + Akimbo),
            (1.45f, "Pelvis.move 0 -8 -6, Pelvis 14, Spine 16, Chest 4, Head -6, ArmR 26 -50 0, ArmL 20 -50 0, ForearmR 76, ForearmL 80"),
            (1.80f, "Pelvis.move 0 -8 -6, Pelvis 12, Spine 14, ArmR 26 -50 0, ArmL 20 -50 0, ForearmR 76, ForearmL 80"))
            .And((phase, pose) => pose.Add("Chest", 4 * Wave(phase * 10) * MathF.Sin(phase * MathF.PI))),

        Keyed("stand", 3.0f, "Pelvis.move 0 -1 1, Spine -4, Chest -5, Head -3, FootR.move 7, FootL.move 7, FootR 0 14, FootL 0 14, " + Akimbo, (1.5f, "Spine -5, Chest -8, Head -2 6, Cape1 5")),
    ];

    /// <summary>
    /// Returns a crouch and the top of the jump 0.27 s later, but no landing. The next key must set
    /// FeetOffGround back to 0: in happy, the second hop's crouch at 0.72 s lands the first, and
    /// the key at 1.26 s lands the second. The tilt leans the spine to one side, so 8 and -8
    /// alternate.
    /// </summary>
    static (float, string)[] Hop(float start, int tilt) =>
    [
        (start, "FeetOffGround 0, Pelvis.move 0 -16, Spine 10, Head 0, ArmR 30 0 16, ArmL 30 0 16, ForearmR 100, ForearmL 100"),
        (start + 0.27f, $"FeetOffGround 1, Pelvis.move 0 24, Spine -10 0 {tilt}, Head -16, ArmR 156 0 34, ArmL 156 0 34, ForearmR 8, ForearmL 8, LegR 6, LegL 6, ShinR 60, ShinL 70, Cape1 24"),
    ];

    /// <summary>
    /// Each wave runs a whole number of times per cycle, so the pose at phase 1 equals that at
    /// phase 0 and the clip loops without a jump.
    /// </summary>
    static void Dance(float phase, Pose pose)
    {
        // Two sways per cycle, or one a second in a clip of 2 s.
        var side = Wave(phase * 2);
        // Peaks at both ends of each sway, where side is 1 or -1, and is lowest midway.
        var beat = Wave(phase * 4);
        // The height runs from -13 to -5 centimetres, below rest throughout, which keeps the knees
        // bent.
        pose.Move("Pelvis", 9 * side, -9 + 4 * beat, 0);
        pose.Set("Pelvis", 3, 20 * Wave(phase), 9 * side);
        // Takes back half of the pelvis twist and most of its sideways lean, so that the hips move
        // more than the shoulders.
        pose.Set("Spine", 2, -10 * Wave(phase), -8 * side);
        pose.Set("Chest", -3, 12 * side, -6 * side);
        // The nod trails the beat by 0.2 of its period, which is 0.1 s here, so the head seems to
        // follow the body.
        pose.Set("Head", 5 * Wave(phase * 4 - 0.2f), -8 * side, 8 * Wave(phase * 2 - 0.15f));
        // The left side gets the opposite sign, so the limbs take turns.
        foreach (var (name, own) in (ReadOnlySpan<(string, float)>)[("R", side), ("L", -side)])
        {
            // Swings between 22 and 146 degrees.
            pose.Set("Arm" + name, 84 + 62 * own, 0, 28);
            // Bends against the arm: 26 degrees when the arm is highest, 106 when it is lowest.
            pose.Set("Forearm" + name, 66 - 40 * own);
            // The foot rises only while its own arm is low. Max holds it at 0 for the other half,
            // where it would otherwise sink below the ground.
            pose.Move("Foot" + name, 7, 13 * MathF.Max(0, -own), 8 * MathF.Max(0, -own));
            // The toes point down as the foot lifts; the turn of 14 stays.
            pose.Set("Foot" + name, -22 * MathF.Max(0, -own), 14);
        }
        // Follows the hips 0.2 s late, like loose cloth.
        pose.Set("Cape1", 10, 0, 10 * Wave(phase * 2 - 0.2f));
    }
}
