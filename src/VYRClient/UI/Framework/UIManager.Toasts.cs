using Engine;

namespace VYRClient;

// Shows toasts of type IStackableUI one after the other, so that they do not cover each other.
public partial class UIManager
{
    public interface IStackableUI
    {
        /// <summary>Time at which the toast is shown, in seconds of <see cref="Clock.Time"/>.</summary>
        float timeOnPlay { get; set; }
        int prevStackableUID { get; set; }
        bool isClose { get; set; }
        int ID { get; }

        void Close();
        void Show(float timeForShow);
    }

    /// <summary>Cooldown during which the buttons that share it must ignore clicks.</summary>
    public sealed class Cooltime
    {
        readonly Action _onEndCooltime;
        bool _isCooltime;

        public bool isCooltime => _isCooltime;

        public Cooltime() => _onEndCooltime = ResetCooltime;

        public void StartCooltime(float seconds)
        {
            _isCooltime = true;
            Instance.delayActionProcess.AddSecondDelayAction(seconds, _onEndCooltime);
        }

        /// <summary>Starts a cooldown of one second. False if a cooldown is already running.</summary>
        public bool TryStart()
        {
            if (_isCooltime)
                return false;
            StartCooltime(1);
            return true;
        }

        public void ResetCooltime() => _isCooltime = false;
    }

    static int _lastStackableUID = NullUID;

    public static IStackableUI? GetStackableUI(int id) => GetUI(id) as IStackableUI;

    /// <summary>Shows a toast for <paramref name="timeForShow"/> seconds, and closes the previous one.</summary>
    /// <param name="timeForWaitPrevStackableUI">minimum seconds for which the previous toast is shown before this one replaces it</param>
    public static void AddStackableUI(IStackableUI ui, float timeForShow, float timeForWaitPrevStackableUI)
    {
        var prev = _lastStackableUID == NullUID ? null : GetStackableUI(_lastStackableUID);
        ui.prevStackableUID = prev?.ID ?? NullUID;
        ui.isClose = false;
        var delay = 0f;
        if (prev is { isClose: false })
        {
            var prevShownSeconds = Clock.Time - prev.timeOnPlay;
            delay = Math.Max(0, timeForWaitPrevStackableUI - prevShownSeconds);
        }
        ui.timeOnPlay = Clock.Time + delay;
        // Shows the toast after the delay. Captures references, because a deleted toast's id may be used again.
        Instance.delayActionProcess.AddSecondDelayAction(delay, () =>
        {
            if (IsDeleted(ui))
                return;
            if (prev is not null && !IsDeleted(prev))
                prev.Close();
            ui.Show(timeForShow);
        });
        _lastStackableUID = ui.ID;
    }

    static bool IsDeleted(IStackableUI toast) => toast is not UIBase ui || ui == null;
}
