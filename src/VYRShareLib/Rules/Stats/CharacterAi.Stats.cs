namespace VYRShareLib;

// Stats of the character. Calc methods use its current stats, Simul methods those that are passed.
public partial class CharacterAi
{
    /// <summary>Adds the initial stats to those that the character has already.</summary>
    /// <param name="level">Level of a player. Other characters have the level of their table row.</param>
    public void InitStat(int level, CharacterStatData stat, Stat? itemStat, Stat? statGrow, Stat? petAwakenStat, Stat? statRune, Stat? statCollection)
    {
        if (stat.Type == eCharacterStatType.User)
        {
            characterStat.AddStat(PlayerStat(level, stat.Base!.characterClass));
            characterStat.AddStat(itemStat);
            characterStat.AddStat(statGrow);
            characterStat.AddStat(petAwakenStat);
            characterStat.AddStat(statRune);
            characterStat.AddStat(statCollection);
            return;
        }
        SetLevel(stat.Npc?.level ?? 0);
        if (stat.Type == eCharacterStatType.FieldObject)
            return;
        seDisableMove = stat.IsMovable ? 0 : 1; // a counter: the character moves only at 0
        if (stat.Battle is not { } battle)
            return;
        disableBattleCount = battle.disableBattleCount;
        characterStat.InitBattleStat(battle);
    }

    public int GetStat(eStat type) => characterStat.GetStat(type);

    public void CopyStat(ref Stat target) => target.AddStat(characterStat);

    public void AddStat(Stat? diff)
    {
        var dirty = eDirtyFlag.None;
        if (diff != null)
        {
            foreach (var (type, value) in diff)
            {
                characterStat.AddStatUnit(type, value);
                dirty = AddDirty(dirty, type);
            }
        }
        questEvents?.OnStatOver(characterStat); // advances quests that need a high stat
        HandleCharacterStat(dirty);
    }

    /// <summary>Returns the difference between the stats of two levels.</summary>
    public Stat MakeStatDiff(int prevLevel, int nextLevel) =>
        Difference(PlayerStat(prevLevel, characterClass), PlayerStat(nextLevel, characterClass));

    /// <summary>Returns the difference between the stats of the base class and the awakened class.</summary>
    public Stat MakeAwakenStatDiff(int baseCharacterId, int awakenCharacterId) =>
        Difference(PlayerStat(level, ClassOf(baseCharacterId)), PlayerStat(level, ClassOf(awakenCharacterId)));

    /// <summary>Changes the character to its awakened class. False if the awakened class does not belong to its base class.</summary>
    public bool CharacterAwaken(int baseCharacterId, int awakenCharacterId)
    {
        var awakened = DataManager.Instance.GetCharacterStatData(awakenCharacterId);
        if (awakened == null || awakened.GetBaseClassType() != ClassOf(baseCharacterId))
            return false;
        AddStat(MakeAwakenStatDiff(baseCharacterId, awakenCharacterId));
        character.characterId = simpleCharacter.characterId = awakenCharacterId;
        characterStatData = awakened;
        return true;
    }

    static eCharacterClassType ClassOf(int characterId) =>
        DataManager.Instance.GetCharacterStatData(characterId)?.Base?.characterClass ?? eCharacterClassType.None;

    static Stat PlayerStat(int level, eCharacterClassType type) => DataManager.Instance.GetPCStatData((short)level, type).GetStat();

    static Stat Difference(Stat before, Stat after)
    {
        var diff = new Stat();
        diff.SubStat(before);
        diff.AddStat(after);
        return diff;
    }

    public int CalcDropRate() => Stat.CalcDropRate(characterStat, Row);
    public int CalcSkillReduce() => Stat.CalcSkillReduce(characterStat, Row);
    public int CalcCriRate() => Stat.CalcCriRate(characterStat, Row);
    public int CalcCriDodRate() => Stat.CalcCriDodRate(characterStat, Row);
    public int CalcCriDmg() => Stat.CalcCriDmg(characterStat, Row);
    public int CalcCriDef() => Stat.CalcCriDef(characterStat, Row);
    public int CalcDodgeRate() => Stat.CalcDodgeRate(characterStat, Row);
    public int CalcHitRate() => Stat.CalcHitRate(characterStat, Row);
    public int CalcPotionRegen() => Stat.CalcPotionRegen(characterStat, Row);
    public int CalcHPRegen() => Stat.CalcHPRegen(characterStat, Row);
    public int CalcDef(eCreatureType attackRaceType) => Stat.CalcDef(characterStat, Row, attackRaceType);

    /// <summary>Returns the damage with the average of the weapon's range.</summary>
    public int SimulDmg() => SimulDmg(characterStat);
    public int SimulDmg(Stat stat) => Stat.CalcDmg(stat, Row, random: null);
    public int SimulHitRate(Stat stat) => Stat.CalcHitRate(stat, Row);
    public int SimulDodgeRate(Stat stat) => Stat.CalcDodgeRate(stat, Row);
    public int SimulCriRate(Stat stat) => Stat.CalcCriRate(stat, Row);
    public int SimulMaxHP(Stat stat) => Stat.CalcMaxHP(stat, Row);
    public int SimulCriDodRate(Stat stat) => Stat.CalcCriDodRate(stat, Row);
    public int SimulCriDmg(Stat stat) => Stat.CalcCriDmg(stat, Row);
    public int SimulCriDef(Stat stat) => Stat.CalcCriDef(stat, Row);
    public int SimulHPRegen(Stat stat) => Stat.CalcHPRegen(stat, Row);
    public int SimulDropRate(Stat stat) => Stat.CalcDropRate(stat, Row);
    public int SimulSkillReduce(Stat stat) => Stat.CalcSkillReduce(stat, Row);
    public int SimulDef(eCreatureType attackRaceType, Stat stat) => Stat.CalcDef(stat, Row, attackRaceType);
}
