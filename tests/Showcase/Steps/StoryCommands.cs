using Engine;
using VYRClient;

namespace Showcase;

/// <summary>Adds "play until", which runs the <see cref="StoryPlayer"/> and logs the time, the level and the lowest HP.</summary>
static class StoryCommands
{
    /// <summary>Factor for the length of frames while the story plays. Longer frames save real time, and nobody looks at them.</summary>
    const float Haste = 6;

    /// <summary>Factor for the length of the next frame.</summary>
    public static float Pace { get; set; } = 1;

    public static void Add() => RunCommands.Add("play until", static step =>
    {
        var frames = StoryPlayer.PlayUntil((int)step.Number(0, "the quest")).GetEnumerator();
        var began = Clock.Time;
        var leastHp = 1f;
        return () =>
        {
            Pace = 1;
            if (Stage.IsPlaying)
            {
                var hero = ZonePlayer.OwnCharacter!.charInfo;
                leastHp = Math.Min(leastHp, (float)hero.currentHP / hero.maxHP);
            }
            try
            {
                if (frames.MoveNext())
                    Pace = Haste;
                else
                    Log.Info($"It took {Clock.Time - began:0} s of play; level {ZonePlayer.Instance.PCLevel}, lowest HP {leastHp * 100:0}%");
            }
            catch (InvalidOperationException trouble)
            {
                throw step.Wrong(trouble.Message);
            }
            return Pace == 1;
        };
    });
}
