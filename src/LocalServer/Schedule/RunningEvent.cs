using VYRShareLib;

namespace LocalServer;

/// <summary>One run of an event of the calendar, in the servers' local time.</summary>
/// <param name="IsForced">Started by a script or a test, not by its hour.</param>
public sealed record RunningEvent(ServerEventData Row, DateTime Start, DateTime End, bool IsForced = false);
