using VYRShareLib;

namespace VYRClient;

public partial class NetworkManager
{
    /// <summary>Follows the guild into its raid or the party into its dungeon.</summary>
    public void SendFollowMove(eFollowType followType) => SendPacket(new CS_FollowMove { followType = followType });

    public void TestPacketBuildFollowMove(string followUserName, eFollowType followType, int followId) =>
        SendPacket(new CS_FollowMove { followUserName = followUserName, followType = followType, followId = followId });
}
