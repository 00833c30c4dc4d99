namespace VYRShareLib;

/// <summary>Requests to pay out a manor's collected tax to the guild.</summary>
[Message(11040, 158)]
public partial class CS_Manor_Tax_Divide : ActorPacket<CS_Manor_Tax_Divide>
{
    [Wire(1)] public int manorId;
}
