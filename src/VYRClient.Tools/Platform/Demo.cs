/*
 * Plays a scripted series of plug-in calls: OnStart hands each one to Later with its own delay in
 * seconds, and the same methods can also be run singly as operations. The user id is due at 5 and
 * the device id at 7, ahead of the first event at 10.
 */
using Engine;

namespace VYRClient;

/// <summary>Sends a test user's ids and a timed series of events to the ad attribution plug-in.</summary>
public class Demo : Component
{
    [Operation] public void setUserId() => QXAds.instance!.setUserId(StoredSettings.GetString("AdsTestUserId", "test-user"));
    [Operation] public void setDaxorDeviceId() => QXAds.instance!.setDaxorDeviceId(StoredSettings.GetString("AdsTestDeviceId", "test-device"));
    [Operation] public void sendEvent1() => Track("01_APPLAUNCH");
    [Operation] public void sendEvent2() => Track("02_DOWNLOADCOMPLETE");
    [Operation] public void sendUnique1() => Track("03_NICKNAME");
    [Operation] public void sendUnique2() => Track("04_TUTORIALCOMPLETE");
    [Operation] public void sendEvent3() => Track("05_1-10COMPLETE");
    [Operation] public void sendEvent4() => Track("BRIDGING");

    protected override void OnStart()
    {
        (float Seconds, Action Act)[] series =
            [(5, setUserId), (7, setDaxorDeviceId), (10, sendEvent1), (15, sendEvent2), (20, sendUnique1), (25, sendUnique1), (35, sendEvent3), (40, sendEvent4)];
        foreach (var (seconds, act) in series)
            Later(seconds, act);
    }

    /// <summary>
    /// QXAds.instance must be set by the time a delayed call runs, not when it is scheduled.
    /// </summary>
    static void Track(string eventName) => QXAds.instance!.trackingEvent(eventName);
}
