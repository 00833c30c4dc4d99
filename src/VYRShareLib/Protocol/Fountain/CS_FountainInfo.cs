namespace VYRShareLib;

/// <summary>Requests the content of a fountain and its recent winners.</summary>
[Message(3350, 199)]
public partial class CS_FountainInfo : ActorPacket<CS_FountainInfo>
{
    [Wire(1)] public eFountainType type;
}
