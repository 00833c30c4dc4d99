namespace VYRShareLib;

/// <summary>Requests a new character for the account.</summary>
[Message(6010, 344, Locks = true)]
public partial class CS_Characrer_Create : LobbyPacket<CS_Characrer_Create>
{
    [Wire(1)] public int characterId; // the character class
    [Wire(2)] public string? name;
    [Wire(3)] public byte styleId; // hair style in the top three bits, hair colour in the others
}
