/*
 * Handles the reply to a bought flight ticket: a success is tracked, unlocks an achievement and
 * starts the flight music, while a failure ends the method before any of these.
 */
using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    const int FlightMusic = 70442;

    /// <summary>The beast and its route follow in messages of their own.</summary>
    [Packet(11019, typeof(SC_BuyFlightTicket))]
    public void Process_SC_FLIGHT_MOVE(IPacket packet)
    {
        if (!Succeeded(packet))
            return;
        PlatformManager.Instance.EventTracking(ThirdPartySymbols._FUNNEL_06_EnterWorld);
        PlatformManager.Instance.OnAchievementClear(ThirdPartySymbols._ACHIEVEMENT_Wyvern);
        BGMManager.Instance.PlayBGM(FlightMusic, BGMPriority.Event, true);
    }
}
