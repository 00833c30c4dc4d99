namespace VYRShareLib;

/// <summary>The player's answer to a captcha.</summary>
[Message(17000, 357, Locks = true)]
public partial class CS_AuthReCaptha : LobbyPacket<CS_AuthReCaptha>
{
    [Wire(1)] public string? token;
}
