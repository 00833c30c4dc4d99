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
        timeGroupId = zone.timeGroupId;
        processTime = zone.processTime;
        totalTime = zone.totalTime;
        buyCount = zone.buyCount;
        Calc();
    }

    public void Calc() => remainTime = totalTime - processTime;

    /// <summary>What is left stays until the next <see cref="Copy"/>.</summary>
    public void Clear()
    {
        timeGroupId = 0;
        processTime = 0;
        totalTime = 0;
        buyCount = 0;
    }
}
