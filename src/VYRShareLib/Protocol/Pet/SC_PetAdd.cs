namespace VYRShareLib;

/// <summary>Pets that the character gained.</summary>
[Message(3609, 435)]
public partial class SC_PetAdd : IPacket
{
    [Wire(1)] public Dictionary<int, Pet> petDic = [];
}
