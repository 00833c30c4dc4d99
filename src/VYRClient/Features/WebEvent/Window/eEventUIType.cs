namespace VYRClient;

/// <summary>What a tab of the event window shows.</summary>
public enum eEventUIType { Attendance, Level, Coupon, Pvp }
