namespace VYRShareLib;

/// <summary>A kill or a death between players. The other player is the target.</summary>
[WireRecord(78)]
public partial class PKRecord
{
    [Wire(1)] public virtual int recordId { get; set; }
    [Wire(2)] public virtual DateTime recordDate { get; set; }
    [Wire(3)] public virtual byte recordType { get; set; } // an eRecordType
    [Wire(4)] public virtual int characterId { get; set; } // the target's character class
    [Wire(5)] public virtual long targetCharGuId { get; set; }
    [Wire(6)] public virtual string? targetCharName { get; set; }
    [Wire(7)] public virtual long emblemId { get; set; }
    [Wire(8)] public virtual string? guildName { get; set; }
    [Wire(9)] public virtual long dropItemId1 { get; set; }
    [Wire(10)] public virtual long dropItemCount1 { get; set; }
    [Wire(11)] public virtual long dropItemId2 { get; set; }
    [Wire(12)] public virtual long dropItemCount2 { get; set; }
    [Wire(13)] public virtual long dropItemId3 { get; set; }
    [Wire(14)] public virtual long dropItemCount3 { get; set; }
    [Wire(15)] public virtual long dropItemId4 { get; set; }
    [Wire(16)] public virtual long dropItemCount4 { get; set; }
    [Wire(17)] public virtual long dropItemId5 { get; set; }
    [Wire(18)] public virtual long dropItemCount5 { get; set; }
    [Wire(19)] public virtual byte isInteraction { get; set; } // 1 after the player took revenge on the target or ridiculed it
    [Wire(20)] public virtual bool isConnnect { get; set; }
}
