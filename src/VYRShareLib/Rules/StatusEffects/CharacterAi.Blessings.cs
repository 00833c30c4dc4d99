namespace VYRShareLib;

// Blessings: the strongest is active, weaker ones are paused until it ends.
public partial class CharacterAi
{
    public readonly List<CharStatusEffect> _lenaSEList = [];

    /// <summary>Level of the last blessing, minus 1.</summary>
    public short lenaLevel;

    /// <summary>Pauses an active effect.</summary>
    public void StopSE(CharStatusEffect se)
    {
        se.DeleteFlag = eStatusEffectDeleteFlag.Stop;
        AdjustTimeDuration(se); // stores the time left, so that the pause does not use it up
        AdaptPausableUnits(isAdd: false, se);
    }

    /// <summary>Activates a paused effect again.</summary>
    public void ActivateSE(CharStatusEffect se)
    {
        se.DeleteFlag = eStatusEffectDeleteFlag.None;
        ResetClientDurationTime(se);
        AdaptPausableUnits(isAdd: true, se);
        _statusEffectCategoryDic[se.GetCategoryId()] = se;
    }

    /// <summary>
    /// Applies or removes an effect's units, except those that need its <see cref="CharStatusEffect"/>, such as a random value. Those stay in force
    /// during a pause.
    /// </summary>
    void AdaptPausableUnits(bool isAdd, CharStatusEffect se) => AdaptUnits(isAdd, se.statusEffect!, userSE: null);

    /// <summary>Returns the strongest blessing, active or paused.</summary>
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

    /// <summary>Returns the newest record of each blessing.</summary>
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
