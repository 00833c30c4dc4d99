namespace VYRShareLib;

/// <summary>A feature with a notification badge.</summary>
[WireEnum(743)]
public enum eZoneContentsNotifyType
{
    Mail = 0,
    Guild = 1,
    GuildApproval = 2,
    GuildRaid = 3,
    Friend = 4,
    BMShop = 5,
    Auction = 6,
    __MAX__ = 7,
}
