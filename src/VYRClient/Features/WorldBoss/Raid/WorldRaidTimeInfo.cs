using Engine;

namespace VYRClient;

/// <summary>The current phase of the world raid, and the time at which that phase ends.</summary>
public class WorldRaidTimeInfo
{
    public enum eWorldRaidTimeState { Init, Ready, BattleTime, End }

    public eWorldRaidTimeState TimeState { get; private set; }

    /// <summary>Despite its name, the current phase's end, in seconds of <see cref="Clock.CalendarTime"/>.</summary>
    public double RemainWaitingSecond { get; private set; }

    public bool IsUnderWay => TimeState is eWorldRaidTimeState.Ready or eWorldRaidTimeState.BattleTime;
    public bool IsReady => TimeState == eWorldRaidTimeState.Ready;

    public void SetWorldRaidTimeState(eWorldRaidTimeState state) => TimeState = state;
    public void SetRemainWorldRaidTime(double remainTimeMs) => RemainWaitingSecond = Clock.CalendarTime + remainTimeMs / 1000;
    public TimeSpan GetRemainWorldRaidTime() => TimeSpan.FromSeconds(Math.Max(0, RemainWaitingSecond - Clock.CalendarTime));
    [PublicAPI] public TimeSpan GetClientWorldRaidTime() => GetRemainWorldRaidTime();
    public void Reset()
    {
        TimeState = eWorldRaidTimeState.Init;
        RemainWaitingSecond = 0;
    }
}
