using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class GameManager
{
    const string UserLoginIDSetting = "UserLoginID";

    static string mUserLoginID = "";

    /// <summary>From UTC to the server's local time.</summary>
    public TimeSpan localTimeSpan;

    DateTime recivedServerTime;
    double recivedServerTimeStartupTime;

    /// <summary>This device's offset from UTC at that time.</summary>
    TimeSpan recivedDeviceOffset;

    /// <summary>The last login id, also of an earlier run.</summary>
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

    /// <summary>The server's local time as the login reply told it.</summary>
    public void SetServerLocalTime(DateTime recivedTime)
    {
        recivedServerTime = recivedTime;
        recivedServerTimeStartupTime = Clock.CalendarTime;
        recivedDeviceOffset = DeviceOffset;
    }

    /// <summary>
    /// Runs on with real time, whatever the game's speed and this device's clock. Where the server lives by the same offset as
    /// this device, summer time begins and ends for both.
    /// </summary>
    public DateTime GetServerLocalTime()
    {
        var time = recivedServerTime.AddSeconds(Clock.CalendarTime - recivedServerTimeStartupTime);
        var sharesSummerTime = recivedServerTime != default && localTimeSpan == recivedDeviceOffset;
        return sharesSummerTime ? time + (DeviceOffset - recivedDeviceOffset) : time;
    }

    /// <summary>How long until then, never below zero.</summary>
    public TimeSpan GetRemainClientTimeSpan(DateTime endTime) => NotNegative(endTime - GetServerLocalTime());

    /// <summary>The same for what began then and lasts so long. Its end may lie beyond the calendar.</summary>
    public TimeSpan GetRemainClientTimeSpan(DateTime beginTime, TimeSpan lasting) => NotNegative(beginTime - GetServerLocalTime() + lasting);

    /// <summary>How long since then, never below zero.</summary>
    public TimeSpan GetPassClientTimeSpan(DateTime endTime) => NotNegative(GetServerLocalTime() - endTime);

    /// <summary>Back from a pause in a zone: does the server still have the character there?</summary>
    public void SendActorCheck()
    {
        if (!IsInZone || !SceneLoader.Instance.zoneLoadingDone || appPauseActorChecking || fastLoginRunning
            || !NetworkManager.Instance.IsConnected || ZoneUtil.lockSendZoneLeave)
            return;
        appPauseActorChecking = true;
        NetworkManager.Instance.SendPacket(new CS_ZoneActorCheck());
        PlatformManager.Instance.GetOfferwallItem_packetSend();
    }

    static TimeSpan DeviceOffset => TimeZoneInfo.Local.GetUtcOffset(DateTime.UtcNow);

    static TimeSpan NotNegative(TimeSpan span) => span > TimeSpan.Zero ? span : TimeSpan.Zero;
}
