/*
 * Builds the movements of a four-legged body, either from key poses written as text or from
 * functions that compute the pose for a phase of a repeating cycle. All returns the whole set, and
 * Race a single gallop. Clips with key poses go through the local function Move, which lets Resize
 * fit their distances to the body. Walk and Gallop multiply by the size themselves, while Breathe
 * and Sway use fixed distances. A higher pace shortens the cycles in All, but not the clips with
 * key poses.
 */
using static Builder.Models.Clip;
using static Builder.Models.Gait;

namespace Builder.Models;

/// <summary>Animation clips of four-legged bodies. Most distances are proportional to the height of the legs.</summary>
public static class BeastClips
{
    /// <summary>
    /// Ends knockDown and dead and begins standup, so a fallen body does not jump when it starts to
    /// rise. In this class, Leg and Shin angles occur only in key poses that raise FeetOffGround
    /// above 0, while poses that move a foot omit it or set it to 0. New poses should keep to this
    /// pattern.
    /// </summary>
    const string Lying = "FeetOffGround 1, Body.move 0 -60 0, Body 0 0 86, Neck 10, Head 14, LegFR 20 0 6, LegFL 34 0 -14, LegBR -16 0 6, LegBL -28 0 -14, ShinFR 24, ShinFL 40, ShinBR -30, ShinBL -44, Tail1 10";

    /// <param name="height">Height of the legs in metres. The key poses are written for 0.75 m.</param>
    /// <param name="pace">Speed of repeated movements; above 1 for small, quick animals.</param>
    public static IEnumerable<Clip> All(float height, float pace = 1)
    {
        // At a height of 0.6 m this is 0.8, so a Body.move of -60 becomes -48. Angles stay as
        // written, because a turn does not depend on the size of the body.
        var size = height / 0.75f;
        // Held in a variable because the list uses it twice, as attack2 and as skill3_1. A change
        // to these keys alters both.
        var claw = Move("attack2", 0.75f,
            (0.20f, "Body.move 0 6 -10, Body -16, Neck -8, Head 4, FootFR.move 2 34 16, FootFR -30, Tail1 14"),
            (0.32f, "Body.move 0 -8 16, Body 10, Neck 10, Head -6, FootFR.move -6 4 50, FootFR 20"),
            (0.46f, "Body.move 0 -8 14, Body 8, Neck 6, FootFR.move -8 0 40"));
        // Serves as attack4, skill2_1 and, retimed, savageBite. The call for savageBite refers to
        // the pose at 0.60 s by its time and moves it to 0.4 s, so poseAt must change if that key
        // does.
        var pounce = Move("attack4", 1.0f,
            (0.26f, "Body.move 0 -22 -16, Body -4, Neck -6, Head 6, Tail1 -14"),
            (0.44f, "FeetOffGround 1, Body.move 0 34 18, Body -26, Neck 4, Head 10, LegFR 60, LegFL 50, ShinFR 50, ShinFL 40, LegBR -34, LegBL -40, ShinBR 10, ShinBL 10, Tail1 20"),
            (0.60f, "FeetOffGround 0, Body.move 0 -14 26, Body 16, Neck 22, Head -14, FootFR.move 0 0 20, FootFL.move 0 0 24, Tail1 30"),
            (0.74f, "Body.move 0 -12 22, Body 10, Neck 14, Head -8, FootFR.move 0 0 20, FootFL.move 0 0 24"));
        // Also becomes warCry, shortened from 1.4 s to 0.9 s. Its poseAt refers to the key at 0.60
        // s, with the neck at -34, which then comes at 0.45 s.
        var roar = Move("skill1_1", 1.4f,
            (0.30f, "Body.move 0 -12 -8, Body 6, Neck 26, Head 18, Tail1 -10"),
            (0.60f, "Body.move 0 2 4, Body -7, Neck -34, Head -26, Tail1 24"),
            (1.05f, "Body.move 0 2 3, Body -7, Neck -32, Head -30 0 3, Tail1 22"));
        return
        [
            Cycle("wait", 2.8f / pace, Breathe),
            Cycle("walk", 0.95f / pace, (phase, pose) => Walk(phase, pose, size)),
            Cycle("run", 0.52f / pace, (phase, pose) => Gallop(phase, pose, size, stand: 0.30f)),
            Move("idle", 3.2f,
                (0.5f, "Neck 30, Head 12, Body 3, Tail1 0 20"),
                (1.2f, "Neck 34 10, Head 18 8, Body 4, Tail1 0 -24"),
                (1.9f, "Neck -10 -24, Head -6 -22 8, Body 0, Tail1 0 24"),
                (2.5f, "Neck -8 24, Head -4 20 -6, Tail1 0 -14")),
            Move("attack1", 0.7f,
                (0.18f, "Body.move 0 -8 -16, Body -5, Neck -22, Head 14, Tail1 -8"),
                (0.30f, "Body.move 0 -6 22, Body 8, Neck 24, Head -20, Tail1 22"),
                (0.40f, "Body.move 0 -6 18, Body 8, Neck 20, Head 6 12 14")),
            claw,
            Move("attack3", 0.8f,
                (0.24f, "Body.move 0 -10 -18, Body 8, Neck 34, Head 22"),
                (0.38f, "Body.move 0 -2 26, Body -6, Neck -14, Head -16, FootFL.move 0 0 20, Tail1 20"),
                (0.52f, "Body.move 0 -2 20, Body -6, Neck -16, Head -12, FootFL.move 0 0 20")),
            pounce,
            roar,
            pounce.Named("skill2_1"),
            claw.Named("skill3_1"),
            pounce.Retimed("savageBite", newLength: 1.0f, poseAt: 0.6f, movesTo: 0.4f),
            roar.Retimed("warCry", newLength: 0.9f, poseAt: 0.6f, movesTo: 0.45f),
            Move("hit", 0.45f,
                (0.08f, "Body.move 5 -5 -10, Body -5 -8 5, Neck -18 -16, Head -12 -14, Tail1 20"),
                (0.22f, "Body.move 2 -5 -5, Body 2 -3, Neck 10, Head 6")),
            Move("knockBack", 0.8f,
                (0.12f, "Body.move 0 2 -22, Body -12, Neck -20, Head 10, FootFR.move 0 12 -10, FootFL.move 0 6 -6"),
                (0.34f, "Body.move 0 -18 -16, Body 6, Neck 20, Head -10, FootFR.move 0 0 -12, FootFL.move 0 0 -6")),
            Move("knockDown", 0.9f,
                (0.16f, "FeetOffGround 0.4, Body.move 4 6 -8, Body -6 0 24, Neck -10"),
                (0.45f, "FeetOffGround 1, Body.move 0 -64 0, Body 0 0 90, Neck -16, LegFR 40, LegFL 50, LegBR 10, LegBL 0"),
                (0.9f, Lying)),
            Move("standup", 1.0f,
                (0f, Lying),
                (0.40f, "FeetOffGround 0.9, Body.move 0 -46 0, Body 4 0 34, Neck -20, LegFR 10, LegFL 20, LegBR 0, LegBL 0"),
                (0.70f, "FeetOffGround 0, Body.move 0 -16 -4, Body -6 0 0, Neck -6")),
            Move("dead", 1.2f,
                (0.20f, "Body.move 0 4 -8, Body -8, Neck -24, Head -20"),
                (0.50f, "FeetOffGround 0.3, Body.move 0 -28 0, Body 4 0 22, Neck 16, Head 10, LegFR 10, LegFL 30, LegBR 10, LegBL 20"),
                (0.78f, "FeetOffGround 1, Body.move 0 -62 0, Body 0 0 90, Neck -4, Head -4, LegFR 36, LegFL 46, LegBR 6, LegBL -6"),
                (1.2f, Lying)),
            Cycle("groggy", 1.8f / pace, Sway),
            Move("jump", 0.8f,
                (0.12f, "Body.move 0 -18 -6, Body 5, Neck 8"),
                (0.30f, "FeetOffGround 1, Body.move 0 36 4, Body -18, Neck -4, LegFR 55, LegFL 50, ShinFR 70, ShinFL 60, LegBR -30, LegBL -36, Tail1 10"),
                (0.46f, "FeetOffGround 1, Body.move 0 38 6, Body 6, LegFR 30, LegFL 36, ShinFR 20, ShinFL 20, LegBR 30, LegBL 24, ShinBR -40, ShinBL -40, Tail1 30"),
                (0.60f, "FeetOffGround 0, Body.move 0 -14 4, Body 6, Neck 8, Tail1 16")),
            Move("spawn", 1.0f,
                (0f, "Body.move 0 -34 0, Neck 40, Head 24, Tail1 -20"),
                (0.45f, "Body.move 0 4 0, Body -5, Neck -22, Head -10, Tail1 24")),
            Move("interaction", 1.4f, (0.4f, "Body 6, Body.move 0 -6 4, Neck 40, Head 12"), (0.9f, "Body 6, Body.move 0 -6 4, Neck 38, Head 22")),
            Move("action", 1.4f,
                (0.3f, "Body.move 0 10 -8, Body -20, Neck -6, Head 16, FootFR.move 0 26 20, FootFL.move 0 20 10"),
                (0.6f, "Body.move 0 12 -8, Body -24, Neck -8, Head 14, FootFR.move 0 34 28, FootFL.move 0 30 18"),
                (0.9f, "Body.move 0 -6 2, Body 4, FootFR.move 0 0 0, FootFL.move 0 0 0")),
        ];

        // Resize has to run after the keys have filled the pose, because it scales the values it
        // finds there. Clips made with Cycle bypass this function, so they must apply the size on
        // their own.
        Clip Move(string name, float length, params (float, string)[] keys) => Keyed(name, length, "", keys).And((_, pose) => Resize(pose, size));
    }

    /// <summary>Returns the running clip of a mount, whose steps fit a speed of 10 metres per second.</summary>
    public static Clip Race(float height) => Cycle("run", 0.5f, (phase, pose) => Gallop(phase, pose, height / 0.75f, stand: height / 5));

    static void Resize(Pose pose, float size)
    {
        // Copies the names first, so that the loop does not enumerate the pose's channels while it
        // writes to them.
        foreach (var channel in pose.Channels.Where(channel => channel.EndsWith(".move", StringComparison.Ordinal)).ToArray())
        {
            // Multiplies in place, so a second call on the same pose would scale it twice: 0.8
            // would act as 0.64.
            pose[channel] *= size;
        }
    }

    /// <summary>
    /// Needs no size, since its shifts are small. Here and in the other cycles, phase is multiplied
    /// only by whole numbers, so a wave that repeats after 1 ends where it began and the clip loops
    /// without a jerk.
    /// </summary>
    static void Breathe(float phase, Pose pose)
    {
        pose.Move("Body", 0.6f * Wave(phase), -1.2f + 0.6f * Wave(phase * 2), 0);
        pose.Set("Neck", 2 + 2 * Wave(phase * 2 - 0.1f), 3 * Wave(phase));
        pose.Set("Head", -1 + 2 * Wave(phase * 2 - 0.25f), 4 * Wave(phase - 0.1f));
        pose.Set("Tail1", 4 * Wave(phase * 2), 9 * Wave(phase));
        // Subtracting from the phase delays a wave. The end of the tail follows its root by 0.15
        // of the cycle, so the swing seems to travel along it.
        pose.Set("Tail2", 0, 12 * Wave(phase - 0.15f));
    }

    static void Walk(float phase, Pose pose, float size)
    {
        // The offsets make the feet step in the order BL, FL, BR, FR, about a quarter of the cycle
        // apart. An offset of 0.76 means 0.24 later than BL. As each foot stands for 0.64 of the
        // cycle, at least two are on the ground at a time.
        Step(pose, "FootBL", phase, stand: 0.64f, stride: 56 * size, lift: 11 * size, roll: 24, inward: 0);
        Step(pose, "FootFL", phase + 0.76f, stand: 0.64f, stride: 56 * size, lift: 12 * size, roll: 24, inward: 0);
        Step(pose, "FootBR", phase + 0.5f, stand: 0.64f, stride: 56 * size, lift: 11 * size, roll: 24, inward: 0);
        Step(pose, "FootFR", phase + 0.26f, stand: 0.64f, stride: 56 * size, lift: 12 * size, roll: 24, inward: 0);
        // If Wave stays between -1 and 1, the height varies from -3.2 to -0.8 times the size. The
        // body thus stays below its rest height, which leaves the legs some bend.
        pose.Move("Body", 1.5f * size * Wave(phase), (-2 + 1.2f * Wave(phase * 2)) * size, 0);
        pose.Set("Body", 1.2f * Wave(phase * 2 - 0.2f), 2 * Wave(phase), 2 * Wave(phase - 0.1f));
        // Pelvis and Chest turn by equal and opposite angles, so the spine twists between the hind
        // and front legs.
        pose.Set("Pelvis", 0, 4 * Wave(phase), 3 * Wave(phase));
        pose.Set("Chest", 0, -4 * Wave(phase), -3 * Wave(phase));
        pose.Set("Neck", 3 + 5 * Wave(phase * 2 - 0.1f), 3 * Wave(phase));
        pose.Set("Head", -2 - 4 * Wave(phase * 2 - 0.2f), 2 * Wave(phase));
        pose.Set("Tail1", 4 * Wave(phase * 2), 10 * Wave(phase - 0.1f));
        pose.Set("Tail2", 0, 14 * Wave(phase - 0.25f));
    }

    /// <param name="stand">Fraction of the cycle in which each foot is on the ground.</param>
    static void Gallop(float phase, Pose pose, float size, float stand)
    {
        // Both hind feet land before the front feet: BR 0.10 after BL, FL at 0.42 and FR at 0.54.
        // With a stand of 0.30, FR leaves the ground at 0.84, and the body flies until BL lands
        // again at 1. Race derives stand from its speed: at 10 m/s, a cycle of 0.5 s covers 5 m,
        // so standing for height / 5 of it covers the height of the legs.
        Step(pose, "FootBL", phase, stand, stride: 74 * size, lift: 24 * size, roll: 40, inward: 0);
        Step(pose, "FootBR", phase + 0.90f, stand, stride: 74 * size, lift: 24 * size, roll: 40, inward: 0);
        Step(pose, "FootFL", phase + 0.58f, stand, stride: 78 * size, lift: 26 * size, roll: 40, inward: 0);
        Step(pose, "FootFR", phase + 0.46f, stand, stride: 78 * size, lift: 26 * size, roll: 40, inward: 0);
        // Shared by the shift along the body and its tilt, so that the two stay in step.
        var rock = Wave(phase - 0.12f);
        pose.Move("Body", 0, (-5 + 5 * Wave(phase - 0.85f)) * size, 2 * rock * size);
        pose.Set("Body", -7 * rock);
        // Pelvis and Chest use the same wave with opposite signs, which makes the back bend and
        // stretch once per cycle.
        pose.Set("Pelvis", 9 * Wave(phase - 0.9f));
        pose.Set("Chest", -6 * Wave(phase - 0.9f));
        pose.Set("Neck", 14 + 9 * Wave(phase - 0.2f));
        pose.Set("Head", -10 - 6 * Wave(phase - 0.3f));
        pose.Set("Tail1", 16 + 12 * Wave(phase - 0.3f));
        pose.Set("Tail2", 10 * Wave(phase - 0.5f));
    }

    static void Sway(float phase, Pose pose)
    {
        // The third distance lags a quarter of the cycle behind the first, so the body circles
        // instead of rocking along a line.
        pose.Move("Body", 4 * Wave(phase), -9, 3 * Wave(phase - 0.25f));
        pose.Set("Body", 3, 0, 5 * Wave(phase));
        pose.Set("Neck", 26 + 6 * Wave(phase - 0.1f), 10 * Wave(phase - 0.2f));
        pose.Set("Head", 12, 8 * Wave(phase - 0.3f), 14 * Wave(phase - 0.3f));
        pose.Set("Tail1", -14, 8 * Wave(phase));
    }
}
