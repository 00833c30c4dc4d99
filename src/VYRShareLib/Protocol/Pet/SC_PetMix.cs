namespace VYRShareLib;

/// <summary>The new pets, and what is left of the old ones.</summary>
[Message(3607, 434)]
public partial class SC_PetMix : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public List<int> petIdList = [];
    [Wire(3)] public Dictionary<int, Pet> petDic = [];
}
