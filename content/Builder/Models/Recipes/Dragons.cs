/*
 * Builds five dragon recipes from one parametrised body, so a change to the shared shapes or clips
 * reaches them all. Each recipe calls Make, which picks the proportions, gathers the animation
 * clips, and then adds parts to a Beast whose joints and head position serve as anchors. Wing adds
 * the bones and web of one side. Ground clips get their wing movement layered on by Flap, while
 * Enthroned and Flights set the wing angles themselves and must stay outside that step. The part
 * coordinates are shared by the sizes; the overall size comes from the build's Scale.
 */
using System.Numerics;
using static Builder.Models.Gait;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>The dragons: the boss, the small ones that follow players as pets, and the flying mount.</summary>
public static class Dragons
{
    /// <summary>
    /// Each entry holds a lambda, so no figure is built until the recipe's lambda is called. The
    /// colours are passed as scales, belly and web, in that order.
    /// </summary>
    public static IEnumerable<Recipe> All() =>
    [
        new("boss_dragon", Step: 0.0140f, Triangles: 14500, () => Make(scales: 0x86262C, belly: 0xD99A5A, web: 0xEE7A26)),
        new("pet_frost", 0.0125f, 5000, () => Make(0x4A8CC8, 0xDDF0FA, 0xB0E8FA, isSmall: true)),
        new("pet_dragon", 0.0125f, 5000, () => Make(0xB8362E, 0xF0C080, 0xF0A04E, isSmall: true)),
        new("pet_stardragon", 0.0125f, 5000, () => Make(0x4A3A90, 0xF0D880, new PartMaterial(new(1f, 0.88f, 0.5f)).Glow(), isSmall: true)),
        new("ride_dragon", 0.0140f, 10000, () => Make(0x3F74B5, 0xE3B06A, 0xA9D3EA, isMount: true)),
    ];

    /// <summary>
    /// With neither flag set the result is the boss; there is no separate flag for it. The flags
    /// are meant to exclude each other: if both were set, the small scale would win, but the
    /// mount's saddle and clips would be added too.
    /// </summary>
    static Figure Make(PartMaterial scales, PartMaterial belly, PartMaterial web, bool isSmall = false, bool isMount = false)
    {
        PartMaterial horn = 0xEDE3CE, dark = scales * 0.7f;
        // Multiplies the head's offsets and radii, and also the upper end of the neck, so that a
        // cub's larger head still fits: 0.105 * 1.45 gives a neck end of about 0.152.
        var headSize = isSmall ? 1.45f : 1f;
        var isBoss = !isSmall && !isMount;
        var scale = 3.4f;
        if (isSmall)
            scale = 0.36f;
        else if (isMount)
            scale = 1.45f;
        // The three wing points are shoulder, wrist and tip of the side with positive x; Wing
        // mirrors them for the other side. A cub's neck is shorter, and parts placed through
        // AtHead or the joints move along with it.
        var build = new BeastBuild
        {
            Height = 0.62f, HalfLength = 0.36f, Width = 0.19f, Neck = isSmall ? V(0, 0.34f, 0.20f) : V(0, 0.50f, 0.34f), Tail = V(0, -0.20f, -0.95f), HeadTop = 1.6f,
            Scale = scale,
            // Relative to his body, the boss has larger wings than the other dragons.
            Wing = isBoss ? [V(0.12f, 0.86f, 0.14f), V(0.76f, 1.52f, -0.06f), V(1.72f, 1.36f, -0.30f)] : [V(0.12f, 0.86f, 0.14f), V(0.55f, 1.28f, -0.02f), V(1.18f, 1.16f, -0.18f)],
        };
        // Flap is attached here, before the resting and flying clips join the list. Those set full
        // wing angles of their own, and attaching it later would add a second movement on top.
        var clips = BeastClips.All(build.Height, pace: isSmall ? 1.2f : 0.75f).Concat(Skills()).Select(clip => clip.And((phase, pose) => Flap(clip.Name, phase, pose)));
        // DistinctBy keeps the first clip of each name, so the prepended idle and wait replace any
        // shared clips with these names. Appending them instead would leave the shared ones in
        // use.
        if (isBoss)
            clips = clips.Prepend(Enthroned("wait")).Prepend(Enthroned("idle")).DistinctBy(clip => clip.Name);
        if (isMount)
            clips = clips.Concat(Flights(beat: 0.9f));
        // The cubs' flying clips are joined before Tame, so that it receives them as well. Cubs
        // beat their wings every 0.5 s, the mount every 0.9 s, and the boss gets no flying clips.
        var dragon = new Beast(build, isSmall ? Cubs.Tame(clips.Concat(Flights(0.5f))) : clips)
            .Trunk(scales, chest: 0.25f, belly: 0.23f, hips: 0.22f)
            .Neck(scales, from: 0.17f, to: 0.105f * headSize, melt: 0.12f)
            .Legs(scales, thigh: 0.118f, shin: 0.066f, scales, foot: 0.088f)
            .TailOf(scales, from: 0.135f, to: 0.030f)
            .Eyes(0.082f * headSize, 0.055f * headSize, 0.095f * headSize, size: 0.027f * headSize, isSmall ? 0x2A2230 : new PartMaterial(new(1f, 0.82f, 0.28f)).Glow());
        // The head with its muzzle, then the pale belly and throat.
        var head = dragon.AtHead(0, 0, 0);
        dragon.Add(Ball(dragon.AtHead(0, 0.03f * headSize, 0.03f), V(0.125f, 0.108f, 0.135f) * headSize), scales, Beast.Head, melt: 0.05f)
            .Add(Cone(dragon.AtHead(0, 0.0f, 0.08f * headSize), dragon.AtHead(0, -0.025f * headSize, (isSmall ? 0.17f : 0.29f) * headSize), 0.082f * headSize, 0.060f * headSize), scales, Beast.Head, melt: 0.05f)
            .Add(Cone(V(0, 0.47f, 0.32f), V(0, 0.46f, -0.30f), 0.150f, 0.130f), belly, "Body", melt: 0.03f)
            .Add(Cone(V(0, 0.62f, 0.52f), head + V(0, -0.07f, 0.055f) * headSize, 0.125f, 0.062f * headSize), belly, "Neck", melt: 0.04f);
        // Nine spikes in three groups of three: 0 to 2 on the neck, 3 to 5 on the back, 6 to 8 on
        // the tail.
        for (var i = 0; i < 9; i++)
        {
            // A mount has no spikes on its back, where the rider sits.
            var isOnBack = i is >= 3 and < 6;
            if (isMount && isOnBack)
                continue;
            // Runs from 0 at the head to 1 at the last spike and shrinks the spikes from 1.2 to
            // 0.7 times the base size.
            var along = i / 8f;
            // Each group gets the two joints it lies between, the bone that carries it, and a lift
            // from the line between the joints to the skin. On the tail the lift falls with its
            // thickness: 0.17, 0.14, 0.11.
            var (from, to, bone, above) = (i / 3) switch
            {
                0 => (head, dragon["Neck"], "Neck", V(0, 0.09f, -0.08f)),
                1 => (dragon["Neck"], dragon["Pelvis"], "Body", V(0, 0.21f, 0)),
                _ => (dragon["Pelvis"], dragon["Tail2"], "Tail1", V(0, 0.17f - 0.03f * (i - 6), 0)),
            };
            // Gives 0.12, 0.45 and 0.79 within each group. The offset keeps a spike off the joint
            // itself, and the last one stops short of the next group's first.
            var part = i % 3 / 3f + 0.12f;
            var at = Vector3.Lerp(from, to, part) + above;
            dragon.Add(Cone(at, at + V(0, 0.085f, -0.055f) * (1.2f - along * 0.5f), 0.040f, 0.008f), web, bone, melt: 0);
        }
        if (isBoss)
        {
            // Glowing lines across the throat, from the fire within.
            for (var i = 0; i < 7; i++)
            {
                // Dividing by 6.5 rather than 6 ends the last line at 0.92 of the way, just short
                // of the head.
                var at = Vector3.Lerp(V(0, 0.56f, 0.60f), head + V(0, -0.10f, 0.08f), i / 6.5f);
                dragon.Paint(SharpBox(at + V(0, 0, 0.10f), V(0.2f, 0.015f, 0.14f)).Turn(at, 30, 0, 0), new PartMaterial(new(1f, 0.56f, 0.14f)).Glow(), onlyOn: belly);
            }
        }
        if (isMount)
        {
            // The saddle and its girth.
            dragon.Add(Ball(V(0, 0.825f, -0.04f), V(0.16f, 0.06f, 0.16f)), 0x5A3422, "Body", melt: 0)
                .Add(Ball(V(0, 0.89f, -0.18f), V(0.10f, 0.045f, 0.035f)), 0x5A3422, "Body", melt: 0.03f)
                .Add(Ring(V(0, 0.60f, 0.02f), 0.255f, 0.016f).Turn(V(0, 0.60f, 0.02f), 90, 0, 0), 0xD9AE54, "Body", melt: 0);
        }
        BothSides((s, side) =>
        {
            // A horn and a nostril.
            var root = dragon.AtHead(s * 0.065f * headSize, 0.10f * headSize, -0.03f);
            var bend = dragon.AtHead(s * 0.105f * headSize, 0.19f * headSize, -0.12f * headSize);
            var tip = dragon.AtHead(s * 0.100f * headSize, 0.27f * headSize, -0.17f * headSize);
            // The nostrils must sit at the front of the muzzle. Its end point plus end radius is
            // 0.29 + 0.060 = 0.350, and they lie at 0.345; for a cub it is 0.230 and 0.225. Change
            // these numbers together with the muzzle cone.
            dragon.Add(Tube(0.034f * headSize, 0.008f * headSize, root, bend, tip), horn, Beast.Head, melt: 0)
                .Paint(Ball(dragon.AtHead(s * 0.034f * headSize, 0.022f * headSize, (isSmall ? 0.225f : 0.345f) * headSize), 0.015f * headSize), dark);
            // These offsets leave out headSize because it is 1 for the boss; the fangs and brows
            // below rely on the same for the boss and the mount.
            if (isBoss)
            {
                // Two more pairs of horns form a crown.
                dragon.Add(Tube(0.046f, 0.008f, dragon.AtHead(s * 0.050f, 0.110f, -0.02f), dragon.AtHead(s * 0.120f, 0.260f, -0.09f), dragon.AtHead(s * 0.150f, 0.420f, -0.10f), dragon.AtHead(s * 0.110f, 0.560f, -0.03f)), horn, Beast.Head, melt: 0)
                    .Add(Tube(0.034f, 0.006f, dragon.AtHead(s * 0.110f, 0.020f, -0.03f), dragon.AtHead(s * 0.230f, 0.060f, -0.12f), dragon.AtHead(s * 0.310f, 0.150f, -0.15f)), horn, Beast.Head, melt: 0);
            }
            if (!isSmall)
            {
                // A fang and a brow.
                dragon.Add(Cone(dragon.AtHead(s * 0.045f, -0.060f, 0.30f), dragon.AtHead(s * 0.047f, -0.115f, 0.305f), 0.016f, 0.004f), horn, Beast.Head, melt: 0)
                    .Add(Cone(dragon.AtHead(s * 0.075f, 0.095f, 0.075f), dragon.AtHead(s * 0.088f, 0.085f, 0.14f), 0.026f, 0.018f), dark, Beast.Head, melt: 0.02f);
            }
            Wing(dragon, build, s, side, scales, web, isSmall ? 0.013f : 0.017f);
            // The claws.
            foreach (var foot in (string[])["FootF", "FootB"])
            {
                for (var toe = -1; toe <= 1; toe++)
                {
                    var ankle = dragon[foot + side];
                    // The heights are absolute, not relative to the ankle, so the claws stay near
                    // the ground. The tips are spaced wider than the roots, 0.056 against 0.048,
                    // which spreads the toes.
                    dragon.Add(Cone(V(ankle.X + toe * 0.048f, 0.038f, ankle.Z + 0.125f), V(ankle.X + toe * 0.056f, 0.016f, ankle.Z + 0.185f), 0.025f, 0.007f), horn, foot + side, melt: 0);
                }
            }
        });
        return dragon.Figure;
    }

    /// <param name="skin">half the thickness of the wing's web in metres; if it is too small, the mesh gets holes</param>
    static void Wing(Beast dragon, BeastBuild build, float s, string side, PartMaterial scales, PartMaterial web, float skin)
    {
        // Only x is multiplied by s, which mirrors the wing across the body's middle plane.
        var shoulder = build.Wing[0] * V(s, 1, 1);
        var wrist = build.Wing[1] * V(s, 1, 1);
        var tip = build.Wing[2] * V(s, 1, 1);
        // Parts between shoulder and wrist follow the inner bone, parts beyond the wrist the outer
        // one. The two webs share the edge from wrist to middle, so the wing can fold there.
        var inner = "Wing1" + side;
        var outer = "Wing2" + side;
        // The outer points of the web scale with the length of the wing.
        var size = build.Wing[2].X / 1.18f;
        // Not scaled by size, because this corner lies against the body, which has the same width
        // for all dragons. The other two corners are: for the boss size is 1.72 / 1.18, about
        // 1.46, which moves middle from x 0.62 to about 0.90.
        var low = V(s * 0.16f, 0.72f, -0.34f);
        var middle = V(s * 0.62f * size, 0.72f, -0.46f * size);
        var last = V(s * 0.98f * size, 0.74f, -0.38f * size);
        // The bones, a claw at the wrist, and the web between the bones.
        dragon.Add(Cone(shoulder, wrist, 0.052f, 0.036f), scales, inner, melt: 0.03f)
            .Add(Cone(wrist, tip, 0.036f, skin * 1.4f), scales, outer, melt: 0.03f)
            .Add(Cone(wrist, middle, 0.032f, skin * 1.4f), scales, outer, melt: 0.02f)
            .Add(Cone(wrist, last, 0.030f, skin * 1.4f), scales, outer, melt: 0.02f)
            .Add(Cone(wrist, wrist + V(s * 0.01f, 0.10f, 0.05f), 0.028f, 0.006f), 0xEDE3CE, inner, melt: 0)
            .Add(Sheet(shoulder, wrist, middle, skin), web, inner, melt: 0)
            .Add(Sheet(shoulder, low, middle, skin), web, inner, melt: 0)
            .Add(Sheet(wrist, middle, last, skin), web, outer, melt: 0)
            .Add(Sheet(wrist, last, tip, skin), web, outer, melt: 0);
    }

    /// <summary>The boss at rest, with half-open wings and a slow look from side to side.</summary>
    static Clip Enthroned(string name) => Clip.Cycle(name, 9, (phase, pose) =>
    {
        var breath = Wave(phase * 3);
        // The clamp holds the look at either side while the wave is beyond 1 / 1.7, about 0.59, so
        // the head pauses there instead of swinging evenly.
        var look = Math.Clamp(1.7f * Wave(phase), -1, 1);
        pose.Move("Body", 0, 1.2f * breath, 0);
        pose.Set("Body", -6 - breath);
        pose.Set("Neck", -12 + 2 * breath, 20 * look);
        pose.Set("Head", 14 + 2 * breath, 18 * look);
        pose.Set("Tail1", 8, 14 * Wave(phase * 2));
        // The later phase makes the tip of the tail trail behind its root.
        pose.Set("Tail2", 0, 20 * Wave(phase * 2 - 0.15f));
        foreach (var side in (string[])["R", "L"])
        {
            pose.Set("Wing1" + side, 0, -8, 22 + 3 * breath);
            pose.Set("Wing2" + side, 0, -8, -6 + 2 * breath);
        }
    });

    /// <summary>See <see cref="Pose.Read"/> for the format of the poses.</summary>
    static Clip[] Skills() =>
    [
        Clip.Keyed("breath", 1.7f, stance: "",
            (0.45f, "Body.move 0 4 -12, Body -12, Neck -34, Head -16, Tail1 -12"),
            (0.70f, "Body.move 0 -8 10, Body 6, Neck 40 -24, Head -36 -10, Tail1 24"),
            (1.35f, "Body.move 0 -8 10, Body 6, Neck 40 24, Head -36 10, Tail1 24")).Retimed("breath", newLength: 2.2f, poseAt: 0.7f, movesTo: 1.2f),
        Clip.Keyed("tailSweep", 1.0f, stance: "",
            (0.28f, "FeetOffGround 0, Body.move 0 -10 0, Body 0 -30, Tail1 0 -30, Tail2 0 -20"),
            (0.60f, "FeetOffGround 1, Body.move 0 8 0, Body 0 180, Tail1 14 -20, Tail2 0 -30"),
            (0.86f, "FeetOffGround 0, Body.move 0 -8 0, Body 0 360, Tail1 0 30, Tail2 0 24"),
            (1.0f, "Body 0 360")).Retimed("tailSweep", newLength: 2.5f, poseAt: 0.6f, movesTo: 2f),
    ];

    /// <param name="beat">seconds for one beat of the wings</param>
    internal static Clip[] Flights(float beat) =>
    [
        Clip.Cycle("hover", beat, (phase, pose) => Fly(phase, pose, swing: 38, pitch: -18, sweep: 0)),
        Clip.Cycle("fly", beat, (phase, pose) => Fly(phase, pose, swing: 38, pitch: 0, sweep: 0)),
        Clip.Cycle("glide", beat * 2, (phase, pose) => Fly(phase, pose, swing: 5, pitch: 2, sweep: 0)),
        Clip.Cycle("dive", beat, (phase, pose) => Fly(phase, pose, swing: 2, pitch: 14, sweep: 38)),
    ];

    /// <summary>
    /// One pose function serves all four flying clips: swing sets the strength of the beat and of
    /// the body's bobbing, pitch tilts the body, and sweep draws the wings back. With swing 38 the
    /// body's bob has a factor of about 6, with the glide's 5 only 0.8.
    /// </summary>
    static void Fly(float phase, Pose pose, float swing, float pitch, float sweep)
    {
        pose.Set("FeetOffGround", 1);
        pose.Move("Body", 0, swing * 0.16f * Wave(phase - 0.6f), 0);
        pose.Set("Body", pitch + swing * 0.06f * Wave(phase - 0.3f));
        pose.Set("Neck", 12 + swing * 0.1f * Wave(phase - 0.6f));
        // Counters part of the body's pitch to keep the gaze steadier: a hover at -18 gives 0.8, a
        // dive at 14 gives -18.4.
        pose.Set("Head", -10 - pitch * 0.6f);
        pose.Set("Tail1", 10 + 7 * Wave(phase - 0.7f));
        pose.Set("Tail2", 10 * Wave(phase - 0.85f));
        foreach (var side in (string[])["R", "L"])
        {
            pose.Set("Wing1" + side, 0, sweep, -26 + swing * Wave(phase));
            // The outer wing follows 0.15 of a beat after the inner one and swings 0.6 times as
            // far, so the wing bends as it beats.
            pose.Set("Wing2" + side, 0, sweep * 0.6f, 26 + swing * 0.6f * Wave(phase - 0.15f));
            // The legs stay tucked at fixed angles, whatever the phase or the clip.
            pose.Set("LegF" + side, 26);
            pose.Set("ShinF" + side, 104);
            pose.Set("LegB" + side, -58);
            pose.Set("FootB" + side, -44);
        }
    }

    /// <summary>Adds the movement of the wings to a pose of a clip.</summary>
    static void Flap(string clip, float phase, Pose pose)
    {
        // Chosen by clip name, so a renamed clip drops silently to the gentle default, which
        // tailSweep also uses. The sine cases start and end at zero and peak halfway, so they join
        // neighbouring poses without a jump.
        var (lift, fold) = clip switch
        {
            "run" => (26 * Wave(phase), 0f),
            "jump" or "spawn" or "attack4" or "skill2_1" => (34 * Wave(phase * 2 + 0.5f) + 12, -6f),
            "skill1_1" or "action" or "breath" => (-30 * MathF.Sin(phase * MathF.PI), -14 * MathF.Sin(phase * MathF.PI)),
            "dead" or "knockDown" => (-30 * Ease(phase * 2), 30 * Ease(phase * 2)),
            _ => (5 * Wave(phase), 4f),
        };
        foreach (var side in (string[])["R", "L"])
        {
            // Add keeps the angles the clip has already set. Halfway through breath, lift is -30
            // and fold -14, which adds -34 to the inner wing and -15 + 14 = -1 to the outer one.
            pose.Add("Wing1" + side, 0, 0, lift - 4);
            pose.Add("Wing2" + side, 0, 0, lift * 0.5f - fold);
        }
    }
}
