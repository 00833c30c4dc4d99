namespace VYRShareLib;

/// <summary>A reward that a character won at a fountain.</summary>
[WireRecord(40)]
public partial class FountainRewardHistory
{
    [Wire(1)] public virtual string? charName { get; set; }
    [Wire(2)] public virtual int characterId { get; set; } // the character class
    [Wire(3)] public virtual byte rewardType { get; set; } // an eFountainRewardType
    [Wire(4)] public virtual int rewardId { get; set; } // an item, or the event of a world buff
    [Wire(5)] public virtual long rewardValue { get; set; }
    [Wire(6)] public virtual DateTime rewardDate { get; set; }
}
