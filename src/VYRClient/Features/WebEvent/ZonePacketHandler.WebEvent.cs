using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    public static void SendWebEventAttenanceList() { } // TODO(WebEvent)
    public static void SendWebEventKillCountList() { } // TODO(WebEvent)
    public static void SendFountainGetReward(eFountainType fountainType, eFountainRequestType requestType) { } // TODO(WebEvent)
    public static void SendOnTimeInfo() { } // TODO(WebEvent)
}
