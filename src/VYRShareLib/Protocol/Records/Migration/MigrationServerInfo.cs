namespace VYRShareLib;

/// <summary>A server group that a character can migrate to.</summary>
[WireRecord(70)]
public partial class MigrationServerInfo
{
    [Wire(1)] public virtual int serverGroupId { get; set; }
    [Wire(2)] public virtual string? name { get; set; }
    [Wire(3)] public virtual eMigrationServerState state { get; set; }
    [Wire(4)] public virtual int charSlotCount { get; set; } // characters that the account has on the server group
    [Wire(5)] public virtual int maxCharSlotCount { get; set; }
    [Wire(6)] public virtual short customConfig { get; set; } // an eServerCustomConfig
}
