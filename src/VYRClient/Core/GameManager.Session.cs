using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class GameManager
{
    const string UserLoginIDSetting = "UserLoginID";

    static string mUserLoginID = "";

    /// <summary>The offset of the server's local time from UTC.</summary>
    public TimeSpan localTimeSpan;

    DateTime recivedServerTime;
    double recivedServerTimeStartupTime;

    /// <summary>This device's offset from UTC when <see cref="recivedServerTime"/> arrived.</summary>
    TimeSpan recivedDeviceOffset;

    /// <summary>The last login id, which is stored for the next start.</summary>
    public static string UserLoginID
    {
        get
        {
            if (mUserLoginID.Length == 0)
                mUserLoginID = StoredSettings.GetString(UserLoginIDSetting);
            return mUserLoginID;
        }
        set
        {
            if (mUserLoginID == value)
                return;
            mUserLoginID = value;
            StoredSettings.Set(UserLoginIDSetting, value);
        }
    }

    /// <summary>Stores the server's local time at login. <see cref="GetServerLocalTime"/> adds the time since then.</summary>
    public void SetServerLocalTime(DateTime recivedTime)
    {
        recivedServerTime = recivedTime;
        recivedServerTimeStartupTime = Clock.CalendarTime;
        recivedDeviceOffset = DeviceOffset;
    }

    /// <summary>Returns the server's local time, calculated from the login reply and the time since then.</summary>
    public DateTime GetServerLocalTime()
    {
        var time = recivedServerTime.AddSeconds(Clock.CalendarTime - recivedServerTimeStartupTime);
        // Assumes that a server with this device's UTC offset also shares its daylight saving time.
        var sharesSummerTime = recivedServerTime != default && localTimeSpan == recivedDeviceOffset;
        return sharesSummerTime ? time + (DeviceOffset - recivedDeviceOffset) : time;
    }

    /// <summary>Returns the time until <paramref name="endTime"/>, never below zero.</summary>
    public TimeSpan GetRemainClientTimeSpan(DateTime endTime) => NotNegative(endTime - GetServerLocalTime());

    /// <summary>Returns the remaining time of a period, never below zero. The end may exceed <see cref="DateTime.MaxValue"/>.</summary>
    public TimeSpan GetRemainClientTimeSpan(DateTime beginTime, TimeSpan lasting) => NotNegative(beginTime - GetServerLocalTime() + lasting);

    /// <summary>Returns the time since <paramref name="endTime"/>, never below zero.</summary>
    public TimeSpan GetPassClientTimeSpan(DateTime endTime) => NotNegative(GetServerLocalTime() - endTime);

    /// <summary>Requests the character's zone and the completed tasks of the offer wall.</summary>
    public void SendActorCheck()
    {
        var isLeavingZone = ZoneUtil.lockSendZoneLeave;
        if (!IsInZone || !SceneLoader.Instance.zoneLoadingDone || appPauseActorChecking || fastLoginRunning
            || !NetworkManager.Instance.IsConnected || isLeavingZone)
            return;
        appPauseActorChecking = true;
        NetworkManager.Instance.SendPacket(new CS_ZoneActorCheck());
        PlatformManager.Instance.GetOfferwallItem_packetSend();
    }

    static TimeSpan DeviceOffset => TimeZoneInfo.Local.GetUtcOffset(DateTime.UtcNow);

    static TimeSpan NotNegative(TimeSpan span) => span > TimeSpan.Zero ? span : TimeSpan.Zero;
}
