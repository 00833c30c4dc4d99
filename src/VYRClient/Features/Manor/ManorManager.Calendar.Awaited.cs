/*
 * Gives callers of the manor battle phases a surface on which nothing happens: each method returns
 * at once without storing or showing anything, and the entry notification flag reads false even
 * after ReserveNotificationManorEnterStart has been called.
 */
namespace VYRClient;

public partial class ManorManager
{
    public bool isReservedNotificationManorEnterStart => false; // TODO(Manor)
    public void OnBattleRequestTimeStart(DateTime startTime, DateTime endTime) { } // TODO(Manor)
    public void OnBattleRequestTimeEnd() { } // TODO(Manor)
    public void OnBattleReadyStart(TimeSpan remainTime) { } // TODO(Manor)
    public void OnBattleReadyEnd() { } // TODO(Manor)
    public void ReserveNotificationManorEnterStart() { } // TODO(Manor)
    public void ClearNotificationManorEnterStart() { } // TODO(Manor)
    public void ShowBattleEnterTimeHudUI() { } // TODO(Manor)
    public void OnBattleEnterTimeEndEvent() { } // TODO(Manor)
    public void SetBattleEnterTimeStartAllManor() { } // TODO(Manor)
    public void SetBattleEnterTimeEndAllManor() { } // TODO(Manor)
}
