using Engine;

namespace VYRClient;

/// <summary>Toasts that must not cover each other.</summary>
public partial class UIManager
{
    public interface IStackableUI
    {
        /// <summary>When the toast comes up, in seconds of the game's clock.</summary>
        float timeOnPlay { get; set; }
        int prevStackableUID { get; set; }
        bool isClose { get; set; }
        int ID { get; }

        void Close();
        void Show(float timeForShow);
    }

    /// <summary>Refuses repeated presses for some seconds.</summary>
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

        /// <summary>Whether a click counts. Those that follow it within a second do not.</summary>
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

    /// <summary>Shows a toast when the one before it has had its time, and closes that one then.</summary>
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
        // Ids are given anew: both toasts are kept as objects.
        Instance.delayActionProcess.AddSecondDelayAction(delay, () =>
        {
            if (IsDeleted(ui))
                return;
            if (!IsDeleted(prev))
                prev!.Close();
            ui.Show(timeForShow);
        });
        _lastStackableUID = ui.ID;
    }

    static bool IsDeleted(IStackableUI? toast) => toast is not UIBase ui || ui == null;
}
