using VYRShareLib;

namespace VYRClient;

/// <summary>Daily play time in a group of zones, in seconds: used (processTime), allowed (totalTime) and left (remainTime).</summary>
public class UITimeLimitZone
{
    public int timeGroupId;
    public float processTime, totalTime, remainTime;
    public int buyCount;

    public UITimeLimitZone(TimeLimitZone zone) => Copy(zone);

    public void Copy(TimeLimitZone zone)
    {
        timeGroupId = zone.timeGroupId;
        processTime = zone.processTime;
        totalTime = zone.totalTime;
        buyCount = zone.buyCount;
        Calc(); // sets remainTime
    }

    public void Calc() => remainTime = totalTime - processTime;

    /// <summary>Clears all values but remainTime, which stays until the next <see cref="Copy"/>.</summary>
    [PublicAPI]
    public void Clear()
    {
        timeGroupId = 0;
        processTime = 0;
        totalTime = 0;
        buyCount = 0;
    }
}
