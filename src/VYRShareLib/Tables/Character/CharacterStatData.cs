/*
 * Joins the separate records of one character into a single object and answers questions about it,
 * with a fallback wherever a record may be null. Init stores the records while the tables are
 * read. ConnectCommon in LoaderCharBaseStat sets modelData and Constant afterwards, so the size
 * properties throw if they are read before that step.
 */
namespace VYRShareLib;

/// <summary>A player class, monster, NPC or field object. Parts that do not apply to its <see cref="Type"/> are null.</summary>
[TableRecord]
public partial class CharacterStatData
{
    [Index(1)] public virtual eCharacterStatType Type { get; set; }
    [Index(2)] public virtual BaseData? Base { get; set; }
    [Index(3)] public virtual UserData? User { get; set; }
    [Index(4)] public virtual NpcData? Npc { get; set; }
    [Index(5)] public virtual AiData? Ai { get; set; }
    [Index(6)] public virtual BattleData? Battle { get; set; }
    [Index(7)] public virtual InteractionData? Interaction { get; set; }
    [Index(8)] public virtual RewardsData? Reward { get; set; }

    /// <summary>Constants without any bonus, for characters whose stats do not affect each other.</summary>
    public static readonly StatConstantData staticConst = new();

    // Set when the tables are linked, and never null after that.
    [JsonIgnore] public ModelData? modelData { get; set; }
    /// <summary>
    /// Player classes get the row for their character id. The others share the one staticConst
    /// instance, so writing to it through one character would change them all.
    /// </summary>
    [JsonIgnore] public StatConstantData? Constant { get; set; }

    /// <summary>
    /// Stores the records as given, without checks, and leaves modelData and Constant untouched.
    /// </summary>
    public void Init(eCharacterStatType t, BaseData? b, UserData? u, NpcData? n, AiData? a, BattleData? bs, InteractionData? i, RewardsData? r)
    {
        Type = t;
        Base = b;
        User = u;
        Npc = n;
        Ai = a;
        Battle = bs;
        Interaction = i;
        Reward = r;
    }

    public short GetEquipClassType() => User?.equipClassType ?? 0;

    /// <summary>Returns the class itself, or for an awakened class the one before its awakening.</summary>
    public eCharacterClassType GetBaseClassType()
    {
        // A class whose baseClassType is None falls through and returns its own characterClass, as
        // do characters without a User record.
        if (User is { baseClassType: not eCharacterClassType.None } user)
            return user.baseClassType;
        return Base?.characterClass ?? eCharacterClassType.None;
    }

    /// <summary>
    /// The fallback reacts to null and not to 0: a player class with group 0 gives 0, and Ai is
    /// asked only when there is no User record.
    /// </summary>
    public short GetSkillGroup() => User?.useSkillGroupId ?? Ai?.useSkillGroupId ?? 0;
    public short GetSkillGroupEx() => User?.useSkillGroupIdEx ?? 0;
    [PublicAPI] public eSectionLevel GetSectionLevel() => Npc?.sectionLevel ?? eSectionLevel.Level0;
    /// <summary>
    /// Characters without an Ai record, such as field objects, count as User here.
    /// </summary>
    public eRelationship GetRelationship() => Ai?.relationship ?? eRelationship.User;
    public byte GetAggressive() => Ai?.aggressive ?? 0;
    public int GetDropGroup() => Reward?.dropList ?? 0;

    public byte Sight => Ai?.sight ?? 1;
    /// <summary>
    /// Ai comes before User. Field objects have neither, so their range is 0 and CanNormalAttack is
    /// false.
    /// </summary>
    public short Range => Ai?.range ?? User?.range ?? 0;
    public byte Ally => Npc?.ally ?? 0;

    // Sizes of the model, in tenths of a metre.
    public byte Radius => modelData!.radius;
    public byte Height => modelData!.height;
    public short ColSize => modelData!.colSize;
    public float pickWidth => modelData!.pickWidth;
    public float pickHeight => modelData!.pickHeight;

    public bool CanNormalAttack => Range > 0;
    /// <summary>
    /// Player classes can be picked whatever their data says, and so can characters without an
    /// Interaction record.
    /// </summary>
    public bool IsNotPickable => Type != eCharacterStatType.User && Interaction is { isNotPickable: true };
    public bool HasAi => Npc is { mobAi: not 0 };
    /// <summary>
    /// A missing Ai record counts as movable, so this is true for player classes and field objects
    /// too.
    /// </summary>
    public bool IsMovable => Ai is null or { noMove: 0 };
    public bool IsStatusEffectImmune => Battle is { statusEffectImmune: 1 };

    /// <summary>
    /// Both bounds are exclusive: the Begin and End values themselves only mark the range.
    /// </summary>
    public bool IsBattleFieldObject => Npc is { npcType: > eNPCType.BattleObject_Begin and < eNPCType.BattleObject_End };
    public bool IsManorGuardianNpc => Npc is { npcType: eNPCType.ManorGuardian };
    public bool IsGuardianTowerNpc => Npc is { npcType: eNPCType.GuardianTower };
    public bool IsDoorTrigger => Npc is { npcType: eNPCType.Door };

    public bool IsManorBossNpc => IsGrade(eMonsterGrade.BlueBoss, eMonsterGrade.RedBoss);
    /// <summary>
    /// Starts one above Elite, so an Elite monster is not uncommon.
    /// </summary>
    public bool IsUncommonMonster => IsGrade(eMonsterGrade.Elite + 1, (eMonsterGrade)byte.MaxValue);
    public bool IsBossMonster => IsGrade(eMonsterGrade.BossMin, eMonsterGrade.BossMax);
    public bool IsEventBossMonster => IsGrade(eMonsterGrade.EventBossStart, eMonsterGrade.EventBossEnd);

    /// <summary>
    /// Includes both ends, and is false for characters without an Npc record, such as player
    /// classes.
    /// </summary>
    bool IsGrade(eMonsterGrade first, eMonsterGrade last) => Npc != null && Npc.mobGrade >= (int)first && Npc.mobGrade <= (int)last;
}
