namespace VYRShareLib;

/// <summary>Lines that a monster says in fights and at its death.</summary>
[TableRecord]
public partial class MonsterTalkData
{
    [Index(0), RefersTo("BaseData.characterId")] public virtual int monsterCharId { get; set; }
    [Index(1), TextKey] public virtual string[]? battleTalks { get; set; }
    [Index(2)] public virtual BattleTargetTypes battleTargetTypes { get; set; }
    [Index(3)] public virtual int battleTalkCoolTime { get; set; } // seconds
    [Index(4)] public virtual int battleTalkPercent { get; set; } // it speaks if a roll from 1 to 99 is not above this
    [Index(5), TextKey] public virtual string[]? deadTalks { get; set; }

    /// <summary>A monster with a single death line says it half of the time. With this many lines or more, it does not roll.</summary>
    public const int DeadTalkMinCountForPercent = 3;

    /// <summary>Opponents against whom it speaks. Chao means only players with chao points.</summary>
    public enum BattleTargetTypes : byte
    {
        Anybody = 0,
        Chao = 1,
    }

    public bool IsBattleTargetTypes(BattleTargetTypes types) => types == 0 ? battleTargetTypes == 0 : (battleTargetTypes & types) == types;
}
