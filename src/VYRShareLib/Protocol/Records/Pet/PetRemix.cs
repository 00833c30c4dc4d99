namespace VYRShareLib;

/// <summary>An offered pet, which the player takes or exchanges for another random one.</summary>
[WireRecord(77)]
public partial class PetRemix
{
    [Wire(1)] public virtual int remixId { get; set; }
    [Wire(2)] public virtual int petId { get; set; }
    [Wire(3)] public virtual int count { get; set; } // exchanges so far
    [Wire(4)] public virtual DateTime regDate { get; set; }
}
