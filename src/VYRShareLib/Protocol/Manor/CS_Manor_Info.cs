namespace VYRShareLib;

/// <summary>Requests a manor, with the guilds that compete for it.</summary>
[Message(11030, 150)]
public partial class CS_Manor_Info : ActorPacket<CS_Manor_Info>
{
    [Wire(1)] public int manorId;
}
