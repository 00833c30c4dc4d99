/*
 * Identifies the wanted character by a name, which may be null, and a numeric id.
 */
namespace VYRShareLib;

/// <summary>Requests a character's profile.</summary>
[Message(8300, 424)]
public partial class CS_CommunityCharacterInfo : ActorPacket<CS_CommunityCharacterInfo>
{
    [Wire(1)] public string? charName;
    [Wire(2)] public long charGuId;
}
