namespace VYRShareLib;

/// <summary>Requests a manor's data and the competing guilds.</summary>
[Message(11030, 150)]
public partial class CS_Manor_Info : ActorPacket<CS_Manor_Info>
{
    [Wire(1)] public int manorId;
}
