namespace VYRShareLib;

// Durations of status effects.
public partial class CharacterAi
{
    /// <summary>Latest end of a status effect, by type, in milliseconds of <see cref="RuleClock"/>; 0 if there is none.</summary>
    public readonly Dictionary<eStatusEffectType, long> statufEffectEndTime = new(new StatusEffectTypeComparer());

    public sealed class StatusEffectTypeComparer : IEqualityComparer<eStatusEffectType>
    {
        public bool Equals(eStatusEffectType x, eStatusEffectType y) => x == y;

        public int GetHashCode(eStatusEffectType obj) => (int)obj;
    }

    /// <summary>Starts the countdown of the effect's remaining time.</summary>
    public static void ResetClientDurationTime(CharStatusEffect se)
    {
        var isEndless = se.timeDuration < 0;
        se.absoluteTime = isEndless ? float.MaxValue : RuleClock.Seconds() + se.timeDuration;
        se.clientDuration = isEndless ? float.MaxValue : se.timeDuration;
    }

    /// <summary>Subtracts the time since the start of the countdown from the effect's remaining time.</summary>
    public static void AdjustTimeDuration(CharStatusEffect se)
    {
        if (se.timeDuration > 0)
            se.timeDuration = MathF.Max(0, se.timeDuration - (RuleClock.Seconds() - (se.absoluteTime - se.timeDuration)));
    }

    /// <summary>Counts down the remaining time of all effects that are not paused.</summary>
    public void UpdateDuration(float delta)
    {
        foreach (var effect in _statusEffectList)
        {
            if (!effect.IsPaused)
                effect.clientDuration -= delta;
        }
    }

    public void AddStatusEffectType(StatusEffect row)
    {
        if (row.statusType != eStatusEffectType.None)
            statufEffectEndTime[row.statusType] = Math.Max(statufEffectEndTime.GetValueOrDefault(row.statusType), RuleClock.Milliseconds() + row.duration);
    }

    public void RemoveStatusEffectType(eStatusEffectType type) => statufEffectEndTime[type] = 0;
}
