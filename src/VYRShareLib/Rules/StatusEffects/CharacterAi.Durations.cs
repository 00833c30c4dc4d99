namespace VYRShareLib;

/// <summary>How long status effects last.</summary>
public partial class CharacterAi
{
    /// <summary>When the last ailment of each kind ends, in milliseconds of the local clock; 0 without one.</summary>
    public readonly Dictionary<eStatusEffectType, long> statufEffectEndTime = new(new StatusEffectTypeComparer());

    public sealed class StatusEffectTypeComparer : IEqualityComparer<eStatusEffectType>
    {
        public bool Equals(eStatusEffectType x, eStatusEffectType y) => x == y;

        public int GetHashCode(eStatusEffectType obj) => (int)obj;
    }

    /// <summary>Starts the countdown of the time that the effect has left.</summary>
    public static void ResetClientDurationTime(CharStatusEffect se)
    {
        var isEndless = se.timeDuration < 0;
        se.absoluteTime = isEndless ? float.MaxValue : RuleClock.Seconds() + se.timeDuration;
        se.clientDuration = isEndless ? float.MaxValue : se.timeDuration;
    }

    /// <summary>Takes off the time that has passed since the countdown started.</summary>
    public static void AdjustTimeDuration(CharStatusEffect se)
    {
        if (se.timeDuration > 0)
            se.timeDuration = MathF.Max(0, se.timeDuration - (RuleClock.Seconds() - (se.absoluteTime - se.timeDuration)));
    }

    /// <summary>The time of held effects stands still.</summary>
    public void UpdateDuration(float delta)
    {
        foreach (var effect in _statusEffectList)
        {
            if (!effect.IsHeld)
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
