namespace VYRClient;

/// <summary>The window that shows a notice.</summary>
public enum eNoticeType
{
    None = 0,
    PopupHudMessageBoxWith = 1,
    PopupAchievementMessage = 2,
    PopupHudMessageBoxBoss = 3,
    PopupHudZoneNotify = 4,
    PopupHudMessageGetItem = 5,
    PopupFountainMessage = 6,
}
