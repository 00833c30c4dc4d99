namespace VYRShareLib;

/// <summary>An empty record, kept because peers know it.</summary>
[WireRecord(86)]
public partial class SiegeGoodsInfo
{
}
