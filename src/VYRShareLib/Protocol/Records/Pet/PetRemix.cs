namespace VYRShareLib;

/// <summary>An offer to mix a pet once more before taking it.</summary>
[WireRecord(77)]
public partial class PetRemix
{
    [Wire(1)] public virtual int remixId { get; set; }
    [Wire(2)] public virtual int petId { get; set; }
    [Wire(3)] public virtual int count { get; set; } // mixes made so far
    [Wire(4)] public virtual DateTime regDate { get; set; }
}
