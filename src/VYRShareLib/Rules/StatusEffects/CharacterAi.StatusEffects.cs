namespace VYRShareLib;

// Status effects of the character: adds them, resolves overlaps and removes them.
public partial class CharacterAi
{
    /// <summary>Newest record of each effect, active or paused, by effect id.</summary>
    public readonly Dictionary<int, CharStatusEffect> _statusEffectDic = [];

    /// <summary>Effects with the overlap type <see cref="StatusEffectOverlapType.Single"/>, by category.</summary>
    public readonly Dictionary<int, CharStatusEffect> _statusEffectCategoryDic = [];

    /// <summary>Effects with the overlap type <see cref="StatusEffectOverlapType.PerCharacter"/>, by category and <see cref="CharStatusEffect.attackerzId"/>.</summary>
    public readonly Dictionary<int, Dictionary<int, CharStatusEffect>> _statusEffectCategoryCharDic = [];

    /// <summary>All effects, in the order in which they were applied.</summary>
    public readonly List<CharStatusEffect> _statusEffectList = [];

    public readonly List<CharStatusEffect> effectList = [];

    public bool HaveStatusEffect() => _statusEffectDic.Count > 0;
    public List<CharStatusEffect> GetStatusEffectList() => _statusEffectList;
    public CharStatusEffect? GetCharStatusEffect(int id) => _statusEffectDic.GetValueOrDefault(id);

    /// <summary>Returns the newest record of each effect. The next call reuses the list.</summary>
    public List<CharStatusEffect> MakeCharStatusEffectList()
    {
        effectList.Clear();
        foreach (var effect in _statusEffectDic.Values)
            effectList.Add(effect);
        return effectList;
    }

    /// <summary>Applies an effect, or extends an equal one. Does nothing if a stronger one is active.</summary>
    /// <param name="tCreate">Not used.</param>
    /// <param name="customDuration">Duration in seconds; 0 for that of the table.</param>
    /// <param name="uSE">Effect record from the server; null creates one.</param>
    /// <returns>The effect record, also if it was not applied; null without an effect.</returns>
    public CharStatusEffect? ApplyStatusEffect(CharacterAi? att, StatusEffect? effect, long tCreate, float customDuration, CharStatusEffect? uSE)
    {
        if (effect is null || effect.id == 0)
            return null;
        uSE ??= new CharStatusEffect
        {
            statusEffectId = effect.id,
            timeDuration = customDuration == 0 ? effect.duration * 0.001f : customDuration,
            isLog = true,
            attacker = att,
            attackerzId = att!.zId,
            randomValue = att.GetStatusEffectUnitRandomValue(effect),
        };
        uSE.statusEffect ??= effect;
        ResetClientDurationTime(uSE);
        if (SearchOverlappedStatusEffect(uSE) is { } old)
        {
            var oldLevel = old.GetCategoryLevel();
            var newLevel = uSE.GetCategoryLevel();
            if (oldLevel > newLevel)
                return uSE;
            if (oldLevel == newLevel && old.statusEffect!.isStackable)
            {
                Extend(old, uSE.timeDuration);
                return uSE;
            }
            var isWeakerBlessing = oldLevel < newLevel && old.IsLenaSE();
            if (isWeakerBlessing)
                StopSE(old); // pauses it until the stronger one ends
            else
                Remove(old, isRemoveList: true, eStatusEffectDeleteFlag.Delete, isReplaced: true);
        }
        ApplyCharStatusEffect(uSE);
        return uSE;
    }

    static void Extend(CharStatusEffect effect, float seconds)
    {
        AdjustTimeDuration(effect); // sets timeDuration to the remaining seconds
        effect.timeDuration += seconds;
        if (effect.IsLenaSE())
        {
            var maxSeconds = DataManager.Instance.GetConfigConstatant().lenaBlessMaxStack;
            effect.timeDuration = MathF.Min(effect.timeDuration, maxSeconds);
        }
        ResetClientDurationTime(effect); // restarts the countdown
    }

    /// <summary>Returns the active effect that conflicts with the new one by overlap type and category; null if there is none.</summary>
    public CharStatusEffect? SearchOverlappedStatusEffect(CharStatusEffect newEffect)
    {
        // A paused blessing has no effect, so it can stay beside the active one.
        if (newEffect.IsPaused)
            return null;
        return newEffect.statusEffect?.overlapType switch
        {
            StatusEffectOverlapType.Single => _statusEffectCategoryDic.GetValueOrDefault(newEffect.GetCategoryId()),
            StatusEffectOverlapType.PerCharacter => _statusEffectCategoryCharDic.GetValueOrDefault(newEffect.GetCategoryId())?.GetValueOrDefault(newEffect.attackerzId),
            _ => null,
        };
    }

    /// <summary>Applies an effect without a check for overlaps. Replaces only an earlier record of this effect from the same attacker.</summary>
    public void ApplyCharStatusEffect(CharStatusEffect? charSE)
    {
        if (charSE is not { statusEffect: { } row })
            return;
        if (IsApplied(charSE))
            return;
        if (FindOther(charSE, isOfSameAttacker: true) is { } same)
            Remove(same, isRemoveList: true, eStatusEffectDeleteFlag.Delete, isReplaced: true);
        ApplySpecicalCharSE(charSE);
        AddStatusEffect(charSE);
        _statusEffectDic[charSE.statusEffectId] = charSE; // holds only the newest record of each effect
        charSE.OnAdded();
        if (charSE.IsPaused)
            return;
        var isBlessing = charSE.IsLenaSE();
        if (isBlessing)
            lenaLevel = (short)(row.level - 1); // counted from 0, row.level from 1
        AdaptUnits(isAdd: true, row, charSE);
        EnterCategory(charSE, row);
    }

    void EnterCategory(CharStatusEffect effect, StatusEffect row)
    {
        if (row.overlapType == StatusEffectOverlapType.Single)
        {
            _statusEffectCategoryDic[row.category] = effect;
        }
        else if (row.overlapType == StatusEffectOverlapType.PerCharacter)
        {
            if (!_statusEffectCategoryCharDic.TryGetValue(row.category, out var attackers))
            {
                attackers = [];
                _statusEffectCategoryCharDic.Add(row.category, attackers);
            }
            attackers[effect.attackerzId] = effect;
        }
    }

    void LeaveCategory(CharStatusEffect effect)
    {
        var category = effect.GetCategoryId();
        if (_statusEffectCategoryDic.GetValueOrDefault(category) == effect)
            _statusEffectCategoryDic.Remove(category);
        if (_statusEffectCategoryCharDic.TryGetValue(category, out var attackers) && attackers.GetValueOrDefault(effect.attackerzId) == effect)
            attackers.Remove(effect.attackerzId);
    }

    /// <summary>Removes the newest record of an effect. Earlier ones, from other attackers, stay.</summary>
    /// <param name="IsRemoveList">False keeps the record in the lists, for a caller that iterates over them.</param>
    public CharStatusEffect? RemoveCharStatusEffect(int id, bool IsRemoveList, eStatusEffectDeleteFlag deleteFlag)
    {
        var effect = GetCharStatusEffect(id);
        if (effect != null)
            Remove(effect, IsRemoveList, deleteFlag, isReplaced: false);
        return effect;
    }

    /// <param name="isRemoveList">False keeps the record in the lists, for a caller that iterates over them.</param>
    /// <param name="isReplaced">Whether another effect takes its place, so that a paused blessing stays paused.</param>
    void Remove(CharStatusEffect effect, bool isRemoveList, eStatusEffectDeleteFlag deleteFlag, bool isReplaced)
    {
        if (!IsApplied(effect))
            return;
        RemoveFromStatusEffectDic(effect);
        // The units of a paused effect are removed already.
        if (!effect.IsPaused && effect.statusEffect is { } row)
            AdaptUnits(isAdd: false, row, effect);
        RemoveSpecicalCharSE(effect); // ends a morph or damage over time
        if (isRemoveList)
            RemoveStatusEffect(effect);
        LeaveCategory(effect);
        effect.DeleteFlag = deleteFlag;
        effect.OnRemoved();
        var isBlessing = effect.IsLenaSE();
        if (!isBlessing)
            return;
        lenaLevel = 0; // also if another blessing continues below
        // Only the strongest blessing is active. If it ends, the next one continues.
        var isFree = !isReplaced && !_statusEffectCategoryDic.ContainsKey(effect.GetCategoryId());
        if (isFree && GetStatusEffectBestLena() is { IsPaused: true } best)
            ActivateSE(best);
    }

    /// <summary>Replaces the effect in <see cref="_statusEffectDic"/> by an earlier record from another attacker, or removes it.</summary>
    void RemoveFromStatusEffectDic(CharStatusEffect effect)
    {
        if (GetCharStatusEffect(effect.statusEffectId) != effect)
            return;
        if (FindOther(effect, isOfSameAttacker: false) is { } earlier)
            _statusEffectDic[effect.statusEffectId] = earlier;
        else
            _statusEffectDic.Remove(effect.statusEffectId);
    }

    /// <summary>Returns the newest other record of the same effect.</summary>
    CharStatusEffect? FindOther(CharStatusEffect effect, bool isOfSameAttacker)
    {
        for (var i = _statusEffectList.Count - 1; i >= 0; i--)
        {
            var other = _statusEffectList[i];
            if (other == effect || other.statusEffectId != effect.statusEffectId || other.IsDeleted())
                continue;
            if (!isOfSameAttacker || other.attackerzId == effect.attackerzId)
                return other;
        }
        return null;
    }

    /// <summary>Whether the effect is active or paused. A deleted one may still be in the list, while a caller iterates over it.</summary>
    bool IsApplied(CharStatusEffect effect) => !effect.IsDeleted() && _statusEffectList.Contains(effect);

    public void AddStatusEffect(CharStatusEffect effect)
    {
        if (effect.statusEffect is not { } row)
            return;
        AddStatusEffectType(row);
        _statusEffectList.Add(effect);
        // A new character record from the server may contain the effect already.
        if (row.broadCastType == eBroadCastType.All && !character.statusEffectList.Contains(effect))
            character.statusEffectList.Add(effect);
        var isBlessing = effect.IsLenaSE();
        if (isBlessing)
            _lenaSEList.Add(effect);
    }

    /// <summary>Removes an effect from the lists, but does not undo its units.</summary>
    public void RemoveStatusEffect(CharStatusEffect effect)
    {
        // Ends the type's time even if another effect of this type remains.
        RemoveStatusEffectType(effect.statusEffect?.statusType ?? eStatusEffectType.None);
        _statusEffectList.Remove(effect);
        _lenaSEList.Remove(effect);
        character.statusEffectList.Remove(effect);
    }

    public void RemoveDeletedStatusEffect()
    {
        _lenaSEList.RemoveAll(static effect => effect.IsDeleted());
        _statusEffectList.RemoveAll(static effect => effect.IsDeleted());
        character.statusEffectList.RemoveAll(static effect => effect.IsDeleted());
    }

    public void ClearStatusEffectByDead()
    {
        if (!HaveStatusEffect())
            return;
        // Listeners to a removal may apply or remove other effects.
        foreach (var effect in _statusEffectList.ToArray())
        {
            if (effect.statusEffect is not { isDeadKeep: true })
                Remove(effect, isRemoveList: false, eStatusEffectDeleteFlag.Delete, isReplaced: false);
        }
        RemoveDeletedStatusEffect();
    }

    /// <summary>Removes all effects without undoing their units, because the stats are reset as well.</summary>
    public void CharacterAI_ClearStatusEffect()
    {
        _statusEffectList.Clear();
        _statusEffectDic.Clear();
        _statusEffectCategoryDic.Clear();
        _statusEffectCategoryCharDic.Clear();
        _lenaSEList.Clear(); // blessings
        for (var type = eStatusEffectType.None; type < eStatusEffectType.__MAX__; type++)
            statufEffectEndTime[type] = 0;
        runeWord1 = runeWord2 = 0;
        dmgShieldPer = 0;
        disableBattleTarget = false;
        seDisableMove = seDisableAttack = seDisableSkill = 0;
        ClearProvocation();
        dotCount = 0;
        dotDmgDelta = 0;
        morphStatusEffect = null;
        OnRemoveConfusionStatusEffectUnit(); // confusion does not change the stats, but the sight
        statusEffectUnitRandomValueDict.Clear();
        extraDamageByCharCondition.Clear();
    }

    /// <summary>Returns the id of the pet that an effect has summoned; 0 if there is none.</summary>
    public int GetStatusPetId()
    {
        foreach (var effect in _statusEffectDic.Values)
        {
            if (effect.statusEffect is { petId: > 0 } row)
                return row.petId;
        }
        return 0;
    }

    public string MakeDebugText()
    {
        return List(nameof(_statusEffectList), _statusEffectList) + List(nameof(_lenaSEList), _lenaSEList);

        static string List(string name, List<CharStatusEffect> effects) =>
            $"----------------------- {name} ({effects.Count})------------------------- \n"
            + string.Concat(effects.Select(effect => FormattableString.Invariant($"{effect.statusEffectId} {effect.DeleteFlag} {effect.timeDuration}\n")));
    }
}
