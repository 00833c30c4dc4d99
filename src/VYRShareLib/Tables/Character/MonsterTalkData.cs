namespace VYRShareLib;

/// <summary>Lines that a monster says in fights and at its death.</summary>
[TableRecord]
public partial class MonsterTalkData
{
    [Index(0), RefersTo("BaseData.characterId")] public virtual int monsterCharId { get; set; }
    [Index(1), TextKey] public virtual string[]? battleTalks { get; set; }
    [Index(2)] public virtual BattleTargetTypes battleTargetTypes { get; set; }
    [Index(3)] public virtual int battleTalkCoolTime { get; set; } // seconds
    [Index(4)] public virtual int battleTalkPercent { get; set; } // the monster speaks if a random number from 1 to 99 is at most this value
    [Index(5), TextKey] public virtual string[]? deadTalks { get; set; }

    /// <summary>Number of death lines from which a monster always speaks when it dies. A monster with a single line says it half of the time.</summary>
    public const int DeadTalkMinCountForPercent = 3;

    /// <summary>Opponents against whom the monster speaks. Chao means only players with chao points.</summary>
    public enum BattleTargetTypes : byte
    {
        Anybody = 0,
        Chao = 1,
    }

    public bool IsBattleTargetTypes(BattleTargetTypes types) => types == 0 ? battleTargetTypes == 0 : (battleTargetTypes & types) == types;
}
