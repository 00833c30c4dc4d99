namespace VYRShareLib;

/// <summary>Turns one content of the game on or off.</summary>
[WireRecord(35)]
public partial class ContentSwitch
{
    [Wire(1)] public virtual short contentType { get; set; }
    [Wire(2)] public virtual short isOn { get; set; }
}
