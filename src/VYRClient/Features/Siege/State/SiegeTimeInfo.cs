using Engine;

namespace VYRClient;

/// <summary>The phase and the countdowns of a siege day.</summary>
public class SiegeTimeInfo
{
    public enum eSiegeTimeState { WaitingTime, BlindTime, ReadyBattle, BattleTime, End, Init }

    const float REFRESH_CASTLE_TIME = 60, REFRESH_BID_RANKING_TIME = 5, REFRESH_DIST_GUILD_TIME = 60, REFRESH_DIST_ALLIANCE_TIME = 60;
    const float REFRESH_SHOP_RECEIPT_TIME = 5, REFRESH_SIEGE_SHOP_TIME = 5;

    public eSiegeTimeState TimeState { get; private set; } = eSiegeTimeState.Init;
    public bool IsBattleTime => TimeState == eSiegeTimeState.BattleTime;

    /// <summary>End of the phase, in seconds of <see cref="Clock.CalendarTime"/>.</summary>
    public double RemainWaitingSecond { get; private set; }

    /// <summary>Time at which the crown's holder wins, in seconds of <see cref="Clock.RealTime"/>.</summary>
    public double RemainCrownSecond { get; private set; }

    // Earliest time at which each request can be sent again.
    public float LastRefreshCastleTime { get; private set; }
    public float LastRefreshRankingTime { get; private set; }
    public float LastRefreshDistGuildTime { get; private set; }
    public float LastRefreshDistAllianceTime { get; private set; }
    public float LastRefreshShopReceiptime { get; private set; }
    public float LastRefreshSiegeShoptime { get; private set; }

    public static float Now => (float)Clock.RealTime;

    // These methods return whether the cooldown of a request is over.
    public bool IsCastleTime() => LastRefreshCastleTime < Now;
    public bool IsBidRankingTime() => LastRefreshRankingTime < Now;
    public bool IsDistTime() => LastRefreshDistGuildTime < Now;
    public bool IsAllianceDistTime() => LastRefreshDistAllianceTime < Now;
    public bool IsReceiptTime() => LastRefreshShopReceiptime < Now;
    public bool IsSiegeShopTime() => LastRefreshSiegeShoptime < Now;

    // These methods start the cooldown of a request.
    public void SetCastleTime() => LastRefreshCastleTime = Now + REFRESH_CASTLE_TIME;
    public void SetBidRankingTime() => LastRefreshRankingTime = Now + REFRESH_BID_RANKING_TIME;
    public void SetDistTime() => LastRefreshDistGuildTime = Now + REFRESH_DIST_GUILD_TIME;
    public void SetAllianceDistTime() => LastRefreshDistAllianceTime = Now + REFRESH_DIST_ALLIANCE_TIME;
    public void SetReceiptTime() => LastRefreshShopReceiptime = Now + REFRESH_SHOP_RECEIPT_TIME;
    [PublicAPI] public void SetSiegeShopTime() => LastRefreshSiegeShoptime = Now + REFRESH_SIEGE_SHOP_TIME;

    /// <summary>Sets the end of the phase. Also sets <see cref="eSiegeTimeState.WaitingTime"/>, so set any other state afterwards.</summary>
    public void SetRemainSiegeTime(double milliseconds)
    {
        RemainWaitingSecond = Clock.CalendarTime + milliseconds / 1000;
        TimeState = eSiegeTimeState.WaitingTime;
    }

    public void SetRemainCrownTime(double milliseconds) => RemainCrownSecond = Clock.RealTime + milliseconds / 1000;
    public void SetSiegeTimeState(eSiegeTimeState state) => TimeState = state;

    public TimeSpan GetRemainSiegeTime() => Left(RemainWaitingSecond - Clock.CalendarTime);
    public TimeSpan GetClientSiegeTime() => GetRemainSiegeTime();
    public TimeSpan GetRemainCrownTime() => Left(RemainCrownSecond - Clock.RealTime);

    /// <summary>Clears the phase and the crown's countdown. The cooldowns of requests stay.</summary>
    public void Reset()
    {
        RemainWaitingSecond = 0;
        RemainCrownSecond = 0;
        TimeState = eSiegeTimeState.Init;
    }

    public static string IconOf(eSiegeTimeState phase) => phase switch
    {
        eSiegeTimeState.ReadyBattle => "Icon_HUD_siegeReady",
        eSiegeTimeState.BattleTime => "Icon_HUD_siegeIng",
        _ => "Icon_HUD_siegeTender",
    };

    static TimeSpan Left(double seconds) => TimeSpan.FromSeconds(Math.Max(0, seconds));
}
