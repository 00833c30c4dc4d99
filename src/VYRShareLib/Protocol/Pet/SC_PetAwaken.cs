namespace VYRShareLib;

/// <summary>The outcome of an attempt to awaken a pet.</summary>
[Message(3605, 432)]
public partial class SC_PetAwaken : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int petId;
}
