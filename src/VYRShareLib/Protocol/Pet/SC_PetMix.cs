namespace VYRShareLib;

/// <summary>The pets that a mix created, and the changed records of the character's pets.</summary>
[Message(3607, 434)]
public partial class SC_PetMix : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public List<int> petIdList = [];
    [Wire(3)] public Dictionary<int, Pet> petDic = [];
}
