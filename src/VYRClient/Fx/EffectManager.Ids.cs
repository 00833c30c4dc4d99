/*
 * Names the numeric effect ids, so that callers need not repeat the numbers. Each value is written
 * out, so members can be reordered freely, but a changed number makes its name refer to another
 * effect. Passing a member as an int requires a cast.
 */
namespace VYRClient;

public partial class EffectManager
{
    /// <summary>Ids of the effects that the code refers to by name.</summary>
    public enum eEffectId
    {
        MatDead = 1,
        LootItem = 14,
        GainExp = 23,
        MonsterSpwan = 44,
        MatHit = 49,
        NormalHit = 50,
        CriticalHit = 51,
        BossComes = 56,
        BossStands = 57,
        PickingHead = 21059,
        Fall = 22054,
        StepOnGrass = 22301,
        StepOnStone = 22302,
        SiegeCrownEffectID = 41665,
        SiegeBlockEffectID = 45609,
        CurTargetGround = 47015,
        TargetCandidateMat = 59000,
        CollectingSoundEffectID = 70440,
        Defeat = 71018,
        QuestTouchNPCEffect = 94221,
        QuestTouchAutoAttackEffect = 94222,
        MarkExclamation = 205011,
        QuestsTeleportEffectID = 205217,
        Teleport = 207810,
        QuestMonsterEffect = 209150,
        MyPlayerLevelUp = 209152,
    }
}
