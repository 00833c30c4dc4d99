namespace VYRShareLib;

/// <summary>A temporary ban of a character from one feature.</summary>
[WireRecord(28)]
public partial class CharacterRestriction
{
    [Wire(1)] public virtual short contentType { get; set; }
    [Wire(2)] public virtual string? qwsnId { get; set; } // the account's number at the publisher
    [Wire(3)] public virtual long charGuId { get; set; }
    [Wire(4)] public virtual string? charName { get; set; }
    [Wire(5)] public virtual DateTime startTime { get; set; }
    [Wire(6)] public virtual DateTime endTime { get; set; }
    [Wire(7)] public virtual byte isValid { get; set; }
    [Wire(8)] public virtual int count { get; set; }
    [Wire(10)] public virtual string? reason { get; set; }
}
