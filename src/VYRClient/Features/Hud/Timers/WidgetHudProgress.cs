/*
 * Runs one shared progress bar. ShowUI creates it or reuses it, stores the settings, shows it and
 * starts a coroutine that redraws it from the elapsed time. When the time is up, the type decides
 * which callback is raised; then the bar either deletes itself or raises the callback again at
 * intervals. Meanwhile, unit triggers report a hit or a move through a separate callback, which
 * leaves the timer running. Callers attach their callbacks to the bar that ShowUI returns, and
 * Hide raises the end callback.
 */
using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The progress bar for gathering, and for the wait at a portal.</summary>
public class WidgetHudProgress : UIVYRWidget
{
    public delegate void DefaultVoidDelegate();

    public delegate void CollectedDelegate(int zId, int charId);

    public const float DefaultMaxTerm = 5;

    /// <summary>
    /// The first is the pause between redraws while the bar fills, the second the pause between
    /// callbacks once it is full.
    /// </summary>
    const float StepSeconds = 0.1f, RetrySeconds = 1;

    /// <summary>
    /// The one bar that the static methods share. Delete clears it, so that the next ShowUI creates
    /// a new one.
    /// </summary>
    static WidgetHudProgress? _staticUi;

    eUIProgressType type;
    /// <summary>
    /// Both are in seconds. The bar is full as soon as _timerForProgress reaches _maxTerm.
    /// </summary>
    float _maxTerm = DefaultMaxTerm, _timerForProgress;
    int _zId, _charId;
    bool _isPlayInteractionMotion, _isShowEnterMessage;
    /// <summary>Whether the bar was shown by <see cref="ShowCollectableCollectionUI"/>.</summary>
    bool _isCollectableCollection;
    /// <summary>Whether the bar deletes itself when it is full. Otherwise, it stays visible until it is hidden.</summary>
    bool _isDeleteUIOnComplete;
    Coroutine? _coTimerForProgress;

    /// <summary>Raised when the wait at a portal is over.</summary>
    public event DefaultVoidDelegate? onProgressEvent_Default;

    /// <summary>Raised once when the player is hit or moves. Does not stop the bar.</summary>
    public event DefaultVoidDelegate? onProgressEvent_Deactive;

    /// <summary>Raised when gathering is complete, and again every second until the bar closes.</summary>
    public event CollectedDelegate? onCollectedDelegate;

    /// <summary>
    /// Raised once by the next Hide, which also clears it, so it has to be set again for each
    /// showing.
    /// </summary>
    public event DefaultVoidDelegate? onEndShowDelegate;

    /// <summary>
    /// Restarts the bar if it is already running: the settings are overwritten and the time starts
    /// again from 0.
    /// </summary>
    public static WidgetHudProgress ShowUI(eUIProgressType type, int zId, int charId, bool isPlayInteractionMotion, bool isShowEnterMessage,
        bool isBackgroundGather, float duration)
    {
        if (_staticUi == null)
            _staticUi = UIManager.Instance.CreateUI<WidgetHudProgress>()!;
        var bar = _staticUi;
        // Resets both flags, because a reused bar may still have the values from
        // ShowCollectableCollectionUI.
        bar._isDeleteUIOnComplete = true;
        bar._isCollectableCollection = false;
        bar.type = type;
        // Has to be set before Show, which reads it to show or hide the message. The duration
        // likewise has to precede StartProgress, which draws the first text from it.
        bar._isShowEnterMessage = isShowEnterMessage;
        bar._maxTerm = duration;
        bar.Show();
        bar.StartProgress(zId, charId, isPlayInteractionMotion);
        bar.SetForground(type);
        bar.SetLabelFromLocalize("label_progress_msg", type switch
        {
            eUIProgressType.Collectable => "UI_GuildBattle_InCollection",
            eUIProgressType.CollectioninQuest => "UI_Quest_InCollection",
            _ => "UI_GuildBattle_InWaiting",
        });
        bar.SetVisible("bg_gather", isBackgroundGather);
        bar.SetVisible("bg_default", !isBackgroundGather);
        return bar;
    }

    /// <summary>Shows the bar for gathering from an object. The bar stays until <see cref="HideCollectableCollectionUI"/> hides it.</summary>
    public static WidgetHudProgress ShowCollectableCollectionUI(int zId, int charId)
    {
        // Without interaction data the duration is 0, so the bar counts as full on its first pass,
        // one frame after the start.
        var duration = DataManager.Instance.GetCharacterStatData(charId)?.Interaction?.interactionTime ?? 0;
        var isForQuest = ZoneManager.Instance.FindCharacterByZid(zId) is { } target && target.IsBehavior(BehaviorID.QuestCollectable);
        var bar = ShowUI(isForQuest ? eUIProgressType.CollectioninQuest : eUIProgressType.Collectable, zId, charId,
            isPlayInteractionMotion: false, isShowEnterMessage: false, isBackgroundGather: true, duration);
        // Set after ShowUI, which sets the opposite values. This is early enough, because the
        // coroutine waits a frame before it reads the flag.
        bar._isDeleteUIOnComplete = false;
        bar._isCollectableCollection = true;
        return bar;
    }

    [PublicAPI]
    public static void HideUI()
    {
        if (_staticUi != null)
            _staticUi.Hide();
    }

    /// <summary>
    /// Leaves a bar alone that was started directly through ShowUI, such as one for a portal.
    /// </summary>
    public static void HideCollectableCollectionUI()
    {
        if (_staticUi != null && _staticUi._isCollectableCollection)
            _staticUi.Hide();
    }

    public static bool IsShowUI() => _staticUi != null && _staticUi.IsShow;

    // In the next four methods, a null argument keeps the current callback.

    public void SetEndProgressFunction(DefaultVoidDelegate? callback) => onProgressEvent_Default = callback ?? onProgressEvent_Default;

    public void SetDeactiveProgressFunction(DefaultVoidDelegate? callback) => onProgressEvent_Deactive = callback ?? onProgressEvent_Deactive;

    public void SetCollectedDelegate(CollectedDelegate? callback) => onCollectedDelegate = callback ?? onCollectedDelegate;

    [PublicAPI] public void SetOnEndShowDelegate(DefaultVoidDelegate? callback) => onEndShowDelegate = callback ?? onEndShowDelegate;

    /// <summary>
    /// Sets isCollecting for every type of bar, including the wait at a portal. EndShow sets it
    /// back.
    /// </summary>
    public override void Show()
    {
        base.Show();
        UIManager.Instance.isCollecting = true;
        SetVisible("lbl_message", _isShowEnterMessage);
    }

    public override void Hide()
    {
        base.Hide();
        EndShow();
    }

    public override void Delete()
    {
        StopListening();
        _staticUi = null;
    }

    public override void OnDisableUI() => HudUtil.Stop(ref _coTimerForProgress);

    /// <summary>
    /// Draws an empty bar with the default duration until StartProgress supplies the real one.
    /// </summary>
    protected override void OnInit() => OnTimer(0);

    protected override void OnDestroyed() => StopListening();

    void StartProgress(int zId, int charId, bool isPlayInteractionMotion)
    {
        _zId = zId;
        _charId = charId;
        _isPlayInteractionMotion = isPlayInteractionMotion;
        _timerForProgress = 0;
        OnTimer(0);
        // Ends the timer of an earlier showing. Otherwise, two coroutines would redraw the same
        // bar and both would raise its callbacks.
        HudUtil.Stop(ref _coTimerForProgress);
        _coTimerForProgress = StartCoroutine(CoTimerForProgress());
        if (isPlayInteractionMotion && ZonePlayer.OwnCharacter is { } own)
            own.AnimateInteraction();
        // Unsubscribes first, because a reused bar may still be subscribed, and its handlers would
        // then run twice for each trigger.
        StopListening();
        var trigger = EventManager.Trigger.GetUnitTrigger();
        trigger.onPcAniEnter += OnUnitAniEnter;
        trigger.onTransitCommand += OnUnitTransition;
    }

    void StopListening()
    {
        if (!EventManager.IsInstall)
            return;
        var trigger = EventManager.Trigger.GetUnitTrigger();
        trigger.onPcAniEnter -= OnUnitAniEnter;
        trigger.onTransitCommand -= OnUnitTransition;
    }

    /// <summary>
    /// Only Collectable gets the collection foreground. CollectioninQuest has its own label but
    /// uses the default foreground.
    /// </summary>
    void SetForground(eUIProgressType shown)
    {
        var isCollection = shown == eUIProgressType.Collectable;
        SetVisible("foreground_default", !isCollection);
        SetVisible("foreground_collection", isCollection);
        // The slider has to fill the same widget that was just made visible, or its progress would
        // be drawn on the hidden one.
        GetUIEventObjectMust<ProgressBar>("slider_progress").Foreground = GetUIEventObject<Widget>(isCollection ? "foreground_collection" : "foreground_default");
    }

    void OnTimer(float elapsed)
    {
        // Avoids a division by 0 if the duration is 0.
        SetProgressRate(elapsed / (_maxTerm + 0.001f));
        SetProgressText(elapsed);
    }

    void SetProgressRate(float rate) => SetProgressBar("slider_progress", rate);

    /// <summary>
    /// Rounds the remaining seconds up: with a duration of 5, 4.2 elapsed seconds show 1, and 0
    /// appears only at the end. Max keeps the number at 0 when a full bar stays open and the
    /// elapsed time goes on growing.
    /// </summary>
    void SetProgressText(float elapsed) => SetLabel("lbl_message", Localization.Format("UIsystemMsgAdmittance", Math.Max(0, (int)MathF.Ceiling(_maxTerm - elapsed))));

    /// <summary>
    /// Both gathering types pass on the ids stored by StartProgress. The type None completes
    /// without a callback.
    /// </summary>
    void CompleteProgressFuntion()
    {
        if (type is eUIProgressType.CollectioninQuest or eUIProgressType.Collectable)
            onCollectedDelegate?.Invoke(_zId, _charId);
        else if (type == eUIProgressType.EnterLatiumDungeon)
            onProgressEvent_Default?.Invoke();
    }

    void OnUnitAniEnter(eAniTrigger trigger)
    {
        if (trigger == eAniTrigger.Hit)
            Interrupt();
    }

    void OnUnitTransition(PlayerCommand command)
    {
        if (command.type == ePlayerCommandType.Move)
            Interrupt();
    }

    /// <summary>
    /// Clears the callback before calling it, so that a second hit or move does not raise it again,
    /// and a callback set during the call is kept.
    /// </summary>
    void Interrupt()
    {
        var callback = onProgressEvent_Deactive;
        onProgressEvent_Deactive = null;
        callback?.Invoke();
    }

    /// <summary>Ends the character's interaction animation, and raises <see cref="onEndShowDelegate"/>.</summary>
    void EndShow()
    {
        if (UIManager.IsInstall)
            UIManager.Instance.isCollecting = false;
        // Returns to the wait animation only while the interaction still plays, so that another
        // animation, such as that of a hit, is not cut off.
        if (_isPlayInteractionMotion && ZonePlayer.OwnCharacter is { } own && own.Model != null && own.Model.GetCurAniTrigger() == eAniTrigger.Interaction)
            own.PlayAni(eAniTrigger.Wait, target: null);
        // Cleared before the call, so that the callback can set a new one for the next showing.
        var callback = onEndShowDelegate;
        onEndShowDelegate = null;
        callback?.Invoke();
    }

    IEnumerator CoTimerForProgress()
    {
        // Waits one frame, so that the bar is empty at first.
        yield return null;
        // Elapsed time is measured from this point instead of adding up the pauses, so late
        // updates do not make the bar slower.
        var start = Clock.Time;
        while (true)
        {
            _timerForProgress = Clock.Time - start;
            OnTimer(_timerForProgress);
            // Stays true once reached. With a duration of 5, a bar that is not deleted completes
            // at about 5, 6 and 7 seconds, and so on until it is stopped.
            var isOver = _timerForProgress >= _maxTerm;
            if (isOver)
                CompleteProgressFuntion();
            if (isOver && _isDeleteUIOnComplete)
            {
                // Comes after the completion callback, so the bar still exists while its listeners
                // run.
                UIManager.Instance.DeleteUI(ID);
                yield break;
            }
            // Waits for the next update. A full bar repeats the gathering request, in case the server has refused it.
            yield return Waiters.Seconds(isOver ? RetrySeconds : StepSeconds);
        }
    }
}
