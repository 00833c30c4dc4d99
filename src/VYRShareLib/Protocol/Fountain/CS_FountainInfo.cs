namespace VYRShareLib;

/// <summary>Asks what is in a fountain.</summary>
[Message(3350, 199)]
public partial class CS_FountainInfo : ActorPacket<CS_FountainInfo>
{
    [Wire(1)] public eFountainType type;
}
