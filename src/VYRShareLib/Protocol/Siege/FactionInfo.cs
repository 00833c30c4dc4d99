namespace VYRShareLib;

/// <summary>Friends and foes in a siege.</summary>
[WireRecord(476)]
public partial class FactionInfo
{
    [Wire(1)] public Dictionary<long, bool> factionDict = []; // by guild id, true for friends
}
