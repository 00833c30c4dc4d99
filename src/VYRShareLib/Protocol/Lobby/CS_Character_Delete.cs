namespace VYRShareLib;

/// <summary>Deletes a character, at once or after a wait.</summary>
[Message(6012, 346, Locks = true)]
public partial class CS_Character_Delete : LobbyPacket<CS_Character_Delete>
{
    [Wire(1)] public long charGuId;
    [Wire(2)] public string? name;
}
