namespace VYRShareLib;

/// <summary>Asks for the taxes of a manor.</summary>
[Message(11038, 152, Locks = true)]
public partial class CS_Manor_Tax_Info : ActorPacket<CS_Manor_Tax_Info>
{
    [Wire(1)] public int manorId;
}
