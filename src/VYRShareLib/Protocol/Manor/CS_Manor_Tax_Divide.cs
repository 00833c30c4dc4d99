namespace VYRShareLib;

/// <summary>Pays out a manor's tax.</summary>
[Message(11040, 158)]
public partial class CS_Manor_Tax_Divide : ActorPacket<CS_Manor_Tax_Divide>
{
    [Wire(1)] public int manorId;
}
