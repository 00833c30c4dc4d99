using static Builder.Models.Gait;

namespace Builder.Models;

/// <summary>Stances and animation clips of characters that stand idle.</summary>
public static class IdlePoses
{
    /// <summary>Stands on the right leg, with the left one beside it.</summary>
    public const string AtEase = "Pelvis.move 6 -3 0, Pelvis -1 9 5, Spine -1 -2 -6, Chest -3 -10 -3, Head 0 6 3, FootR.move 1 0 -5, FootR 0 12, FootL.move 6 0 6, FootL 0 28";

    /// <summary>The warrior's stance: on both feet, with the chest out.</summary>
    public const string Broad = "Pelvis.move 1 -4 0, Pelvis -2 5 1, Spine -3 -2 -2, Chest -5 -6 -1, Head 7 3 2, FootR.move 9 0 -1, FootR 0 20, FootL.move 9 0 3, FootL 0 24";

    /// <summary>The archer's stance: one hip out, and the other foot on its toes.</summary>
    public const string Light = "Pelvis.move 7 -2 0, Pelvis -2 13 8, Spine -2 -4 -10, Chest -4 -11 -4, Head 3 6 7, FootR.move -1 0 -4, FootR 0 8, FootL.move 5 3 10, FootL -22 24";

    /// <summary>The assassin's stance: low, one shoulder forward, both blades away from the body.</summary>
    public const string Coiled = "Pelvis.move 1 -7 0, Pelvis 4 24 2, Spine 6 -4 -2, Chest 4 -6, Head -6 -13 -3, FootR.move 6 0 -12, FootR 0 40, FootL.move 3 0 11, FootL 0 8, " +
        "ArmR -14 0 20, ForearmR 46, HandR -30, ArmL 18 0 18, ForearmL 52, HandL -26";

    /// <summary>The sorcerer's stance: straight, with the feet together and the chin up.</summary>
    public const string Tall = "Pelvis.move 1 0 0, Pelvis -1 5 2, Spine -4 -1 -3, Chest -5 -5 -1, Head 5 2 2, FootR.move -1 0 -2, FootR 0 10, FootL.move -1 0 5, FootL 0 16";

    public const string LeftFistOnHip = "ArmL -12 0 30, ForearmL 22 0 -84";

    public const string RightFistOnHip = "ArmR -12 0 30, ForearmR 22 0 -84";

    public const string BothFistsOnHips = RightFistOnHip + ", " + LeftFistOnHip;

    /// <summary>Holds something upright in the right hand, with a level forearm.</summary>
    public const string HoldsInRight = "ArmR 14 4 10, ForearmR 74";

    public const string HoldsInLeft = "ArmL 14 4 10, ForearmL 74";

    /// <summary>Holds a staff or spear upright in the right hand, away from the clothes.</summary>
    public const string StaffInRight = "LevelR 1, HandR 0 0 -3, ArmR 2 0 17, ForearmR 14 10";

    public const string BowInLeft = "LevelL 1, HandL 0 0 -3, ArmL 2 0 17, ForearmL 14 10";

    /// <summary>The default stance of two-legged monsters: bent forward, with both arms ready.</summary>
    public const string Prowling = "Pelvis.move 2 -7 0, Pelvis 8 10 2, Spine 9 -2 -2, Chest 5 -2, Head -18 -6, FootR.move 8 0 -9, FootR 0 26, FootL.move 6 0 12, FootL 0 12, " +
        "ArmR 4 0 20, ForearmR 48, HandR -16, ArmL 14 0 20, ForearmL 56, HandL 10";

    /// <summary>Lengths in seconds of a breath, and of the clip of <see cref="Rest"/>.</summary>
    const float BreathSeconds = 3, LoopSeconds = 9;

    /// <summary>Returns an NPC's idle clips, with an occasional look around but no gestures.</summary>
    public static Clip[] Of(string stance) =>
    [
        Rest(stance, look: 14),
        Clip.Keyed("idle", 4.2f, stance,
            (0.7f, "Head -3 36 4, Chest -3 12"),
            (1.6f, "Head -2 32 3, Chest -3 10"),
            (2.5f, "Pelvis.move -2 -2 0, Pelvis -1 2 -2, Spine -1 0 2, Head 6 -30 -5, Chest -2 -10"),
            (3.3f, "Pelvis.move -1 -2 0, Head 8 -18 -2, Chest -2 -6")),
    ];

    /// <summary>Returns a clip that sometimes interrupts <see cref="Rest"/> with a look to both sides.</summary>
    public static Clip Glance(string stance) => Clip.Cycle("idle", 4.2f, (phase, pose) =>
    {
        var rest = Pose.Read(stance);
        foreach (var channel in rest.Channels)
        {
            pose[channel] = rest[channel];
        }
        var side = Math.Clamp(1.8f * MathF.Sin(phase * MathF.Tau), -1, 1);
        var away = MathF.Sin(phase * MathF.PI);
        pose.Add("Head", -3 * away, 32 * side, 4 * side);
        pose.Add("Chest", -2 * away, 9 * side);
        pose.MoveFurther("Pelvis", 0, -1.5f * away);
    });

    /// <summary>Returns the clip of a figure that breathes and slowly looks around.</summary>
    /// <param name="look">Degrees by which the head turns to each side.</param>
    public static Clip Rest(string stance, float look) => Clip.Cycle("wait", LoopSeconds, (phase, pose) =>
    {
        var rest = Pose.Read(stance);
        foreach (var channel in rest.Channels)
        {
            pose[channel] = rest[channel];
        }
        var breath = Wave(phase * LoopSeconds / BreathSeconds);
        // The clamp makes the head pause at each side.
        var side = Math.Clamp(1.7f * Wave(phase), -1, 1);
        pose.MoveFurther("Pelvis", 0, 0.5f * breath, 0);
        pose.Add("Chest", -2 * breath, 0.25f * look * side);
        pose.Add("Head", 1.6f * breath, look * side);
        pose.Add("ArmR", 1.5f * breath, 0, breath);
        pose.Add("ArmL", 1.5f * breath, 0, breath);
        pose.Add("Cape1", 2 + 2 * Wave(phase * 2), 0, 1.5f * Wave(phase - 0.2f));
        pose.Add("Cape2", 2 * Wave(phase * 2 - 0.2f));
    });

    /// <summary>Returns a clip that sometimes interrupts <see cref="Rest"/> with a scratch behind the ear.</summary>
    public static Clip Fidget(string stance) => Clip.Keyed("idle", 4.0f, stance,
        (0.6f, "Head -16 40 6, Chest 4 14"),
        (1.3f, "Head -14 36 4, Chest 4 12"),
        (2.0f, "Head -4 -30 -10, Chest 6 -10, ArmL 66 -14 16, ForearmL 124, HandL 8"),
        (2.3f, "ArmL 60 -14 20, ForearmL 128, HandL -14"),
        (2.6f, "ArmL 66 -14 16, ForearmL 122, HandL 8"),
        (2.9f, "Head -6 -26 -8, ArmL 60 -14 20, ForearmL 128, HandL -14"));
}
