/*
 * Sends achievement requests to the server and hands the replies to AchievementManager. The Send
 * methods return no result; a reply arrives separately at the handler whose Packet attribute names
 * its number and type. The handlers for info and rewards pass a reply on only if Succeeded accepts
 * it, so otherwise they leave the manager alone.
 */
using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    public static void SendAchievementInfo() => NetworkManager.Instance.SendPacket(new CS_AchievementInfo());

    public static void SendAchievementReward(int achievementId) => NetworkManager.Instance.SendPacket(new CS_AchievementReward { achievementId = achievementId });

    /// <summary>
    /// The rank is the one whose reward is claimed, so WindowQuest_UIAchievement passes the last
    /// claimed rank plus 1.
    /// </summary>
    public static void SendAchievementActivityReward(int rank) => NetworkManager.Instance.SendPacket(new CS_AchievementActivityReward { rank = rank });

    [PublicAPI]
    public static void SendAchievementProgress(int achievementId, int amount) =>
        NetworkManager.Instance.SendPacket(new CS_AchievementProgress { achievementId = achievementId, addValueCount = amount });

    [Packet(7201, typeof(SC_AchievementInfo))]
    public void Process_SC_ACHIEVEMENT_INFO(IPacket packet)
    {
        if (Succeeded(packet, out SC_AchievementInfo recv))
            AchievementManager.instance.ProcessPacket_Info(recv);
    }

    [Packet(7203, typeof(SC_AchievementProgress))]
    public void Process_SC_ACHIEVEMENT_PROGRESS(IPacket packet) { }

    [Packet(7207, typeof(SC_AchievementReward))]
    public void Process_SC_ACHIEVEMENT_REWARD(IPacket packet)
    {
        if (Succeeded(packet, out SC_AchievementReward recv))
            AchievementManager.instance.ProcessPacket_Reward(recv);
    }

    [Packet(7209, typeof(SC_AchievementActivityReward))]
    public void Process_SC_ACHIEVEMENT_ACTIVITY_REWARD(IPacket packet)
    {
        if (Succeeded(packet, out SC_AchievementActivityReward recv))
            AchievementManager.instance.ProcessPacket_Activity_Reward(recv);
    }
}
