using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    public static void SendMigrationInfo(int bmType, int bmId) => NetworkManager.Instance.SendPacket(new CS_MigrationInfo { bmType = bmType, bmId = bmId });

    public static void SendMigrationRequest(int bmType, int bmId, int serverGroupId, string name) =>
        NetworkManager.Instance.SendPacket(new CS_MigrationRequest { bmType = bmType, bmId = bmId, selectServerGroupId = serverGroupId, charName = name });

    public static void SendMigrationNameCheck(int serverGroupId, string name, int bmType, int bmId) =>
        NetworkManager.Instance.SendPacket(new CS_MigrationNameCheck { bmType = bmType, bmId = bmId, selectServerGroupId = serverGroupId, charName = name });

    [Packet(13301, typeof(SC_MigrationInfo))]
    public void SC_MIGRATION_INFO(IPacket packet)
    {
        if (UIManager.Find<PopupBmShopServerChange>() is { } popup)
            popup.OnRecieveMigrationInfo((SC_MigrationInfo)packet);
    }

    [Packet(13303, typeof(SC_MigrationRequest))]
    public void SC_MIGRATION_REQUEST(IPacket packet)
    {
        if (UIManager.Find<PopupBmShopServerChange>() is { } popup)
            popup.OnRecieveMigrationResult((SC_MigrationRequest)packet);
    }

    [Packet(13305, typeof(SC_MigrationNameCheck))]
    public void SC_MIGRATION_NAME_CHECK(IPacket packet)
    {
        if (UIManager.Find<PopupBmShopServerChange>() is { } popup)
            popup.OnRecieveResultOfVeryfingCharacterName((SC_MigrationNameCheck)packet);
    }
}
