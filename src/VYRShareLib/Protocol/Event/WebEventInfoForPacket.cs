/*
 * Pairs an event type with its start and end times, as an entry of SC_WebEventInfo.
 */
namespace VYRShareLib;

/// <summary>Period of an event.</summary>
[WireRecord(530)]
public partial class WebEventInfoForPacket
{
    [Wire(1)] public eEventType eventType { get; set; }
    [Wire(2)] public DateTime reserveStartTime { get; set; }
    [Wire(3)] public DateTime reserveEndTime { get; set; }
}
