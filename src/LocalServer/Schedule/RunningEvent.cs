using VYRShareLib;

namespace LocalServer;

/// <summary>One run of a timed event, in the servers' local time.</summary>
/// <param name="IsForced">true if started by <see cref="Schedule.Start"/>, false if by the calendar</param>
public sealed record RunningEvent(ServerEventData Row, DateTime Start, DateTime End, bool IsForced = false);
