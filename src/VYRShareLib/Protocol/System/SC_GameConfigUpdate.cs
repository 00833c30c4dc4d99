namespace VYRShareLib;

/// <summary>Whether the settings were stored. The client does not wait for it.</summary>
[Message(3121, 234)]
public partial class SC_GameConfigUpdate : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public Dictionary<string, string> accountConfigDic = [];
    [Wire(3)] public Dictionary<string, string> characterConfigDic = [];
}
