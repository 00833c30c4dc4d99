namespace VYRShareLib;

/// <summary>One of the account's characters, on any server group.</summary>
[WireRecord(372)]
public partial class AccountCharacterInfo
{
    [Wire(1)] public int serverGroupId;
    [Wire(2)] public string? charName;
}
