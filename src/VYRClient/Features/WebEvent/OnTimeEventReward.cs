using VYRShareLib;

namespace VYRClient;

/// <summary>An event that gives a reward for playing at a certain time, with the day of its last reward.</summary>
public class OnTimeEventReward
{
    public OnTimeEventInfoForPacket data = new();

    /// <summary>Server time at which the reward was last requested or received.</summary>
    public DateTime lastUpdateDay;
}
