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

    /// <summary>Whether a tutorial or locked controls prevent automatic attendance popups.</summary>
    static bool IsStoryInFront => UIManager.Instance.isOnTutorial || !ZonePlayer.Instance.isCanInputcontrol || SceneLoader.Instance.GetZoneData() is { isTutorial: true };

    /// <summary>Requests the 7-day attendance event's progress, and may open its popup. Automatic tasks then queue the 28-day event.</summary>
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
            // After a character selection, automatic tasks open the popup only once, and only if a reward can be claimed.
            var isWanted = !isAutoPopup || (instance.IsFirstRequestAttendance_7Days && hasReward && !isPutOff);
            if (result == eCommonResult.Success && isWanted)
                // Ends the task now if the popup cannot open. Otherwise, the task ends when the popup closes.
                isDone = UIManager.Open<PopupEventDaily>() == null;
            else
                isDone = true;
        }

        public void End()
        {
            // Automatic tasks continue with the 28-day attendance event after a short delay.
            if (isAutoPopup)
                instance.AddAttendancePopupTask(AttendancePopupTaskType.DelayTask, autoPopup: true, nextTypeForDelayTask: AttendancePopupTaskType.Normal_28Days);
            // Keeps IsFirstRequestAttendance_7Days true if the popup was put off, so that the next automatic task can open it.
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
            // After a character selection, automatic tasks open the event window only once, and only if a reward can be claimed.
            var isWanted = !bAutoPopup || (instance.IsFirstRequestAttendance_28Days && instance.HasOpenAttendance && !isPutOff);
            if (result == eCommonResult.Success && isWanted)
                UIManager.Open<WindowEvent>();
            isDone = true;
        }
    }
}
