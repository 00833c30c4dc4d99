namespace VYRClient;

/// <summary>Tabs of the event window.</summary>
public enum eEventUIType { Attendance, Level, Coupon, Pvp }
