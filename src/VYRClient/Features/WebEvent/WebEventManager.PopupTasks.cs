using Engine;
using VYRShareLib;

namespace VYRClient;

// Tasks that open the popups of the attendance events, one after the other.
public partial class WebEventManager
{
    public interface IAttendancePopupTask
    {
        AttendancePopupTaskType GetTaskType();
        void Begin();

        /// <returns>true while the task is running</returns>
        bool Update();
        void End();
        void OnResult(eCommonResult result);
        void OnClose();
    }

    /// <summary>Queues another popup task after a short delay.</summary>
    sealed class AttendancePopupTask_DelayTask(AttendancePopupTaskType parma_TaskType, bool param_AutoPopup) : IAttendancePopupTask
    {
        float remainTime = 0.25f;

        public AttendancePopupTaskType GetTaskType() => AttendancePopupTaskType.DelayTask;
        public void Begin() { }
        public void End() => instance.AddAttendancePopupTask(parma_TaskType, param_AutoPopup);
        public void OnResult(eCommonResult result) { }
        public void OnClose() { }

        public bool Update()
        {
            remainTime -= Clock.Delta;
            return remainTime > 0;
        }
    }

    /// <summary>Whether a tutorial runs, the zone is a tutorial, or the controls are locked. Attendance tasks then open no popup automatically.</summary>
    static bool IsStoryInFront => UIManager.Instance.isOnTutorial || !ZonePlayer.Instance.isCanInputcontrol || SceneLoader.Instance.GetZoneData() is { isTutorial: true };

    /// <summary>Requests the player's progress in the 7-day attendance event. If its popup opens, the task runs until the popup is closed.</summary>
    sealed class AttendancePopupTask_Special7Days(bool isAutoPopup) : IAttendancePopupTask
    {
        bool isDone, isPutOff;

        public AttendancePopupTaskType GetTaskType() => AttendancePopupTaskType.Special_7Days;
        public bool Update() => !isDone;
        public void OnClose() => isDone = true;

        public void Begin()
        {
            if (!instance.IsEventPeriod(eEventType.Attendance7daysEvent))
            {
                OnResult(eCommonResult.TimeOutWebEvent);
                return;
            }
            ZonePacketHandler.SendWebEventAttenance7daysList();
            instance.SetNextResetTimeForAttendance();
            instance.SetLastResetDay(eEventType.Attendance7daysEvent, Now.Day);
        }

        public void OnResult(eCommonResult result)
        {
            if (result == eCommonResult.TimeOutWebEvent && !isAutoPopup)
                ShowMessage_InvalidEventPeriod();
            isPutOff = isAutoPopup && IsStoryInFront;
            var hasReward = instance.IsCanReceiveAttendance7Day() > 0;
            // Automatic tasks open the popup at most once after each character selection, and only for an unclaimed reward.
            var isWanted = !isAutoPopup || (instance.IsFirstRequestAttendance_7Days && hasReward && !isPutOff);
            if (result == eCommonResult.Success && isWanted)
                // If the popup opens, the task continues until it is closed.
                isDone = UIManager.Open<PopupEventDaily>() == null;
            else
                isDone = true;
        }

        public void End()
        {
            // Continues with the 28-day attendance event after a short delay.
            if (isAutoPopup)
                instance.AddAttendancePopupTask(AttendancePopupTaskType.DelayTask, autoPopup: true, nextTypeForDelayTask: AttendancePopupTaskType.Normal_28Days);
            // Keeps the flag if the popup was put off, so that the next automatic request can open it.
            if (!isPutOff)
                instance.IsFirstRequestAttendance_7Days = false;
        }
    }

    sealed class AttendancePopupTask_Normal28Days(bool bAutoPopup) : IAttendancePopupTask
    {
        bool isDone, isPutOff;

        public AttendancePopupTaskType GetTaskType() => AttendancePopupTaskType.Normal_28Days;
        public bool Update() => !isDone;
        public void OnClose() => isDone = true;

        public void End()
        {
            instance.lastUpdateDay = Now.Day;
            if (!isPutOff)
                instance.IsFirstRequestAttendance_28Days = false;
        }

        public void Begin()
        {
            instance.SendGetAttendanceList();
            instance.SetNextResetTimeForAttendance();
        }

        public void OnResult(eCommonResult result)
        {
            isPutOff = bAutoPopup && IsStoryInFront;
            // Automatic tasks open the event window at most once after each character selection, and only for an unclaimed reward.
            var isWanted = !bAutoPopup || (instance.IsFirstRequestAttendance_28Days && instance.HasOpenAttendance && !isPutOff);
            if (result == eCommonResult.Success && isWanted)
                UIManager.Open<WindowEvent>();
            isDone = true;
        }
    }
}
