using VYRShareLib;

namespace VYRClient;

/// <summary>A requested or received reward for playing at a certain time.</summary>
public class OnTimeEventReward
{
    public OnTimeEventInfoForPacket data = new();

    /// <summary>Server time at which the client requested the reward, or learned that it was received.</summary>
    public DateTime lastUpdateDay;
}
