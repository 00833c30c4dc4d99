namespace VYRShareLib;

/// <summary>Requests to delete a character, at once or after a waiting period.</summary>
[Message(6012, 346, Locks = true)]
public partial class CS_Character_Delete : LobbyPacket<CS_Character_Delete>
{
    [Wire(1)] public long charGuId;
    [Wire(2)] public string? name;
}
