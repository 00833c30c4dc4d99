namespace VYRShareLib;

/// <summary>Requests to throw a coin into a fountain, or to be blessed.</summary>
[Message(3352, 201)]
public partial class CS_FountainGetReward : ActorPacket<CS_FountainGetReward>
{
    [Wire(1)] public eFountainType fountainType;
    [Wire(2)] public eFountainRequestType requestType;
}
