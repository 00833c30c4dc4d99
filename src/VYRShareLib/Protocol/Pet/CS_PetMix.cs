namespace VYRShareLib;

/// <summary>Requests to mix pets into a new one.</summary>
[Message(3606, 433)]
public partial class CS_PetMix : ActorPacket<CS_PetMix>
{
    [Wire(1)] public Dictionary<int, int> mixPetDic = []; // counts by petId
}
