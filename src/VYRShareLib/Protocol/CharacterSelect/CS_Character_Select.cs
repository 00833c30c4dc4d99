namespace VYRShareLib;

/// <summary>Requests to play one of the account's characters.</summary>
[Message(6004, 342, Locks = true)]
public partial class CS_Character_Select : LobbyPacket<CS_Character_Select>
{
    [Wire(1)] public long charGuId;
}
