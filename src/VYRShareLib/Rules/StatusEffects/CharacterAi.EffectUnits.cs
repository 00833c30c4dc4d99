using System.Numerics;

namespace VYRShareLib;

// Applies the units of status effects to the character.
public partial class CharacterAi
{
    /// <summary>Random values by unit id, set by the owner of this object.</summary>
    public readonly Dictionary<int, int> statusEffectUnitRandomValueDict = [];

    /// <summary>Extra damage against targets that have a status effect, by its type.</summary>
    public readonly Dictionary<eStatusEffectType, int> extraDamageByCharCondition = new(new StatusEffectTypeComparer());

    // Numbers of active effects that prevent moving, attacking and using skills.
    public int seDisableMove, seDisableAttack, seDisableSkill;

    public int dmgShieldPer;
    public int provokeTargetzId;
    public float provokeRange;
    public int provokeStatusEffectId;

    public CharStatusEffect? morphStatusEffect;

    public int dotCount; // active effects with damage over time
    public float dotDmgDelta;

    public bool hasProvokeStatusEffect() => provokeTargetzId != 0;

    /// <summary>Applies the effect of a passive skill. It has no effect record, so units that need one do nothing.</summary>
    public void ApplyPassiveStatusEffect(StatusEffect? row) => AdaptUnits(isAdd: true, row, userSE: null);

    public void RemovePassiveStatusEffect(StatusEffect? row) => AdaptUnits(isAdd: false, row, userSE: null);

    /// <summary>Applies the units of an effect to the character, or undoes them.</summary>
    /// <param name="userSE">The applied effect. If null, units that need it are skipped.</param>
    void AdaptUnits(bool isAdd, StatusEffect? row, CharStatusEffect? userSE)
    {
        if (row == null)
            return;
        foreach (var unit in row.unitList)
            AdaptStatusEffectUnit(isAdd, unit, userSE);
    }

    public void AdaptStatusEffectUnit(bool isAdd, StatusEffectUnit unit, CharStatusEffect? userSE)
    {
        var sign = isAdd ? 1 : -1;
        switch (unit.type)
        {
            case eStatusEffectUnit.StatAdd:
                AddStatUnit(stat: unit.value, sign * unit.amount);
                break;
            case eStatusEffectUnit.RandomValue when userSE != null:
                AddStatUnit(stat: unit.value, sign * userSE.randomValue);
                break;
            case eStatusEffectUnit.ExtraDmgToCondition:
                AddExtraDamage(condition: unit.value, sign * unit.amount);
                break;
            case eStatusEffectUnit.DmgShieldPer:
                dmgShieldPer = Math.Max(0, dmgShieldPer + sign * unit.amount);
                break;
            case eStatusEffectUnit.DisableBattleTarget:
                disableBattleTarget = isAdd; // not a counter: the first effect that ends resets it
                break;
            case eStatusEffectUnit.Confusion when userSE != null:
                if (!isAdd)
                    OnRemoveConfusionStatusEffectUnit();
                else if (userSE.attacker != null)
                    OnAddConfusionStatusEffectUnit(unit.value);
                break;
            case eStatusEffectUnit.DisableMove or eStatusEffectUnit.ForcePosRel or eStatusEffectUnit.ForcePos when userSE != null:
                if (isAdd)
                    PushOrStop(unit, userSE);
                seDisableMove = Math.Max(0, seDisableMove + sign);
                break;
            case eStatusEffectUnit.DisableAttack:
                seDisableAttack = Math.Max(0, seDisableAttack + sign);
                break;
            case eStatusEffectUnit.DisableSkill:
                seDisableSkill = Math.Max(0, seDisableSkill + sign);
                break;
            case eStatusEffectUnit.ProvokeTargetNumber:
                if (!isAdd)
                    ClearProvocation();
                else if (userSE != null)
                    provokeTargetzId = userSE.attackerzId;
                break;
        }
    }

    void AddStatUnit(int stat, int amount)
    {
        var type = Stat.ConvertType(stat);
        characterStat.AddStatUnit(type, amount);
        HandleCharacterStat(type);
    }

    void AddExtraDamage(int condition, int amount)
    {
        var type = (eStatusEffectType)condition;
        if (Enum.IsDefined(type))
            AddValueToExtraDamageByCharCondition(type, amount);
        else // the message means eStatusEffectType
            VYRLog.Error("invalid unit.value. that is not eCharacterCondition");
    }

    public void AddValueToExtraDamageByCharCondition(eStatusEffectType type, int value) =>
        extraDamageByCharCondition[type] = extraDamageByCharCondition.GetValueOrDefault(type) + value;

    /// <summary>Moves the character to the position in the effect record. If the record has none, pushes or stops the character and records where it is then.</summary>
    void PushOrStop(StatusEffectUnit unit, CharStatusEffect userSE)
    {
        if (userSE.afterPos is { } position)
            locomotion.Locate(position, force: false);
        else
            userSE.afterPos = MoveStatusEffect(unit.type, unit.amount, userSE.attacker);
    }

    /// <summary>Pushes the character away from the attacker, or stops it where it is.</summary>
    /// <param name="amount">Distance in tenths of a unit.</param>
    /// <param name="attacker">If null, the character is not pushed.</param>
    public VYRVector MoveStatusEffect(eStatusEffectUnit unit, int amount, CharacterAi? attacker)
    {
        // The range includes DisableAttack and DisableSkill, which stop the character too.
        if (unit is < eStatusEffectUnit.DisableMove or > eStatusEffectUnit.ForcePos)
            return default;
        var destination = position;
        var facing = forward;
        var isPushed = unit is eStatusEffectUnit.ForcePosRel or eStatusEffectUnit.ForcePos;
        if (isPushed && attacker != null)
        {
            facing = (position - attacker.position).Normalized();
            if (facing == Vector3.Zero)
                facing = attacker.forward;
            destination = unit == eStatusEffectUnit.ForcePos
                ? position + facing * (amount * Tenths)
                : attacker.position + facing * MathF.Max(amount * Tenths, Radius + attacker.Radius);
        }
        locomotion.Locate(destination, facing, force: false);
        return locomotion.MakeLocation(bNodeIndex: true);
    }

    /// <summary>Returns the random value that an effect gets if this character applies it.</summary>
    public int GetStatusEffectUnitRandomValue(StatusEffect row)
    {
        var value = 0;
        foreach (var unit in row.unitList)
        {
            if (unit.type == eStatusEffectUnit.RandomValue && statusEffectUnitRandomValueDict.TryGetValue(unit.id, out var rolled))
                value = rolled;
        }
        return value;
    }

    /// <summary>Registers an effect that morphs the character or deals damage over time.</summary>
    public void ApplySpecicalCharSE(CharStatusEffect se)
    {
        if (se.statusEffect is not { } row)
            return;
        if (row.morphId > 0)
            morphStatusEffect = se;
        if (!row.hasDOT)
            return;
        if (dotCount == 0)
            dotDmgDelta = 0; // used by the owner of this object; restarts with the first damage over time
        dotCount++;
        const float secondsPerTick = 3;
        se.dotTickCount = (int)(row.duration * 0.001f / secondsPerTick);
    }

    /// <summary>Undoes <see cref="ApplySpecicalCharSE"/>. The effect itself stays.</summary>
    public void RemoveSpecicalCharSE(CharStatusEffect se)
    {
        if (se.statusEffect is { morphId: > 0 })
            morphStatusEffect = null;
        if (se.statusEffect is { hasDOT: true })
            dotCount--;
    }

    void ClearProvocation()
    {
        provokeTargetzId = provokeStatusEffectId = 0;
        provokeRange = 0;
    }
}
