namespace VYRShareLib;

/// <summary>A pet of the character, with the number of its copies.</summary>
[WireRecord(76)]
public partial class Pet
{
    public const int Awakened = 2;

    [Wire(1)] public virtual int petId { get; set; }
    [Wire(2)] public virtual int state { get; set; }
    [Wire(3)] public virtual int count { get; set; }
    public virtual PetData? petData { get; set; }

    public bool IsAwakened => state == Awakened;
}
