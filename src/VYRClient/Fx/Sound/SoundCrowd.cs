using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>One skill may hit eight monsters at once, and they hit back: of equal sounds only the nearest few are heard, and the more there are, the softer each is. Nobody cries out at every blow.</summary>
static class SoundCrowd
{
    const int Most = 3;
    /// <summary>Of a row: the fall of a great foe and the like, which nothing around it may soften.</summary>
    const int GreatPriority = 32;
    const float Together = 0.09f, Recent = 0.4f, Breath = 2.5f;
    /// <summary>Nobody misses what would be softer beside the others.</summary>
    const float LeastShare = 0.24f;

    static readonly List<(int Id, float Time, float Distance, float Share, SoundController Sound)> Begun = [];

    /// <returns>the share of its loudness at which the sound may begin, 0 for silence</returns>
    public static float Admit(EffectSoundData row, SoundController sound)
    {
        bool isInWorld = row.spatialBlend > 0, isCry = isInWorld && row.mixerType == eSoundMixerType.Voice;
        var listener = AudioListener.Current;
        float now = Clock.Time, distance = listener != null ? Vector3.Distance(listener.Transform.Position, sound.Transform.Position) : 0;
        // Sounds of a scene that is gone crowd nobody.
        while (Begun.Count > 0 && (Begun[0].Sound == null || Math.Abs(now - Begun[0].Time) > Breath))
            Begun.RemoveAt(0);
        if (isInWorld && row.priority <= GreatPriority)
        {
            Begun.Add((row.id, now, distance, 1, sound));
            return 1;
        }
        int recent = 1, others = 0, count = 0, farthest = -1;
        for (int i = 0; i < Begun.Count; i++)
        {
            float age = now - Begun[i].Time;
            if (Begun[i].Id != row.id)
            {
                others += isInWorld && age <= Together ? 1 : 0;
                continue;
            }
            if (isCry)
                return 0;
            recent += age <= Recent ? 1 : 0;
            if (age > Together)
                continue;
            count++;
            if (farthest < 0 || Begun[i].Distance > Begun[farthest].Distance)
                farthest = i;
        }
        // Equal ones stay about as loud as one. A blow, its hit and a cry are one event too.
        float share = 1 / (recent * MathF.Sqrt(1 + others));
        if (count >= Most)
        {
            // Only what began in this very frame has not been heard yet.
            if (Begun[farthest].Distance <= distance || Begun[farthest].Time < now)
                return 0;
            Begun[farthest].Sound.Stop(0);
            share = Begun[farthest].Share;
            Begun.RemoveAt(farthest);
        }
        if (share < LeastShare)
            return 0;
        Begun.Add((row.id, now, distance, share, sound));
        return share;
    }
}
