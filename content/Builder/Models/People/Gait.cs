namespace Builder.Models;

/// <summary>Poses for walking and running.</summary>
public static class Gait
{
    /// <summary>Degrees by which the pelvis tilts forward in <see cref="Run"/>.</summary>
    const float LeanOfRun = 10;

    /// <summary>Sets the pose of a foot, which stands until phase <paramref name="stand"/>, then swings forward.</summary>
    /// <param name="stride">Distance in centimetres that the body moves over the standing foot.</param>
    /// <param name="lift">Greatest height of the foot in centimetres.</param>
    /// <param name="roll">Degrees by which the heel lifts at the end of the stand.</param>
    /// <param name="inward">Centimetres by which the foot is closer to the middle line than at rest.</param>
    public static void Step(Pose pose, string foot, float phase, float stand, float stride, float lift, float roll = 40, float inward = 2)
    {
        phase -= MathF.Floor(phase);
        if (phase < stand)
        {
            var part = phase / stand;
            pose.Move(foot, -inward, 0, stride * (0.5f - part));
            // The foot lands on its heel. Before it leaves the ground, the heel lifts.
            pose.Set(foot, part < 0.2f ? roll * 0.4f * (1 - part / 0.2f) : -roll * Ease((part - 0.55f) / 0.45f));
        }
        else
        {
            var part = (phase - stand) / (1 - stand);
            pose.Move(foot, -inward, lift * MathF.Sin(part * MathF.PI), stride * (Ease(part) - 0.5f));
            // The toes point down at first, and up before the foot lands.
            pose.Set(foot, part < 0.3f ? -roll * (1 + part) : float.Lerp(-roll * 1.3f, roll * 0.4f, Ease((part - 0.3f) / 0.7f)));
        }
    }

    public static void Walk(float phase, Pose pose)
    {
        Step(pose, "FootL", phase, stand: 0.6f, stride: 68, lift: 9);
        Step(pose, "FootR", phase + 0.5f, stand: 0.6f, stride: 68, lift: 9);
        var reach = Wave(phase);
        var lean = Wave(phase - 0.3f);
        pose.Move("Pelvis", -2.2f * lean, -2.6f + 1.6f * Wave(2 * (phase - 0.3f)), 0);
        pose.Set("Pelvis", 3, 7 * reach, -3 * lean);
        pose.Set("Spine", 1 + Wave(2 * phase), -7 * reach, 2 * lean);
        pose.Set("Chest", 0, -7 * reach, 2.5f * lean);
        pose.Set("Head", -3 + 1.5f * Wave(2 * (phase - 0.1f)), 6 * reach, -1.5f * lean);
        SwingArms(pose, phase, swing: 24, back: 4, bend: 20, bendSwing: 12);
        pose.Set("Cape1", 7 + 2.5f * Wave(2 * (phase - 0.15f)), 0, 2 * Wave(phase - 0.1f));
        pose.Set("Cape2", 4 + 4 * Wave(2 * (phase - 0.25f)), 0, 3 * Wave(phase - 0.2f));
        pose.Set("Cape3", 2 + 6 * Wave(2 * (phase - 0.35f)), 0, 4 * Wave(phase - 0.3f));
    }

    public static void Run(float phase, Pose pose)
    {
        Step(pose, "FootL", phase, stand: 0.34f, stride: 84, lift: 26, roll: 52, inward: 4);
        Step(pose, "FootR", phase + 0.5f, stand: 0.34f, stride: 84, lift: 26, roll: 52, inward: 4);
        var reach = Wave(phase);
        var lean = Wave(phase - 0.17f);
        pose.Move("Pelvis", -1.5f * lean, -6 + 4 * Wave(2 * (phase - 0.42f)), 0);
        pose.Set("Pelvis", LeanOfRun, 11 * reach, -3 * lean);
        pose.Set("Spine", 5 + 2 * Wave(2 * (phase - 0.1f)), -11 * reach, 2 * lean);
        pose.Set("Chest", 3, -13 * reach, 2 * lean);
        pose.Set("Head", -13 + 2 * Wave(2 * (phase - 0.2f)), 12 * reach, 0);
        SwingArms(pose, phase, swing: 46, back: 8, bend: 72, bendSwing: 24);
        pose.Set("Cape1", 38 + 4 * Wave(2 * (phase - 0.15f)), 0, 4 * Wave(phase - 0.1f));
        pose.Set("Cape2", 8 + 8 * Wave(2 * (phase - 0.27f)), 0, 4 * Wave(phase - 0.2f));
        pose.Set("Cape3", -8 + 13 * Wave(2 * (phase - 0.4f)), 0, 6 * Wave(phase - 0.3f));
    }

    /// <summary>Returns a running clip of player characters, for 6 metres per second.</summary>
    /// <param name="length">Length of the cycle in seconds.</param>
    /// <param name="lean">Degrees by which the pelvis tilts forward.</param>
    public static Clip Sprint(string name, float length, float lean) => Clip.Cycle(name, length, (phase, pose) =>
    {
        const float Stride = 86, Speed = 600;
        var stand = Stride / Speed / length;
        // Aligns the strides: phase 0.17 of Run is the middle of the left foot's stance.
        Run(phase + 0.17f - stand / 2, pose);
        foreach (var (foot, footPhase) in (ReadOnlySpan<(string, float)>)[("FootL", phase % 1), ("FootR", (phase + 0.5f) % 1)])
        {
            Step(pose, foot, footPhase, stand, Stride, lift: 22, roll: 48, inward: 4);
            var swing = MathF.Max(0, footPhase - stand) / (1 - stand);
            // The foot swings up behind the body, then reaches forward.
            pose.MoveFurther(foot, 0, 26 * MathF.Sin(swing * MathF.PI) * (1 - swing), -6 - 24 * MathF.Sin(swing * MathF.Tau));
        }
        pose.MoveFurther("Pelvis", 0, -2);
        pose.Add("Pelvis", lean - LeanOfRun);
        pose.Add("Head", (LeanOfRun - lean) * 0.7f);
        pose.Add("Cape1", 4 - lean);
    });

    /// <summary>Returns a cosine with a period of 1.</summary>
    public static float Wave(float phase) => MathF.Cos(phase * MathF.Tau);

    static void SwingArms(Pose pose, float phase, float swing, float back, float bend, float bendSwing)
    {
        // Each arm swings with the opposite foot. The forearm lags a little.
        pose.Set("ArmR", swing * Wave(phase) - back, 0, -4);
        pose.Set("ArmL", -swing * Wave(phase) - back, 0, -4);
        pose.Set("ForearmR", bend + bendSwing * Wave(phase - 0.07f), 12);
        pose.Set("ForearmL", bend - bendSwing * Wave(phase - 0.07f), 12);
        // Each hand undoes part of its arm's rotation, so that weapons tilt less.
        pose.Set("HandR", -0.6f * (pose["ArmR"].X + pose["ForearmR"].X));
        pose.Set("HandL", -0.3f * (pose["ArmL"].X + pose["ForearmL"].X));
    }

    /// <summary>Eases in and out between 0 and 1.</summary>
    public static float Ease(float part)
    {
        part = Math.Clamp(part, 0, 1);
        return part * part * (3 - 2 * part);
    }
}
