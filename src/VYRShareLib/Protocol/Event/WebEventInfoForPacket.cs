namespace VYRShareLib;

/// <summary>When an event runs.</summary>
[WireRecord(530)]
public partial class WebEventInfoForPacket
{
    [Wire(1)] public eEventType eventType { get; set; }
    [Wire(2)] public DateTime reserveStartTime { get; set; }
    [Wire(3)] public DateTime reserveEndTime { get; set; }
}
