using Engine;

namespace VYRClient;

/// <summary>The time since the last SC_ZoneEnter message, measured with <see cref="GameManager.GetServerLocalTime"/>.</summary>
public static class GameTime
{
    static float floatTime = -1;
    static int lastUpdateFrameCount = -1;
    static DateTime startTime;

    public static void Initialize()
    {
        floatTime = -1;
        lastUpdateFrameCount = -1;
        startTime = DateTime.MinValue;
        // Sets startTime, because this is the first call after the reset.
        GetRealtime();
    }

    /// <summary>Returns the seconds since <see cref="Initialize"/>. The value does not change within a frame.</summary>
    public static float GetRealtime()
    {
        // Starts to measure the time at this call if startTime is not set yet.
        if (startTime == DateTime.MinValue)
        {
            floatTime = 0;
            lastUpdateFrameCount = Clock.FrameCount;
            startTime = GameManager.Instance.GetServerLocalTime();
        }
        else if (lastUpdateFrameCount != Clock.FrameCount)
        {
            floatTime = (float)(GameManager.Instance.GetServerLocalTime() - startTime).TotalSeconds;
            lastUpdateFrameCount = Clock.FrameCount;
        }
        return floatTime;
    }
}
