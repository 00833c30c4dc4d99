using static Builder.Models.Gait;

namespace Builder.Models;

/// <summary>How leaders stand when nobody troubles them: each shows his weapon, leans on one leg and looks slowly about.</summary>
public static class LeaderClips
{
    private const float Breath = 3, Round = 9;

    /// <param name="stance">His pose at rest.</param>
    public static IEnumerable<Clip> With(string stance, IEnumerable<Clip> fighting) =>
        BruteClips.With([Rest("wait", stance), Rest("idle", stance), .. fighting]);

    private static Clip Rest(string name, string stance) => Clip.Cycle(name, Round, (phase, pose) =>
    {
        var rest = Pose.Read(stance);
        foreach (var channel in rest.Channels)
        {
            pose[channel] = rest[channel];
        }
        Look(phase, pose);
    });

    /// <summary>He looks to one side, waits, and looks to the other; his chest breathes deeply.</summary>
    private static void Look(float phase, Pose pose)
    {
        var (breath, look) = (Wave(phase * Round / Breath), Math.Clamp(1.7f * Wave(phase), -1, 1));
        pose.Add("Pelvis@", 0, 0.6f * breath, 0);
        pose.Add("Chest", -2.4f * breath, 7 * look);
        pose.Add("Head", 1.8f * breath, 26 * look);
        pose.Add("ArmR", 1.5f * breath, 0, 1.5f * breath);
        pose.Add("ArmL", 1.5f * breath, 0, 1.5f * breath);
        pose.Add("Cape1", 2 + 2 * Wave(phase * 2), 0, 1.5f * Wave(phase - 0.2f));
        pose.Add("Cape2", 2 * Wave(phase * 2 - 0.2f));
    }
}
