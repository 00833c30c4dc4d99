namespace VYRShareLib;

/// <summary>Requests a new name for a character.</summary>
[Message(16500, 355, Locks = true)]
public partial class CS_ChangeNameService : LobbyPacket<CS_ChangeNameService>
{
    [Wire(1)] public long curCharGuId;
    [Wire(2)] public string? newCharName;
}
