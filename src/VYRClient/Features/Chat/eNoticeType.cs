namespace VYRClient;

/// <summary>Types of notices, named after the popups that show them.</summary>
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
