using static Builder.Models.Gait;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>The boss, and its small likeness that follows players about.</summary>
public static class Dragons
{
    public static IEnumerable<Recipe> All() =>
    [
        new("boss_dragon", 0.0140f, 14500, () => Make(isSmall: false)),
        new("pet_dragon", 0.009f, 6000, () => Make(isSmall: true)),
    ];

    private static Figure Make(bool isSmall)
    {
        Tone scales = isSmall ? 0x4FA58C : 0xA8352E, belly = isSmall ? 0xF0DFA8 : 0xE3B06A, horn = 0xEDE3CE, web = isSmall ? 0xF0A04E : 0xD9772E, dark = scales * 0.7f;
        var big = isSmall ? 1.45f : 1f;
        var build = new BeastBuild
        {
            Height = 0.62f, Half = 0.36f, Width = 0.19f, Neck = isSmall ? V(0, 0.34f, 0.20f) : V(0, 0.50f, 0.34f), Tail = V(0, -0.20f, -0.95f), Top = 1.6f,
            Scale = isSmall ? 0.36f : 3.4f,
            Wing = [V(0.12f, 0.86f, 0.14f), V(0.55f, 1.28f, -0.02f), V(1.18f, 1.16f, -0.18f)],
        };
        var dragon = new Beast(build, BeastClips.All(build.Height, isSmall ? 1.2f : 0.75f).Select(clip => clip.And((phase, pose) => Flap(clip.Name, phase, pose))))
            .Trunk(scales, 0.25f, 0.23f, 0.22f)
            .Neck(scales, 0.17f, 0.105f * big, 0.12f)
            .Legs(scales, 0.118f, 0.066f, scales, 0.088f)
            .TailOf(scales, 0.135f, 0.030f)
            .Eyes(0.082f * big, 0.055f * big, 0.095f * big, 0.027f * big, isSmall ? 0x2A2230 : new Tone(new(1f, 0.82f, 0.28f)).Glow());
        var head = dragon.AtHead(0, 0, 0);
        dragon.Add(Ball(dragon.AtHead(0, 0.03f * big, 0.03f), V(0.125f, 0.108f, 0.135f) * big), scales, Beast.Head, 0.05f)
            .Add(Cone(dragon.AtHead(0, 0.0f, 0.08f * big), dragon.AtHead(0, -0.025f * big, (isSmall ? 0.17f : 0.29f) * big), 0.082f * big, 0.060f * big), scales, Beast.Head, 0.05f)
            .Add(Cone(V(0, 0.47f, 0.32f), V(0, 0.46f, -0.30f), 0.150f, 0.130f), belly, "Body", 0.03f)
            .Add(Cone(V(0, 0.62f, 0.52f), head + V(0, -0.07f, 0.055f) * big, 0.125f, 0.062f * big), belly, "Neck", 0.04f);
        for (var i = 0; i < 9; i++)
        {
            var along = i / 8f;
            var (from, to, bone) = i < 3 ? (head, dragon["Neck"], "Neck") : i < 6 ? (dragon["Neck"], dragon["Pelvis"], "Body") : (dragon["Pelvis"], dragon["Tail2"], "Tail1");
            var part = i % 3 / 3f + 0.12f;
            var at = System.Numerics.Vector3.Lerp(from, to, part) + V(0, i < 3 ? 0.09f : i < 6 ? 0.21f : 0.17f - 0.03f * (i - 6), i < 3 ? -0.08f : 0);
            dragon.Add(Cone(at, at + V(0, 0.085f, -0.055f) * (1.2f - along * 0.5f), 0.040f, 0.008f), web, bone, 0);
        }
        Person.Both((s, side) =>
        {
            dragon.Add(Tube(0.034f * big, 0.008f * big, dragon.AtHead(s * 0.065f * big, 0.10f * big, -0.03f), dragon.AtHead(s * 0.105f * big, 0.19f * big, -0.12f * big), dragon.AtHead(s * 0.100f * big, 0.27f * big, -0.17f * big)), horn, Beast.Head, 0)
                .Paint(Ball(dragon.AtHead(s * 0.034f * big, 0.022f * big, (isSmall ? 0.225f : 0.345f) * big), 0.015f * big), dark);
            if (!isSmall)
            {
                dragon.Add(Cone(dragon.AtHead(s * 0.045f, -0.060f, 0.30f), dragon.AtHead(s * 0.047f, -0.115f, 0.305f), 0.016f, 0.004f), horn, Beast.Head, 0)
                    .Add(Cone(dragon.AtHead(s * 0.075f, 0.095f, 0.075f), dragon.AtHead(s * 0.088f, 0.085f, 0.14f), 0.026f, 0.018f), dark, Beast.Head, 0.02f);
            }
            Wing(dragon, build, s, side, scales, web);
            foreach (var foot in (string[])["FootF", "FootB"])
            {
                for (var toe = -1; toe <= 1; toe++)
                {
                    var ankle = dragon[foot + side];
                    dragon.Add(Cone(V(ankle.X + toe * 0.048f, 0.038f, ankle.Z + 0.125f), V(ankle.X + toe * 0.056f, 0.016f, ankle.Z + 0.185f), 0.025f, 0.007f), horn, foot + side, 0);
                }
            }
        });
        return dragon.Figure;
    }

    private static void Wing(Beast dragon, BeastBuild build, float s, string side, Tone scales, Tone web)
    {
        var (shoulder, wrist, tip) = (build.Wing[0] * V(s, 1, 1), build.Wing[1] * V(s, 1, 1), build.Wing[2] * V(s, 1, 1));
        var (inner, outer) = ("Wing1" + side, "Wing2" + side);
        var (low, middle) = (V(s * 0.16f, 0.72f, -0.34f), V(s * 0.62f, 0.72f, -0.46f));
        dragon.Add(Cone(shoulder, wrist, 0.052f, 0.036f), scales, inner, 0.03f)
            .Add(Cone(wrist, tip, 0.036f, 0.014f), scales, outer, 0.03f)
            .Add(Cone(wrist, middle, 0.030f, 0.012f), scales, outer, 0.02f)
            .Add(Cone(wrist, V(s * 0.98f, 0.74f, -0.38f), 0.028f, 0.012f), scales, outer, 0.02f)
            .Add(Cone(wrist, wrist + V(s * 0.01f, 0.10f, 0.05f), 0.028f, 0.006f), 0xEDE3CE, inner, 0)
            .Add(Sheet(shoulder, wrist, middle), web, inner, 0)
            .Add(Sheet(shoulder, low, middle), web, inner, 0)
            .Add(Sheet(wrist, middle, V(s * 0.98f, 0.74f, -0.38f)), web, outer, 0)
            .Add(Sheet(wrist, V(s * 0.98f, 0.74f, -0.38f), tip), web, outer, 0);
    }

    private static void Flap(string clip, float phase, Pose pose)
    {
        var (lift, fold) = clip switch
        {
            "run" => (26 * Wave(phase), 0f),
            "jump" or "spawn" or "attack4" or "skill2_1" => (34 * Wave(phase * 2 + 0.5f) + 12, -6f),
            "skill1_1" or "action" => (-30 * MathF.Sin(phase * MathF.PI), -14 * MathF.Sin(phase * MathF.PI)),
            "dead" or "knockDown" => (-30 * Ease(phase * 2), 30 * Ease(phase * 2)),
            _ => (5 * Wave(phase), 4f),
        };
        foreach (var side in (string[])["R", "L"])
        {
            pose.Add("Wing1" + side, 0, 0, lift - 4);
            pose.Add("Wing2" + side, 0, 0, lift * 0.5f - fold);
        }
    }
}
