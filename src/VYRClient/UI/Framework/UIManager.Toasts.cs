using Engine;

namespace VYRClient;

/// <summary>Toasts that must not cover each other.</summary>
public partial class UIManager
{
    const float SecondsBetweenTries = 0.2f;

    public interface IStackableUI
    {
        /// <summary>When the toast comes up, in seconds of the game's clock.</summary>
        float timeOnPlay { get; set; }
        int prevStackableUID { get; set; }
        bool isClose { get; set; }
        int ID { get; }

        /// <summary>False while something else lies in its place.</summary>
        bool HasPlace { get; }

        /// <summary>What it tells of is over: it is closed unseen.</summary>
        bool IsOutdated => false;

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

    /// <summary>Shows a toast when the one before it has had its time, and closes that one then. Behind a window time stands still for both.</summary>
    public static void AddStackableUI(IStackableUI ui, float timeForShow, float timeForWaitPrevStackableUI)
    {
        var prev = _lastStackableUID == NullUID ? null : GetStackableUI(_lastStackableUID);
        ui.prevStackableUID = prev?.ID ?? NullUID;
        ui.isClose = false;
        var delay = prev is { isClose: false } ? Math.Max(0, timeForWaitPrevStackableUI - (Clock.Time - prev.timeOnPlay)) : 0;
        ui.timeOnPlay = Clock.Time + delay;
        var waits = Instance.delayActionProcess;
        waits.AddSecondDelayAction(delay, () =>
        {
            if (!TryPlay())
                waits.AddGeneralDelayAction(TryPlay, SecondsBetweenTries);
        });
        _lastStackableUID = ui.ID;

        // Ids are given anew: both toasts are kept as objects.
        bool TryPlay()
        {
            if (IsGone(ui))
                return true;
            if (!ui.IsOutdated)
                return TryPlayToast(ui, IsGone(prev) ? null : prev, timeForShow, timeForWaitPrevStackableUI);
            ui.Close();
            return true;
        }
    }

    static bool IsGone(IStackableUI? toast) => toast is not UIBase ui || ui == null;

    /// <returns>false while the toast has to wait</returns>
    static bool TryPlayToast(IStackableUI toast, IStackableUI? prev, float timeForShow, float timeForWaitPrevStackableUI)
    {
        if (!Instance.IsNewsPlaceFree || !toast.HasPlace || prev is { isClose: false } && Clock.Time - prev.timeOnPlay < timeForWaitPrevStackableUI - Clock.Delta)
        {
            toast.timeOnPlay = Clock.Time;
            return false;
        }
        toast.timeOnPlay = Clock.Time;
        // Of several in a row only the first is heard.
        if (prev is { isClose: false } && toast is UIBase next)
            next.IsPlayOpenSound = false;
        prev?.Close();
        toast.Show(timeForShow);
        return true;
    }
}
