namespace VYRShareLib;

/// <summary>The account's characters on all server groups.</summary>
[Message(1021, 373)]
public partial class SC_CharacterInAccount : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public List<AccountCharacterInfo> characterInfoList = [];
}
