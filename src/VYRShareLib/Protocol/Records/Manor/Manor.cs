/*
 * Holds the state of one manor as a flat record: where it is, which guild owns it, the battle it
 * is in and its tax.
 */
namespace VYRShareLib;

/// <summary>A manor, its owner and its taxes.</summary>
[WireRecord(65)]
public partial class Manor
{
    [Wire(1)] public virtual int manorId { get; set; }
    [Wire(2)] public virtual int zoneId { get; set; }
    [Wire(3)] public virtual long guildId { get; set; }
    [Wire(4)] public virtual string? guildName { get; set; }
    /// <summary>
    /// A long here, but an int in ManorEntry, so copying it there needs a narrowing cast.
    /// </summary>
    [Wire(5)] public virtual long emblemId { get; set; }
    [Wire(6)] public virtual string? guildMasterName { get; set; }
    [Wire(7)] public virtual long guildMasterCharGuId { get; set; }
    [Wire(8)] public virtual int battleId { get; set; }
    [Wire(9)] public virtual short battleState { get; set; } // 2 while deliveries are hidden
    [Wire(10)] public virtual long accumGold { get; set; } // collected and not yet distributed
    [Wire(11)] public virtual int taxRate { get; set; }
    [Wire(12)] public virtual DateTime takeDate { get; set; }
    [Wire(13)] public virtual bool isWar { get; set; }
    /// <summary>
    /// Has no Wire number, unlike the properties above, and is null until something assigns it.
    /// </summary>
    public ManorData? data;
}
