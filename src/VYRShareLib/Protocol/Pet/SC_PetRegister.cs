namespace VYRShareLib;

/// <summary>The registered pet, 0 for none.</summary>
[Message(3603, 430)]
public partial class SC_PetRegister : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int petId;
}
