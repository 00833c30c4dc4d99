/*
 * Records who bought what in a castle's reward shop, how many and when, with the buyer's name and
 * rank stored in the entry itself.
 */
namespace VYRShareLib;

/// <summary>One purchase in a castle's reward shop.</summary>
[WireRecord(90)]
public partial class SiegeRewardShopHistory
{
    [Wire(1)] public virtual int siegeRewardShopId { get; set; }
    [Wire(2)] public virtual int itemId { get; set; }
    [Wire(3)] public virtual int buyCount { get; set; }
    [Wire(4)] public virtual string? charName { get; set; }
    [Wire(5)] public virtual int rank { get; set; } // the buyer's eGuildMemberPosition
    [Wire(6)] public virtual DateTime buyDate { get; set; }

    /// <summary>
    /// The argument is the source, whereas Castle.CopyTo takes the target.
    /// </summary>
    public virtual partial void Copy(SiegeRewardShopHistory source);
}
