namespace VYRShareLib;

/// <summary>Blessings: the strongest is in force, weaker ones are held until it ends.</summary>
public partial class CharacterAi
{
    public readonly List<CharStatusEffect> _lenaSEList = [];

    /// <summary>The level of the last blessing, less 1.</summary>
    public short lenaLevel;

    /// <summary>Holds an effect that is in force.</summary>
    public void StopSE(CharStatusEffect se)
    {
        se.DeleteFlag = eStatusEffectDeleteFlag.Stop;
        AdjustTimeDuration(se);
        AdaptUnits(false, se.statusEffect!, null);
    }

    /// <summary>Puts a held effect in force again.</summary>
    public void ActivateSE(CharStatusEffect se)
    {
        se.DeleteFlag = eStatusEffectDeleteFlag.None;
        ResetClientDurationTime(se);
        AdaptUnits(true, se.statusEffect!, null);
        _statusEffectCategoryDic[se.GetCategoryId()] = se;
    }

    /// <summary>The strongest blessing, in force or held.</summary>
    public CharStatusEffect? GetStatusEffectBestLena()
    {
        CharStatusEffect? best = null;
        foreach (var effect in _lenaSEList)
        {
            if (!effect.IsDeleted() && effect.GetCategoryLevel() > (best?.GetCategoryLevel() ?? 0))
                best = effect;
        }
        return best;
    }

    /// <summary>Each blessing once.</summary>
    public List<CharStatusEffect> GetStatusEffectLena()
    {
        var blessings = new List<CharStatusEffect>();
        foreach (var effect in _lenaSEList)
        {
            var at = blessings.FindIndex(known => known.statusEffectId == effect.statusEffectId);
            if (at < 0)
                blessings.Add(effect);
            else
                blessings[at] = effect;
        }
        return blessings;
    }
}
