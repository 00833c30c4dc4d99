namespace VYRShareLib;

/// <summary>A guild's bid for a castle.</summary>
[WireRecord(85)]
public partial class BiddingInfo
{
    [Wire(1)] public virtual long guildId { get; set; }
    [Wire(2)] public virtual string? guildName { get; set; }
    [Wire(3)] public virtual int emblemId { get; set; }
    [Wire(4)] public virtual long gold { get; set; }
    [Wire(5)] public virtual long blindGold { get; set; } // part of the bid from the time when bids were hidden, in addition to gold
    [Wire(6)] public virtual long charGuid { get; set; }
    [Wire(7)] public virtual string? charName { get; set; }
}
