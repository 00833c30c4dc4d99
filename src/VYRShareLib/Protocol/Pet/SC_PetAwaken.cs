namespace VYRShareLib;

/// <summary>Whether the pet awoke.</summary>
[Message(3605, 432)]
public partial class SC_PetAwaken : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int petId;
}
