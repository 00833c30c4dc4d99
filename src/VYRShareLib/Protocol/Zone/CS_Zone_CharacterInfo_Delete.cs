namespace VYRShareLib;

/// <summary>Tells which characters the client forgot. The client fills one such message again and again.</summary>
[Message(4070, 621)]
public partial class CS_Zone_CharacterInfo_Delete : ActorPacket<CS_Zone_CharacterInfo_Delete>
{
    [Wire(1)] public List<int> zIdList = [];

    public void Clear() => zIdList.Clear();
}
