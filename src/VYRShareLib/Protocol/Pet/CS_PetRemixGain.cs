namespace VYRShareLib;

/// <summary>Takes an offer's pet.</summary>
[Message(3614, 440, Locks = true)]
public partial class CS_PetRemixGain : ActorPacket<CS_PetRemixGain>
{
    [Wire(1)] public int remixId;
}
