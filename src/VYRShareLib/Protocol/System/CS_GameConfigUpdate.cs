namespace VYRShareLib;

/// <summary>Requests to store changed settings of the account and the character.</summary>
[Message(3120, 233)]
public partial class CS_GameConfigUpdate : LobbyPacket<CS_GameConfigUpdate>
{
    [Wire(1)] public Dictionary<string, string> accountConfigDic = [];
    [Wire(2)] public Dictionary<string, string> characterConfigDic = [];
}
