using VYRShareLib;

namespace LocalServer;

/// <summary>One run of a calendar event, in the servers' local time.</summary>
/// <param name="IsForced">started by a script or a test, not by the calendar</param>
public sealed record RunningEvent(ServerEventData Row, DateTime Start, DateTime End, bool IsForced = false);
