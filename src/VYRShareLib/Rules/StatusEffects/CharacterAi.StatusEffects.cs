namespace VYRShareLib;

/// <summary>The status effects of the character: which are there, how new ones get along with them, and how they go.</summary>
public partial class CharacterAi
{
    /// <summary>The newest record of each effect, active or held.</summary>
    public readonly Dictionary<int, CharStatusEffect> _statusEffectDic = [];

    /// <summary>Those that allow no other of their category.</summary>
    public readonly Dictionary<int, CharStatusEffect> _statusEffectCategoryDic = [];

    /// <summary>Those that allow no other of their category from the same attacker.</summary>
    public readonly Dictionary<int, Dictionary<int, CharStatusEffect>> _statusEffectCategoryCharDic = [];

    /// <summary>All of them, first applied first.</summary>
    public readonly List<CharStatusEffect> _statusEffectList = [];

    public readonly List<CharStatusEffect> effectList = [];

    public bool HaveStatusEffect() => _statusEffectDic.Count > 0;
    public List<CharStatusEffect> GetStatusEffectList() => _statusEffectList;
    public CharStatusEffect? GetCharStatusEffect(int id) => _statusEffectDic.GetValueOrDefault(id);

    /// <summary>Each effect once. The list holds until the next call.</summary>
    public List<CharStatusEffect> MakeCharStatusEffectList()
    {
        effectList.Clear();
        foreach (var effect in _statusEffectDic.Values)
            effectList.Add(effect);
        return effectList;
    }

    /// <summary>Applies an effect, or adds its time to one that is there, or drops it for a stronger one.</summary>
    /// <param name="tCreate">Not used. Callers pass it.</param>
    /// <param name="customDuration">Seconds; 0 for those of the table.</param>
    /// <param name="uSE">The effect as the server applied it.</param>
    public CharStatusEffect? ApplyStatusEffect(CharacterAi? att, StatusEffect? effect, long tCreate, float customDuration, CharStatusEffect? uSE)
    {
        if (effect is not { id: not 0 })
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
            if (oldLevel < newLevel && old.IsLenaSE())
                StopSE(old);
            else
                Remove(old, isRemoveList: true, eStatusEffectDeleteFlag.Delete, makesRoom: true);
        }
        ApplyCharStatusEffect(uSE);
        return uSE;
    }

    static void Extend(CharStatusEffect effect, float seconds)
    {
        AdjustTimeDuration(effect);
        effect.timeDuration += seconds;
        if (effect.IsLenaSE())
            effect.timeDuration = MathF.Min(effect.timeDuration, DataManager.Instance.GetConfigConstatant().lenaBlessMaxStack);
        ResetClientDurationTime(effect);
    }

    /// <summary>The effect in force that the new one has to compete with.</summary>
    public CharStatusEffect? SearchOverlappedStatusEffect(CharStatusEffect newEffect) => newEffect.IsHeld ? null : newEffect.statusEffect?.overlapType switch
    {
        StatusEffectOverlapType.Single => _statusEffectCategoryDic.GetValueOrDefault(newEffect.GetCategoryId()),
        StatusEffectOverlapType.PerCharacter => _statusEffectCategoryCharDic.GetValueOrDefault(newEffect.GetCategoryId())?.GetValueOrDefault(newEffect.attackerzId),
        _ => null,
    };

    /// <summary>Applies an effect beside all others. Only an earlier one of the same kind from the same attacker makes room.</summary>
    public void ApplyCharStatusEffect(CharStatusEffect? charSE)
    {
        if (charSE is not { statusEffect: { } row })
            return;
        if (IsApplied(charSE))
            return;
        if (FindOther(charSE, isOfSameAttacker: true) is { } same)
            Remove(same, isRemoveList: true, eStatusEffectDeleteFlag.Delete, makesRoom: true);
        ApplySpecicalCharSE(charSE);
        AddStatusEffect(charSE);
        _statusEffectDic[charSE.statusEffectId] = charSE;
        charSE.OnAdded();
        if (charSE.IsHeld)
            return;
        if (charSE.IsLenaSE())
            lenaLevel = (short)(row.level - 1);
        AdaptUnits(true, row, charSE);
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

    /// <summary>Takes off the newest record of an effect. An earlier one, from another attacker, stays.</summary>
    /// <param name="IsRemoveList">False leaves it in the lists, for a caller who walks them.</param>
    public CharStatusEffect? RemoveCharStatusEffect(int id, bool IsRemoveList, eStatusEffectDeleteFlag deleteFlag)
    {
        var effect = GetCharStatusEffect(id);
        if (effect != null)
            Remove(effect, IsRemoveList, deleteFlag, makesRoom: false);
        return effect;
    }

    /// <param name="makesRoom">For another effect: a held blessing has to wait on.</param>
    void Remove(CharStatusEffect effect, bool isRemoveList, eStatusEffectDeleteFlag deleteFlag, bool makesRoom)
    {
        if (!IsApplied(effect))
            return;
        ForgetNewest(effect);
        // What is held has no units in force.
        if (!effect.IsHeld && effect.statusEffect is { } row)
            AdaptUnits(false, row, effect);
        RemoveSpecicalCharSE(effect);
        if (isRemoveList)
            RemoveStatusEffect(effect);
        LeaveCategory(effect);
        effect.DeleteFlag = deleteFlag;
        effect.OnRemoved();
        if (!effect.IsLenaSE())
            return;
        lenaLevel = 0;
        var isFree = !makesRoom && !_statusEffectCategoryDic.ContainsKey(effect.GetCategoryId());
        if (isFree && GetStatusEffectBestLena() is { IsHeld: true } best)
            ActivateSE(best);
    }

    /// <summary>The same effect from another attacker takes its place.</summary>
    void ForgetNewest(CharStatusEffect effect)
    {
        if (GetCharStatusEffect(effect.statusEffectId) != effect)
            return;
        if (FindOther(effect, isOfSameAttacker: false) is { } earlier)
            _statusEffectDic[effect.statusEffectId] = earlier;
        else
            _statusEffectDic.Remove(effect.statusEffectId);
    }

    /// <summary>The newest other record of the same effect.</summary>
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

    /// <summary>A record that was taken off stays in the list while someone walks it.</summary>
    bool IsApplied(CharStatusEffect effect) => !effect.IsDeleted() && _statusEffectList.Contains(effect);

    public void AddStatusEffect(CharStatusEffect effect)
    {
        if (effect.statusEffect is not { } row)
            return;
        AddStatusEffectType(row);
        _statusEffectList.Add(effect);
        // A record that has just come from the server may list the effect already.
        if (row.broadCastType == eBroadCastType.All && !character.statusEffectList.Contains(effect))
            character.statusEffectList.Add(effect);
        if (effect.IsLenaSE())
            _lenaSEList.Add(effect);
    }

    /// <summary>Takes an effect out of the lists only.</summary>
    public void RemoveStatusEffect(CharStatusEffect effect)
    {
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
        // Whoever hears of a removal may apply or remove others.
        foreach (var effect in _statusEffectList.ToArray())
        {
            if (effect.statusEffect is not { isDeadKeep: true })
                Remove(effect, isRemoveList: false, eStatusEffectDeleteFlag.Delete, makesRoom: false);
        }
        RemoveDeletedStatusEffect();
    }

    /// <summary>Forgets all effects without taking their units off: the stats start anew.</summary>
    public void CharacterAI_ClearStatusEffect()
    {
        _statusEffectList.Clear();
        _statusEffectDic.Clear();
        _statusEffectCategoryDic.Clear();
        _statusEffectCategoryCharDic.Clear();
        _lenaSEList.Clear();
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
        OnRemoveConfusionStatusEffectUnit();
        statusEffectUnitRandomValueDict.Clear();
        extraDamageByCharCondition.Clear();
    }

    /// <summary>The pet that an effect has called, 0 for none.</summary>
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
