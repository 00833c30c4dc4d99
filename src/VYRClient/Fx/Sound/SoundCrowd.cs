using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>One skill may hit eight monsters at once, and they hit back: of equal sounds only the nearest few are heard, and the more there are, the softer each is.</summary>
static class SoundCrowd
{
    const int Most = 3;
    const float Together = 0.05f, Recent = 0.4f;

    static readonly List<(int Id, float Time, float Distance, SoundController Sound)> Begun = [];

    /// <returns>the share of its loudness at which the sound may begin, 0 for silence</returns>
    public static float Admit(int id, SoundController sound)
    {
        var listener = AudioListener.Current;
        float now = Clock.Time, distance = listener != null ? Vector3.Distance(listener.Transform.Position, sound.Transform.Position) : 0;
        // Sounds of a scene that is gone crowd nobody.
        while (Begun.Count > 0 && (Begun[0].Sound == null || Math.Abs(now - Begun[0].Time) > Recent))
            Begun.RemoveAt(0);
        int recent = 1, count = 0, farthest = -1;
        for (int i = 0; i < Begun.Count; i++)
        {
            if (Begun[i].Id != id)
                continue;
            recent++;
            if (now - Begun[i].Time > Together)
                continue;
            count++;
            if (farthest < 0 || Begun[i].Distance > Begun[farthest].Distance)
                farthest = i;
        }
        if (count >= Most)
        {
            // Only what began in this very frame has not been heard yet.
            if (Begun[farthest].Distance <= distance || Begun[farthest].Time < now)
                return 0;
            Begun[farthest].Sound.Stop(0);
            Begun.RemoveAt(farthest);
        }
        Begun.Add((id, now, distance, sound));
        // Together they stay about as loud as one.
        return 1 / MathF.Sqrt(recent);
    }
}
