namespace VYRShareLib;

/// <summary>Position of a party or guild member, for the map.</summary>
[WireRecord(74)]
public partial class CommunityMemberMapInfo
{
    [Wire(1)] public virtual string? name { get; set; }
    [Wire(2)] public virtual int level { get; set; }
    [Wire(3)] public virtual int zoneId { get; set; }
    [Wire(4)] public virtual long partyId { get; set; }
    [Wire(5)] public virtual long guildId { get; set; }
    [Wire(6)] public virtual VYRVector position { get; set; }
}
