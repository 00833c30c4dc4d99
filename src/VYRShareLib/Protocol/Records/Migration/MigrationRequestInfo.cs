namespace VYRShareLib;

/// <summary>A character's migration to another server group, with the product that pays for it.</summary>
[WireRecord(71)]
public partial class MigrationRequestInfo
{
    [Wire(1)] public virtual int bmType { get; set; }
    [Wire(2)] public virtual int bmId { get; set; }
    [Wire(3)] public virtual int beforeServerGroupId { get; set; }
    [Wire(4)] public virtual int targetServerGroupId { get; set; }
    [Wire(5)] public virtual string? loginId { get; set; }
    [Wire(6)] public virtual long uId { get; set; }
    [Wire(7)] public virtual long charGuId { get; set; }
    [Wire(8)] public virtual int characterId { get; set; }
    [Wire(9)] public virtual string? charName { get; set; }
    [Wire(10)] public virtual string? reqCharName { get; set; } // requested name on the new server group
    [Wire(11)] public virtual ulong logEventIdx { get; set; }
}
