namespace VYRShareLib;

/// <summary>Friends and foes by guild.</summary>
[WireRecord(476)]
public partial class FactionInfo
{
    [Wire(1)] public Dictionary<long, bool> factionDict = [];
}
