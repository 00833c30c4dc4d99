/*
 * Holds a castle's owner, tax rate, collected taxes and weekly totals as a flat record. CopyTo
 * writes these values into an existing Castle, so code that holds a reference to that object sees
 * the new state without having to replace it.
 */
namespace VYRShareLib;

/// <summary>A castle, its owner and its taxes.</summary>
[WireRecord(84)]
public partial class Castle
{
    [Wire(1)] public virtual int Id { get; set; }
    /// <summary>
    /// An int, while Manor and CharDetailInfo keep their emblemId as a long.
    /// </summary>
    [Wire(2)] public virtual int emblem { get; set; }
    [Wire(3)] public virtual long guildId { get; set; } // below 1 without an owner
    [Wire(4)] public virtual string? ownerGuildName { get; set; }
    [Wire(5)] public virtual string? ownerGuildMasterName { get; set; }
    [Wire(6)] public virtual long ownerGuildMasterCharGuId { get; set; }
    [Wire(7)] public virtual int taxRate { get; set; } // percent
    [Wire(8)] public virtual long accumCash { get; set; } // collected and not yet distributed
    [Wire(9)] public virtual long accumGold { get; set; } // collected and not yet distributed
    [Wire(10)] public virtual DateTime taxChangeDate { get; set; }
    [Wire(11)] public virtual byte distributionType { get; set; } // an eSiegeDistType
    [Wire(12)] public virtual DateTime taxDistributionDate { get; set; }
    [Wire(13)] public virtual long weeklyCash { get; set; }
    [Wire(14)] public virtual long weeklyGold { get; set; }
    [Wire(15)] public virtual DateTime weeklyUpdateDate { get; set; }
    [Wire(16)] public virtual long battleId { get; set; }

    /// <summary>
    /// Overwrites all sixteen wire properties of the target, including with null or 0, so nothing
    /// of its former state survives in them. The list is kept by hand: a property added above must
    /// be added here too, or the target keeps its old value. A null target throws at the first
    /// assignment.
    /// </summary>
    public virtual void CopyTo(Castle target)
    {
        target.Id = Id;
        target.guildId = guildId;
        target.emblem = emblem;
        target.ownerGuildName = ownerGuildName;
        target.ownerGuildMasterCharGuId = ownerGuildMasterCharGuId;
        target.ownerGuildMasterName = ownerGuildMasterName;
        target.taxRate = taxRate;
        target.accumCash = accumCash;
        target.accumGold = accumGold;
        target.weeklyCash = weeklyCash;
        target.weeklyGold = weeklyGold;
        target.distributionType = distributionType;
        target.taxChangeDate = taxChangeDate;
        target.taxDistributionDate = taxDistributionDate;
        target.weeklyUpdateDate = weeklyUpdateDate;
        target.battleId = battleId;
    }
}
