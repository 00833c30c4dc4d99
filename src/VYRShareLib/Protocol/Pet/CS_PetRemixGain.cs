namespace VYRShareLib;

/// <summary>Requests an offered pet, which the character then owns.</summary>
[Message(3614, 440, Locks = true)]
public partial class CS_PetRemixGain : ActorPacket<CS_PetRemixGain>
{
    [Wire(1)] public int remixId;
}
