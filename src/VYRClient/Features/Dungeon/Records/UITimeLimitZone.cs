using VYRShareLib;

namespace VYRClient;

/// <summary>The seconds of one group of zones with a time limit.</summary>
public class UITimeLimitZone
{
    public int timeGroupId;
    public float processTime, totalTime, remainTime;
    public int buyCount;

    public UITimeLimitZone(TimeLimitZone zone) => Copy(zone);

    public void Copy(TimeLimitZone zone)
    {
        (timeGroupId, processTime, totalTime, buyCount) = (zone.timeGroupId, zone.processTime, zone.totalTime, zone.buyCount);
        Calc();
    }

    public void Calc() => remainTime = totalTime - processTime;

    /// <summary>What is left stays until the next <see cref="Copy"/>.</summary>
    public void Clear() => (timeGroupId, processTime, totalTime, buyCount) = (0, 0, 0, 0);
}
