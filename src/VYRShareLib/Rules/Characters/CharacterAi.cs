namespace VYRShareLib;

/// <summary>Rule state of one character in a zone: a player, monster, NPC or field object. Client and servers get the same results.</summary>
public partial class CharacterAi
{
    /// <param name="dirty">Changed values that others see.</param>
    public delegate void CharacterStatHandler(eDirtyFlag dirty);

    /// <summary>Character record as the server sends it.</summary>
    public Character character = new();

    /// <summary>Short record for distant players, kept in sync with <see cref="character"/>.</summary>
    public Character simpleCharacter = new();

    /// <summary>Row of the character table; null before <see cref="Init"/>.</summary>
    public CharacterStatData? characterStatData;

    public Stat characterStat = new();
    public long exp;
    public readonly Locomotion locomotion = new();

    /// <summary>Runs when values change that others see.</summary>
    public CharacterStatHandler? characterStatHandler;

    // Random sources and state for the owner of this object. The rules do not use them.
    public Random _battleRandom => field ??= new(Guid.NewGuid().GetHashCode());
    public Random _dropRandom => field ??= new(Guid.NewGuid().GetHashCode());
    public int spawnId;
    public float despawnTime;
    public long despawnTime_long;
    public int runeWord1, runeWord2;
    public int rideSpeed;

    // In seconds, counted down by the owner of this object.
    public float cooldownPeace; // no fighting while above 0
    public float cooldownCharState, cooldownPurple, cooldownReqTimeOut, cooldownSearchEnemy, cooldownNormalAttack;
    public long tradeApplyTimeOut;

    /// <summary>While above 0, the character does not take part in fights.</summary>
    public byte disableBattleCount;

    /// <summary>Whether the character cannot be targeted.</summary>
    public bool disableBattleTarget;

    public CharacterAi() => CharacterAI_ClearStatusEffect();

    /// <summary>Table row, for rules that need one.</summary>
    CharacterStatData Row => characterStatData!;

    [PublicAPI] public Character GetCharacter() => character;
    public CharacterStatData? GetCharacterStatData() => characterStatData;

    /// <summary>Sets up a character that appears in the zone.</summary>
    /// <param name="c">Character record. It must not be the current <see cref="character"/>, which is cleared.</param>
    /// <param name="isRespawn">Whether the character was here before: its quests and collections continue.</param>
    /// <param name="hasEvents">Whether the character's actions count towards quests and collections.</param>
    public void Init(Character c, bool isRespawn, long exp = 0, IEnumerable<Skill>? passiveSkills = null, Stat? itemStat = null, Stat? statGrow = null,
        Stat? petAwakenStat = null, Stat? statRune = null, Stat? collectionStat = null, bool hasEvents = false)
    {
        var row = DataManager.Instance.GetCharacterStatData(c.characterId) ?? throw new ArgumentException($"No character {c.characterId} in the tables", nameof(c));
        // Clears the old record, before the new one replaces it.
        Clear(isRespawn);
        if (hasEvents)
        {
            questEvents ??= new QuestEvents();
            collectionEvents ??= new CollectionEvents();
        }
        else
        {
            questEvents = null;
            collectionEvents = null;
        }
        this.exp = exp;
        character = c;
        characterStatData = row;
        InitStat(c.level, row, itemStat, statGrow, petAwakenStat, statRune, collectionStat);
        if (row.HasAi)
            c.skillIdentity = DataManager.Instance.loaderSkillGroup.GetMonsterSkillIdentity(row.GetSkillGroup());
        foreach (var skill in passiveSkills ?? [])
        {
            // Only the first unit of a passive skill counts.
            if (skill.skillSequence?.units is [{ statusEffect: { } effect }, ..])
                ApplyPassiveStatusEffect(effect);
        }
        var startsWithExtendedWeapon = GetInitExtendWeapon();
        SetWeaponAttackInfo(startsWithExtendedWeapon);
    }

    /// <summary>Resets the character. For a respawn it keeps quests, collections and the record except for ids and name.</summary>
    public virtual void Clear(bool isRespawn)
    {
        characterStatHandler = null;
        charGuId = 0;
        characterStat.Clear();
        if (!isRespawn)
        {
            questEvents?.ClearEvents();
            collectionEvents?.Clear();
            character.Clear();
        }
        CharacterAI_ClearBRaceDmgBullet();
        CharacterAI_ClearBattle();
        CharacterAI_ClearCooldown();
        CharacterAI_ClearStatusEffect();
        ClearLocomotion();
        ResetData(); // also clears the ids and the name in the record
    }

    public void ResetData()
    {
        exp = 0;
        zId = 0;
        charGuId = 0;
        SetName(null);
        disableBattleCount = 0;
        disableBattleTarget = false;
        runeWord1 = runeWord2 = 0;
        spawnId = 0;
        despawnTime = 0;
        rideSpeed = 0;
        ClearProvocation();
        seDisableMove = seDisableAttack = seDisableSkill = 0;
        lenaLevel = 0;
        _confusionStatusData.Clear();
        statusEffectUnitRandomValueDict.Clear();
    }

    public void CharacterAI_ClearBattle()
    {
        cooldownSearchEnemy = cooldownNormalAttack = cooldownCharState = cooldownPurple = cooldownPeace = 0;
        normalAttackType = eActionType.Attack1;
    }

    public void CharacterAI_ClearCooldown()
    {
        cooldownReqTimeOut = 0;
        tradeApplyTimeOut = 0;
    }

    public void ClearLocomotion() => locomotion.Clear();

    public static bool CanBattle(CharacterAi ch) =>
        !ch.IsDead() && ch.cooldownPeace <= 0 && ch.disableBattleCount == 0 && ch.Row.Type != eCharacterStatType.FieldObject;

    public bool CanMove() => seDisableMove == 0 && IsAlive() && Row.IsMovable;

    /// <param name="margin">Seconds by which the attack may start before its cooldown is over.</param>
    public bool CanNormalAttack(float margin) => seDisableAttack == 0 && IsAlive() && margin >= cooldownNormalAttack;

    public bool CanSkill() => seDisableSkill == 0 && IsAlive();
}
