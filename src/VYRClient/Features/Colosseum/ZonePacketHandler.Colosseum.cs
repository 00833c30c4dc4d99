/*
 * Sends the requests for colosseum and solo dungeon data, and passes the packets that come back to
 * ColosseumManager. The Packet attributes tie each handler to a packet number and to the type that
 * it casts to.
 */
using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    public static void RequestColosseumInfo() => NetworkManager.Instance.SendPacket(new CS_ZoneColosseumInfo());
    public static void RequestSoloInstanceDungeonInfo(int zid) => NetworkManager.Instance.SendPacket(new CS_ZoneSoloInstDungeonInfo { npczId = zid });

    [Packet(4510, typeof(SC_ZoneColosseumNotify))]
    public void Process_SC_ZONE_COLOSSEUM_NOTIFY(IPacket packet) => ColosseumManager.instance.OnRecieveColosseumNotify((SC_ZoneColosseumNotify)packet);

    [Packet(4512, typeof(SC_ZoneColosseumInfo))]
    public void Process_SC_ZONE_COLOSSEUM_INFO(IPacket packet)
    {
        // A reply that does not pass Succeeded never reaches the manager.
        if (Succeeded(packet, out SC_ZoneColosseumInfo recv))
            ColosseumManager.instance.OnRecieveColosseumInfo(recv);
    }

    /// <summary>Opens the popup to enter the solo dungeon, even if the player has no ticket or is in a party.</summary>
    [Packet(4601, typeof(SC_ZoneoloInstDungeonInfo))]
    public void Process_SC_ZONE_SOLO_INSTDUNGEON_INFO(IPacket packet)
    {
        var recv = (SC_ZoneoloInstDungeonInfo)packet;
        // Tests the two refusals first, so that they bypass Succeeded and reach the manager with
        // their result, which the popup needs to explain them.
        if (recv.result is eCommonResult.NotEnoughEnteranceTicket or eCommonResult.CanNotEnterWithPartyJoinState
            || Succeeded(recv))
            ColosseumManager.instance.OnRecieveSoloInstanceDungeonInfo(recv);
    }
}
