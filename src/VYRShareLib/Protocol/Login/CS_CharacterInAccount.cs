namespace VYRShareLib;

/// <summary>Requests the account's characters on all server groups.</summary>
[Message(1020, 371)]
public partial class CS_CharacterInAccount : SessionPacket<CS_CharacterInAccount>;
