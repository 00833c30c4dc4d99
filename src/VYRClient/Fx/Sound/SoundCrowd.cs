using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>One skill may hit eight monsters at once: of their equal sounds only the nearest few are heard, or they would add up to a crash.</summary>
static class SoundCrowd
{
    const int Most = 3;
    const float Together = 0.05f;

    static readonly List<(int Id, float Time, float Distance, SoundController Sound)> Begun = [];

    /// <returns>false for a sound that is to keep silent</returns>
    public static bool Admits(int id, SoundController sound)
    {
        var listener = AudioListener.Current;
        float now = Clock.Time, distance = listener != null ? Vector3.Distance(listener.Transform.Position, sound.Transform.Position) : 0;
        while (Begun.Count > 0 && Math.Abs(now - Begun[0].Time) > Together)
            Begun.RemoveAt(0);
        int count = 0, farthest = -1;
        for (int i = 0; i < Begun.Count; i++)
        {
            if (Begun[i].Id != id)
                continue;
            count++;
            if (farthest < 0 || Begun[i].Distance > Begun[farthest].Distance)
                farthest = i;
        }
        if (count >= Most)
        {
            // Only what began in this very frame has not been heard yet.
            if (Begun[farthest].Distance <= distance || Begun[farthest].Time < now)
                return false;
            Begun[farthest].Sound.Stop(0);
            Begun.RemoveAt(farthest);
        }
        Begun.Add((id, now, distance, sound));
        return true;
    }
}
