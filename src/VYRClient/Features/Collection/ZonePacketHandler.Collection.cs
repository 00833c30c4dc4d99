/*
 * Sends the client's collection requests and passes the server's replies and notifications to
 * CollectionManager, which does the processing.
 */
using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    public static void SendCollectionInfo() => NetworkManager.Instance.SendPacket(new CS_CollectionInfo());

    public static void SendCollectionReward(int collectionId) => NetworkManager.Instance.SendPacket(new CS_CollectionReward { collectionId = collectionId });

    [Packet(7301, typeof(SC_CollectionInfo))]
    public void Process_SC_COLLECTION_INFO(IPacket packet)
    {
        if (Succeeded(packet, out SC_CollectionInfo recv))
            CollectionManager.instance.ProcessPacket_Info(recv);
    }

    /// <summary>
    /// Unlike the other two handlers, this one has no Succeeded check, so ProcessPacket_Reward also
    /// receives replies that report a failure.
    /// </summary>
    [Packet(7303, typeof(SC_CollectionReward))]
    public void Process_SC_COLLECTION_REWARD(IPacket packet) => CollectionManager.instance.ProcessPacket_Reward((SC_CollectionReward)packet);

    [Packet(7305, typeof(SC_CollectionNotify))]
    public void Process_SC_COLLECTION_NOTIFY(IPacket packet)
    {
        if (Succeeded(packet, out SC_CollectionNotify recv))
            CollectionManager.instance.ProcessPacket_Notify(recv);
    }
}
