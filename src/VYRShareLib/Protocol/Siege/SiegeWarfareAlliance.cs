namespace VYRShareLib;

/// <summary>An allied guild of a siege team.</summary>
[WireRecord(475)]
public partial class SiegeWarfareAlliance
{
    [Wire(1)] public long Id;
    [Wire(2)] public string? Name;
}
