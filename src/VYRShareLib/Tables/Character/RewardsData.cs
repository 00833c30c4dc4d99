namespace VYRShareLib;

/// <summary>Rewards for killing a monster, or for using a field object.</summary>
[TableRecord]
public partial class RewardsData
{
    [Index(1)] public virtual int chao { get; set; }
    [Index(2)] public virtual int contribute { get; set; }
    [Index(3)] public virtual int exp { get; set; }
    [Index(4), RefersTo("DropGroup.Id")] public virtual int dropList { get; set; }
    [Index(5)] public virtual eMonsterDropType dropType { get; set; }
}
