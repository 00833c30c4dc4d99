namespace VYRShareLib;

/// <summary>Asks for all that can be known of characters so far seen in short form. The client fills one such message again and again.</summary>
[Message(4063, 619)]
public partial class CS_Zone_CharacterInfo : ActorPacket<CS_Zone_CharacterInfo>
{
    [Wire(1)] public List<int> zIdList = [];

    public void Clear() => zIdList.Clear();
}
