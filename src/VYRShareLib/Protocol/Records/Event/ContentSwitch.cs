namespace VYRShareLib;

/// <summary>Whether a feature of the game is on.</summary>
[WireRecord(35)]
public partial class ContentSwitch
{
    [Wire(1)] public virtual short contentType { get; set; }
    [Wire(2)] public virtual short isOn { get; set; }
}
