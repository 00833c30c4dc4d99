/*
 * Builds the movements that two-legged figures have in common, and merges them with the clips of
 * one figure or weapon. Standing, riding and swaying are computed from a phase by Breathe, Ride
 * and Sway, while one-off actions are lists of timed pose texts. OfNpcWithStaff calls OfNpc, which
 * calls With, and With puts a figure's own clips before those from Common and drops later
 * duplicates. Pose texts and pose calls address the bones of PersonSkeleton by name, so a bone
 * that is renamed there must be renamed here too. Turns are in degrees and moves in centimetres,
 * although the skeleton is in metres.
 */
using static Builder.Models.Clip;
using static Builder.Models.Gait;

namespace Builder.Models;

/// <summary>Animation clips that two-legged figures share. The animation states in content/animation play them by name.</summary>
public static class PersonClips
{
    /// <summary>
    /// Base pose of most keyed clips. Breathe swings the arms and bends the hands around these same
    /// angles, so change both together, or figures will jerk when they pass between "wait" and a
    /// keyed clip.
    /// </summary>
    public const string Relaxed = "ArmR 2 0 -8, ArmL 2 0 -8, ForearmR 14 10, ForearmL 14 10, HandR -20, HandL -10";

    /// <summary>
    /// Flat on the back: the pelvis rests at 92 - 79 = 13 cm and is tipped back by 88 degrees.
    /// "knockDown" and "dead" end in this pose and "standup" starts from it, so one shared text
    /// keeps them joined without a jump.
    /// </summary>
    public const string Lying = "FeetOffGround 1, Pelvis.move 0 -79 -20, Pelvis -88, Spine 2, Head 8 25, ArmR 20 0 50, ArmL 10 0 35, ForearmR 25, ForearmL 40, LegR 8 0 12, LegL 20 0 8, ShinR 8, ShinL 34, FootR -30, FootL -25";

    /// <summary>
    /// "spawn" uses this at both 0 and 0.2 s, which holds the figure still before it springs up.
    /// </summary>
    const string Crouched = "Pelvis.move 0 -30 -4, Pelvis 34, Spine 18, Head -24, ArmR 30, ArmL 30, ForearmR 40, ForearmL 40, FootR.move 6 0 -8, FootL.move 6 0 8";

    /// <summary>Returns the common clips together with <paramref name="own"/>.</summary>
    /// <param name="upright">Hand that holds a long object upright while standing, walking or running: "R", "L", or empty for none.</param>
    /// <param name="own">Clips of a figure or weapon. They replace common clips of the same name.</param>
    public static IEnumerable<Clip> With(IEnumerable<Clip> own, string upright = "")
    {
        // DistinctBy keeps the first clip of each name, so own clips must come before the common
        // ones to replace them. The same goes for duplicates within the own clips: in OfNpc, idle
        // poses win over combat clips, and these over gestures.
        return own.Concat(Common().Select(KeepUpright)).DistinctBy(clip => clip.Name);

        Clip KeepUpright(Clip clip)
        {
            // Only these four common clips are adjusted; in "hit" or "jump", for example, the arm
            // moves freely. Own clips do not pass through here, so an own "idle" has to hold the
            // object upright by its own pose. Renaming one of the four in Common without changing
            // this list would silently lose the upright grip.
            var isUpright = upright != "" && clip.Name is ("wait" or "idle" or "walk" or "run");
            return isUpright ? clip.And((_, pose) => CarryUpright(pose, upright)) : clip;
        }
    }

    /// <summary>Returns the clips of an NPC, who stands at ease.</summary>
    /// <param name="arms">Pose of the arms in the idle stance.</param>
    /// <param name="fighting">Combat clips; null for those of bare fists.</param>
    public static IEnumerable<Clip> OfNpc(string arms, IEnumerable<Clip>? fighting = null, string upright = "") =>
        With([.. IdlePoses.Of(IdlePoses.AtEase + ", " + arms), .. fighting ?? FightClips.Fists(), .. Gestures.All()], upright);

    /// <summary>Returns the clips of an NPC with a staff in the right hand.</summary>
    /// <param name="leftArm">Pose of the left arm in the idle stance.</param>
    public static IEnumerable<Clip> OfNpcWithStaff(string leftArm) =>
        OfNpc($"{IdlePoses.StaffInRight}, {leftArm}", FightClips.Staff(), upright: "R");

    /// <summary>
    /// Works on top of the pose that the clip has set. Set replaces the hand's angles, such as the
    /// bend of -20 in "wait", whereas Add keeps the arm's own swing and only spreads it by 9
    /// degrees: in "wait", about -8 becomes about 1.
    /// </summary>
    static void CarryUpright(Pose pose, string side)
    {
        pose.Set("Level" + side, 1);
        pose.Set("Hand" + side, 0, 0, -3);
        pose.Add("Arm" + side, 0, 0, 9);
    }

    /// <summary>
    /// The number after a name is the clip's length in seconds, and keys are timed within it. A
    /// keyed clip starts from and returns to its base pose, unless a key sits at the very start or
    /// end: "standup" has one at 0, and "dead" has one at 1.3 of 1.3 s, so the body stays down.
    /// Poses with FeetOffGround near 1 shape the legs by Leg and Shin angles, while standing ones
    /// mostly shift the feet with Foot.move.
    /// </summary>
    static IEnumerable<Clip> Common() =>
    [
        Cycle("wait", 3.2f, Breathe),
        Cycle("walk", 0.96f, Walk),
        Cycle("run", 0.62f, Run),
        Cycle("ride", 1.6f, Ride),
        Cycle("groggy", 1.8f, Sway),

        Keyed("idle", 4.2f, Relaxed,
            (0.6f, "Pelvis.move 4 -1, Pelvis 0 0 3, Spine 0 0 -3, Head 4 30 2, FootR.move 3"),
            (1.4f, "Head -2 34, Chest 0 10, Pelvis.move 4 -1, FootR.move 3"),
            (2.1f, "Head 3 -28 -3, Chest 0 -8, Pelvis.move -3 -1, Pelvis 0 0 -3, Spine 0 0 3, FootR.move 0, ArmR 2 0 -8, ForearmR 14 10, HandR -20"),
            (2.9f, "Head -6 -20, ArmR 50 -20 10, ForearmR 118, HandR 10, ArmL 4"),
            (3.4f, "Head 8 0 8, ArmR 56 -24 12, ForearmR 124, HandR -14, Pelvis.move 0 0")),

        Keyed("hit", 0.45f, Relaxed,
            (0.07f, "Pelvis.move 0 -5 -9, Pelvis -8 -12, Spine -12 -14, Chest -10 -10, Head 16 10, ArmR -25 0 24, ArmL 32 0 26, ForearmR 50, ForearmL 62"),
            (0.20f, "Pelvis.move 0 -7 -6, Pelvis 4 -6, Spine 10 -5, Head -10 4, ArmR 12 0 12, ArmL 22 0 12")),

        Keyed("knockBack", 0.8f, Relaxed,
            (0.10f, "Pelvis.move 0 -8 -14, Pelvis -12, Spine -18, Chest -12, Head 26, ArmR 60 0 30, ArmL 60 0 30, ForearmR 20, ForearmL 20, FootL.move 2 8 -6, FootR.move 4"),
            (0.26f, "Pelvis.move 0 -16 -22, Pelvis 6, Spine 16, Head -8, ArmR 10 0 44, ArmL 10 0 44, FootL.move 2 0 -42, FootL -10, FootR.move 4 0 -6, FootR 12"),
            (0.45f, "Pelvis.move 0 -13 -16, Pelvis 12, Spine 16, Head -14, FootL.move 2 0 -42, FootR.move 4 0 -6, ArmR 6 0 24, ArmL 6 0 24")),

        Keyed("knockDown", 1.0f, Relaxed,
            (0.14f, "FeetOffGround 0.3, Pelvis.move 0 -12 -16, Pelvis -26, Spine -16, Head 30, ArmR 70 0 30, ArmL 70 0 30, LegR 30, LegL 40, ShinR 30, ShinL 40"),
            (0.40f, "FeetOffGround 1, Pelvis.move 0 -74 -30, Pelvis -84, Spine 14, Head 34, ArmR 80 0 50, ArmL 80 0 50, LegR 48, LegL 60, ShinR 34, ShinL 50, FootR 0, FootL 0"),
            (0.54f, "Pelvis.move 0 -70 -28, Pelvis -90, Spine 4, Head 6"),
            (1.0f, Lying)),

        Keyed("standup", 1.1f, Relaxed,
            (0f, Lying),
            (0.36f, "FeetOffGround 0.9, Pelvis.move 0 -76 -24, Pelvis -36, Spine 24, Chest 14, Head 10 0, ArmR -30 0 26, ArmL -30 0 20, ForearmR 8, ForearmL 8, LegR 62, LegL 80, ShinR 80, ShinL 104"),
            (0.64f, "FeetOffGround 0, Pelvis.move 0 -40 -8, Pelvis 34, Spine 22, Head -16, ArmR 26, ArmL 50, ForearmL 50, FootR.move 4 0 -20, FootR -30, FootL.move 4 0 12"),
            (0.88f, "Pelvis.move 0 -6 0, Pelvis 8, Spine 8, Head -6, FootR.move 2 0 -6")),

        Keyed("dead", 1.3f, Relaxed,
            (0.16f, "Pelvis.move 0 -4 -6, Pelvis -6, Spine -14, Chest -12, Head -22, ArmR 24 0 26, ArmL 30 0 26"),
            (0.50f, "FeetOffGround 0, Pelvis.move 0 -44 -12, Pelvis -14, Spine 18, Head 30, ArmR 4 0 12, ArmL 4 0 12, FootR.move 4 0 -8, FootL.move 4 0 4, FootR -40, FootL -36"),
            (0.86f, "FeetOffGround 1, Pelvis.move 0 -77 -24, Pelvis -82, Spine 8, Head -4 10, ArmR 50 0 46, ArmL 44 0 46, LegR 44, LegL 54, ShinR 60, ShinL 76"),
            (1.3f, Lying)),

        Keyed("jump", 0.8f, Relaxed,
            (0.12f, "FeetOffGround 0, Pelvis.move 0 -20 -3, Pelvis 18, Spine 16, Head -18, ArmR -42 0 8, ArmL -42 0 8, ForearmR 10, ForearmL 10"),
            (0.26f, "FeetOffGround 1, Pelvis.move 0 30 4, Pelvis 2, Spine -6, Head 2, ArmR 110 0 18, ArmL 110 0 18, ForearmR 30, ForearmL 30, LegR 4, LegL 26, ShinR 14, ShinL 50, FootR -34, FootL -24, Cape1 -4"),
            (0.42f, "FeetOffGround 1, Pelvis.move 0 44 6, Pelvis 8, Spine 6, ArmR 60 0 44, ArmL 60 0 44, LegR 34, LegL 56, ShinR 50, ShinL 74, Cape1 30"),
            (0.58f, "FeetOffGround 0, Pelvis.move 0 -4 2, LegR 10, LegL 14, ShinR 14, ShinL 14, Cape1 60, Cape2 14"),
            (0.66f, "Pelvis.move 0 -18 0, Pelvis 16, Spine 14, Head -16, ArmR 14 0 26, ArmL 14 0 26, FootR 0, FootL 0, Cape1 22")),

        Keyed("spawn", 1.1f, Relaxed,
            (0f, Crouched),
            (0.2f, Crouched),
            (0.55f, "Pelvis.move 0 2 2, Pelvis -4, Spine -10, Chest -10, Head -14, ArmR 24 0 62, ArmL 24 0 62, ForearmR 20, ForearmL 20, FootR.move 6 0 -6, FootL.move 6 0 6, Cape1 14"),
            (0.75f, "Pelvis.move 0 0 2, Spine -8, Head -8, ArmR 20 0 50, ArmL 20 0 50")),

        // Starts and ends bent over, because the clip loops.
        Keyed("interaction", 1.3f, "Pelvis.move 0 -30 -10, Pelvis 30, Spine 18, Chest 10, Head -4, ArmR 62 -8, ArmL 58 -8, ForearmR 30, ForearmL 34, FootL.move 5 0 16, FootR.move 5 0 -16, FootR -26 10",
            (0.35f, "ArmR 76 -14, ForearmR 10, HandR -20, ArmL 48 -4, ForearmL 56, HandL 14, Head 2 8, Chest 12 -8, Pelvis.move 0 -32 -8"),
            (0.90f, "ArmR 46 -4, ForearmR 62, HandR 16, ArmL 74 -14, ForearmL 12, HandL -20, Head 0 -8, Chest 8 8, Pelvis.move 0 -28 -11")),

        Keyed("action", 2.0f, Relaxed,
            (0.30f, "ArmR 150 0 24, ForearmR 26, Pelvis.move 2 -1, Pelvis 0 0 -3, Chest 0 6, Head -6 4 5"),
            (0.55f, "ArmR 154 0 44, ForearmR 8, HandR 0 0 20"),
            (0.80f, "ArmR 152 0 14, ForearmR 30, HandR 0 0 -20, Head -6 4 -4"),
            (1.05f, "ArmR 154 0 44, ForearmR 8, HandR 0 0 20"),
            (1.30f, "ArmR 152 0 16, ForearmR 30, HandR 0 0 -16, Pelvis.move 2 -1, Head -4 4 5")),

        Keyed("weaponOut", 0.6f, Relaxed,
            (0.18f, "ArmR 158 10 10, ForearmR 118, HandR -10, Spine -4 -8, Head 0 14, Pelvis.move 0 -3 -2"),
            (0.36f, "ArmR 96 0 34, ForearmR 30, HandR -20, Spine 6 10, Head 0 -6, Pelvis.move 0 -7 2, FootL.move 4 0 10")),

        Keyed("weaponIn", 0.7f, Relaxed,
            (0.22f, "ArmR 130 0 34, ForearmR 50, Spine -2 6, Head 0 6"),
            (0.42f, "ArmR 160 10 8, ForearmR 120, HandR -10, Spine -4 -8, Head 4 16, Pelvis.move 0 -2")),
    ];

    /// <summary>
    /// Breathes twice per cycle, that is every 1.6 s, while the weight shifts from side to side
    /// once. The phase is multiplied by whole numbers only, so that the end of the loop meets its
    /// start. The growing delays let a breath travel from the spine through the chest to the head
    /// and forearms.
    /// </summary>
    static void Breathe(float phase, Pose pose)
    {
        var breath = Wave(phase * 2);
        var shift = Wave(phase);
        pose.Move("Pelvis", 1.3f * shift, -1.2f + 0.5f * breath, 0);
        pose.Set("Pelvis", 0, 2, 1.2f * shift);
        // The sideways tilt is the opposite of the pelvis's, which keeps the upper body level
        // while the hips sway.
        pose.Set("Spine", 1 - 1.2f * breath, 0, -1.2f * shift);
        pose.Set("Chest", -1.6f * Wave(phase * 2 - 0.08f), -2);
        pose.Set("Head", 1.6f * Wave(phase * 2 - 0.18f), 3 * Wave(phase - 0.2f), -0.8f * shift);
        pose.Set("ArmR", 2 + 1.5f * Wave(phase * 2 - 0.15f), 0, -8 + 1.4f * breath);
        pose.Set("ArmL", 2 + 1.5f * Wave(phase * 2 - 0.12f), 0, -8 + 1.4f * breath);
        pose.Set("ForearmR", 14 + 2 * Wave(phase * 2 - 0.22f), 10);
        pose.Set("ForearmL", 14 + 2 * Wave(phase * 2 - 0.2f), 10);
        pose.Set("HandR", -20);
        pose.Set("HandL", -10);
        pose.Move("FootR", 1, 0, -3);
        pose.Move("FootL", 1, 0, 3);
        pose.Set("FootR", 0, 12);
        pose.Set("FootL", 0, 8);
        // Each lower bone of the cape follows later than the one above and swings further (1, 1.5,
        // then 2.5 degrees), so that a wave runs down the cloth.
        pose.Set("Cape1", 1.5f + Wave(phase - 0.1f), 0, Wave(phase - 0.3f));
        pose.Set("Cape2", 1.5f * Wave(phase - 0.25f), 0, 1.4f * Wave(phase - 0.4f));
        pose.Set("Cape3", 2.5f * Wave(phase - 0.4f), 0, 2 * Wave(phase - 0.5f));
    }

    /// <summary>Sets a rider's pose, with the pelvis 22 cm above the origin.</summary>
    static void Ride(float phase, Pose pose)
    {
        var bob = Wave(phase * 2);
        pose.Set("FeetOffGround", 1);
        // The skeleton has the pelvis at 0.92 m, so 92 - 70 gives the 22 cm; the bob is added to
        // that.
        pose.Move("Pelvis", 0, -70 + 0.8f * bob, 0);
        pose.Set("Pelvis", -4);
        pose.Set("Spine", 7 + 1.5f * Wave(phase * 2 - 0.15f));
        // Nods against the spine's swing, with a further delay, so that the head stays steadier
        // than the body.
        pose.Set("Head", -2 - 2 * Wave(phase * 2 - 0.3f));
        foreach (var side in (string[])["R", "L"])
        {
            // Both legs get the same numbers, yet they must spread to opposite sides of the horse:
            // sideways angles count outwards on either side.
            pose.Set("Leg" + side, 62, 18, 34);
            pose.Set("Shin" + side, 74 + 2 * bob);
            pose.Set("Foot" + side, 14);
            pose.Set("Arm" + side, 30 + 2 * bob, -4, -6);
            // Opens as the upper arm rises, which partly evens out the movement of the hands.
            pose.Set("Forearm" + side, 52 - 3 * bob, 14);
        }
        // The cape lies on the back of the horse.
        pose.Set("Cape1", 21 + 3 * bob);
        pose.Set("Cape2", 8 + 3 * Wave(phase * 2 - 0.2f));
    }

    static void Sway(float phase, Pose pose)
    {
        var round = Wave(phase);
        // A quarter of a cycle behind the other wave, so that the pelvis circles, 4 cm to the
        // sides and 3 cm to the front and back, instead of rocking along a line.
        var across = Wave(phase - 0.25f);
        pose.Move("Pelvis", 4 * across, -9, 3 * round);
        pose.Set("Pelvis", 8 + 3 * round, 0, -4 * across);
        pose.Set("Spine", 12 + 5 * Wave(phase - 0.1f), 0, -5 * Wave(phase - 0.35f));
        // Both delays are 0.2 longer than the pelvis's (0 and 0.25), as the spine's are 0.1
        // longer. The head thus trails the same circle, and its larger swing makes it loll.
        pose.Set("Head", 14 + 12 * Wave(phase - 0.2f), 8 * across, -13 * Wave(phase - 0.45f));
        pose.Set("ArmR", 14 + 6 * Wave(phase - 0.2f), 0, -2);
        pose.Set("ArmL", 14 + 6 * Wave(phase - 0.3f), 0, -2);
        pose.Set("ForearmR", 8);
        pose.Set("ForearmL", 8);
        pose.Move("FootR", 6, 0, -6);
        pose.Move("FootL", 6, 0, 6);
        pose.Set("FootR", 0, 16);
        pose.Set("FootL", 0, 16);
    }
}
