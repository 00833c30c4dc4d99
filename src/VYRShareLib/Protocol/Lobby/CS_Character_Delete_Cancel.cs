namespace VYRShareLib;

/// <summary>Requests to keep a character whose deletion is pending.</summary>
[Message(6014, 348, Locks = true)]
public partial class CS_Character_Delete_Cancel : LobbyPacket<CS_Character_Delete_Cancel>
{
    [Wire(1)] public long charGuId;
    [Wire(2)] public string? name;
}
