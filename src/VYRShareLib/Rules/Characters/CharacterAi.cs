namespace VYRShareLib;

/// <summary>What the rules know of one character in a zone: a player, a monster, an NPC or a field object. Client and servers come to the same results.</summary>
public partial class CharacterAi
{
    /// <param name="dirty">What shows now other than before.</param>
    public delegate void CharacterStatHandler(eDirtyFlag dirty);

    /// <summary>The character as the server describes it.</summary>
    public Character character = new();

    /// <summary>The short form for those far away, kept in step with <see cref="character"/>.</summary>
    public Character simpleCharacter = new();

    /// <summary>Its row of the character table, none until <see cref="Init"/>.</summary>
    public CharacterStatData? characterStatData;

    public Stat characterStat = new();
    public long exp;
    public readonly Locomotion locomotion = new();

    /// <summary>Told when shown values change.</summary>
    public CharacterStatHandler? characterStatHandler;

    // For the owner's rolls and bookkeeping; the rules never ask for them.
    public Random _battleRandom => field ??= new(Guid.NewGuid().GetHashCode());
    public Random _dropRandom => field ??= new(Guid.NewGuid().GetHashCode());
    public int spawnId;
    public float despawnTime;
    public long despawnTime_long;
    public int runeWord1, runeWord2;
    public int rideSpeed;

    // Seconds that the owner counts down.
    public float cooldownPeace; // no fighting while above 0
    public float cooldownCharState, cooldownPurple, cooldownReqTimeOut, cooldownSearchEnemy, cooldownNormalAttack;
    public long tradeApplyTimeOut;

    /// <summary>Above 0 the character takes no part in fights.</summary>
    public byte disableBattleCount;

    /// <summary>Nobody may aim at the character.</summary>
    public bool disableBattleTarget;

    public CharacterAi() => CharacterAI_ClearStatusEffect();

    /// <summary>The row, for rules that only make sense with one.</summary>
    CharacterStatData Row => characterStatData!;

    public Character GetCharacter() => character;
    public CharacterStatData? GetCharacterStatData() => characterStatData;

    /// <summary>Sets up a character that appears in the zone.</summary>
    /// <param name="c">Its record, another one than the character has now.</param>
    /// <param name="isRespawn">The character was here before: its quests and collections go on.</param>
    /// <param name="hasEvents">The character's deeds count for quests and collections.</param>
    public void Init(Character c, bool isRespawn, long exp = 0, IEnumerable<Skill>? passiveSkills = null, Stat? itemStat = null, Stat? statGrow = null,
        Stat? petAwakenStat = null, Stat? statRune = null, Stat? collectionStat = null, bool hasEvents = false)
    {
        var row = DataManager.Instance.GetCharacterStatData(c.characterId) ?? throw new ArgumentException($"No character {c.characterId} in the tables", nameof(c));
        Clear(isRespawn);
        questEvents = hasEvents ? questEvents ?? new QuestEvents() : null;
        collectionEvents = hasEvents ? collectionEvents ?? new CollectionEvents() : null;
        this.exp = exp;
        character = c;
        characterStatData = row;
        InitStat(c.level, row, itemStat, statGrow, petAwakenStat, statRune, collectionStat);
        if (row.HasAi)
            c.skillIdentity = DataManager.Instance.loaderSkillGroup.GetMonsterSkillIdentity(row.GetSkillGroup());
        foreach (var skill in passiveSkills ?? [])
        {
            if (skill.skillSequence?.units is [{ statusEffect: { } effect }, ..])
                ApplyPassiveStatusEffect(effect);
        }
        SetWeaponAttackInfo(GetInitExtendWeapon());
    }

    /// <summary>Forgets the character. Before it appears again, record and quests stay but for ids and name.</summary>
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
        ResetData();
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

    /// <param name="margin">Seconds by which the attack may come early.</param>
    public bool CanNormalAttack(float margin) => seDisableAttack == 0 && IsAlive() && margin >= cooldownNormalAttack;

    public bool CanSkill() => seDisableSkill == 0 && IsAlive();
}
