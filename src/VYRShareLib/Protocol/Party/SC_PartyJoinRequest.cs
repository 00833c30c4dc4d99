namespace VYRShareLib;

/// <summary>Another character's request to join the party, or the outcome of the player's own request.</summary>
[Message(8105, 407)]
public partial class SC_PartyJoinRequest : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public CharacterDisplay requestCharacter = new();
}
