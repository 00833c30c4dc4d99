using System.Numerics;

namespace Builder.Models;

/// <summary>Bone weights for skin and clothes of two-legged figures, by position.</summary>
public static class SkinningRules
{
    public static void Trunk(Vector3 point, Action<string, float> follow)
    {
        var chest = Smooth(1.04f, 1.20f, point.Y);
        var pelvis = 1 - Smooth(0.92f, 1.06f, point.Y);
        follow("Chest", chest);
        follow("Pelvis", pelvis);
        follow("Spine", MathF.Max(0, 1 - chest - pelvis));
    }

    /// <summary>Makes a skirt follow the thighs. The lower part of a long skirt also follows the shins.</summary>
    public static void Skirt(Vector3 point, Action<string, float> follow)
    {
        if (point.Y > 0.97f)
        {
            Trunk(point, follow);
            return;
        }
        var right = Smooth(-0.10f, 0.10f, point.X);
        var legs = 0.85f * (1 - Smooth(0.66f, 0.93f, point.Y));
        var shins = 0.45f * (1 - Smooth(0.18f, 0.50f, point.Y));
        follow("Pelvis", 1 - legs);
        follow("LegR", legs * right * (1 - shins));
        follow("LegL", legs * (1 - right) * (1 - shins));
        follow("ShinR", legs * right * shins);
        follow("ShinL", legs * (1 - right) * shins);
    }

    public static void Cape(Vector3 point, Action<string, float> follow)
    {
        var first = Smooth(1.34f, 1.22f, point.Y);
        var second = Smooth(1.08f, 0.92f, point.Y);
        var third = Smooth(0.76f, 0.60f, point.Y);
        follow("Chest", 1 - first);
        follow("Cape1", first - second);
        follow("Cape2", second - third);
        follow("Cape3", third);
    }

    /// <summary>Makes clothes that cover both shoulders, such as a short cape, rise with the arms.</summary>
    public static void Mantle(Vector3 point, Action<string, float> follow)
    {
        var arm = 0.7f * Smooth(0.09f, 0.22f, MathF.Abs(point.X));
        var side = point.X > 0 ? "R" : "L";
        follow("Chest", 1 - arm);
        follow("Clavicle" + side, arm * 0.45f);
        follow("Arm" + side, arm * 0.55f);
    }

    public static SkinWeights Shoulder(string side) => (_, follow) =>
    {
        follow("Clavicle" + side, 0.55f);
        follow("Arm" + side, 0.45f);
    };

    static float Smooth(float low, float high, float value)
    {
        var part = Math.Clamp((value - low) / (high - low), 0, 1);
        return part * part * (3 - 2 * part);
    }
}
