namespace VYRShareLib;

/// <summary>Requests the full records of characters of which the client has the short form. The client reuses one instance of this message.</summary>
[Message(4063, 619)]
public partial class CS_Zone_CharacterInfo : ActorPacket<CS_Zone_CharacterInfo>
{
    [Wire(1)] public List<int> zIdList = [];

    [PublicAPI] public void Clear() => zIdList.Clear();
}
