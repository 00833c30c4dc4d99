namespace VYRShareLib;

/// <summary>Requests a manor's tax rate, collected tax and distribution.</summary>
[Message(11038, 152, Locks = true)]
public partial class CS_Manor_Tax_Info : ActorPacket<CS_Manor_Tax_Info>
{
    [Wire(1)] public int manorId;
}
