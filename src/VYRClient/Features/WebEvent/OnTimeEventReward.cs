using VYRShareLib;

namespace VYRClient;

/// <summary>An event that gives a reward for playing at a certain time, with the last day on which it did.</summary>
public class OnTimeEventReward
{
    public OnTimeEventInfoForPacket data = new();

    /// <summary>Server time at which the reward was last requested or received.</summary>
    public DateTime lastUpdateDay;
}
