namespace VYRShareLib;

/// <summary>Reports the characters that the client has removed. The client reuses one instance of this message.</summary>
[Message(4070, 621)]
public partial class CS_Zone_CharacterInfo_Delete : ActorPacket<CS_Zone_CharacterInfo_Delete>
{
    [Wire(1)] public List<int> zIdList = [];

    [PublicAPI] public void Clear() => zIdList.Clear();
}
