namespace VYRShareLib;

/// <summary>A migrated character that is to be restored.</summary>
[WireRecord(72)]
public partial class MigrationRecoveryInfo
{
    [Wire(1)] public virtual int serverGroupId { get; set; }
    [Wire(2)] public virtual long uId { get; set; }
    [Wire(3)] public virtual long charGuId { get; set; }
    [Wire(4)] public virtual string? loginId { get; set; }
}
