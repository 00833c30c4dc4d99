namespace VYRShareLib;

/// <summary>When an event runs.</summary>
[WireRecord(530)]
public partial class WebEventInfoForPacket
{
    [Wire(1)] public eEventType eventType;
    [Wire(2)] public DateTime reserveStartTime;
    [Wire(3)] public DateTime reserveEndTime;
}
