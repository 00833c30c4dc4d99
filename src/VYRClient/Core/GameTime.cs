using Engine;

namespace VYRClient;

/// <summary>Seconds since the zone was entered, on the server's clock. All of a frame sees the same value.</summary>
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
        GetRealtime();
    }

    public static float GetRealtime()
    {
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
