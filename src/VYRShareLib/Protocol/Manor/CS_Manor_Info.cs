namespace VYRShareLib;

/// <summary>Asks how things stand with a manor.</summary>
[Message(11030, 150)]
public partial class CS_Manor_Info : ActorPacket<CS_Manor_Info>
{
    [Wire(1)] public int manorId;
}
