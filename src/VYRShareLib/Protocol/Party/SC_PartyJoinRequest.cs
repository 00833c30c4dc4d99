namespace VYRShareLib;

/// <summary>Someone asks to join, or the own request went out.</summary>
[Message(8105, 407)]
public partial class SC_PartyJoinRequest : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public CharacterDisplay requestCharacter = new();
}
