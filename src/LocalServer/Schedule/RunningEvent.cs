using VYRShareLib;

namespace LocalServer;

/// <summary>One run of a timed event, in the servers' local time.</summary>
/// <param name="IsForced">started by <see cref="Schedule.Start"/>, not by the calendar</param>
public sealed record RunningEvent(ServerEventData Row, DateTime Start, DateTime End, bool IsForced = false);
