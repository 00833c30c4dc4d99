using VYRShareLib;

namespace VYRClient;

/// <summary>An event that rewards those who are there in time.</summary>
public class OnTimeEventReward
{
    public OnTimeEventInfoForPacket data = new();

    /// <summary>The server's time when the reward was last taken.</summary>
    public DateTime lastUpdateDay;
}
