using System.Globalization;
using System.Text.RegularExpressions;
using Engine;

namespace VYRClient;

/// <summary>A tutorial overlay, which can require clicks. By default, it hides other windows when it opens and closes.</summary>
public abstract partial class TutorialUiBase : SceneSequenceUi, ITutorialOverlay
{
    /// <summary>Numbers of the scenes that require a click on their target.</summary>
    protected readonly List<int> _interactiveTouchSceneNumbers = [];

    /// <summary>Window classes that stay open when the tutorial begins.</summary>
    protected readonly List<Type> _exceptClosePopupWindowTypes = [];
    protected bool _isCloseOtherUIsWhenFirstScene = true, _isCloseOtherUIsWhenClose = true;

    public string sceneUIEventKeyFormat => "scene_{0}";
    public string targetUIEventKeyFormat => "target_scene{0}";
    public string touchUIEventKeyFormat => "scene{0}_touch";

    public static string GetUIEventKey(string format, int sceneNumber) => string.Format(CultureInfo.InvariantCulture, format, sceneNumber);
    [PublicAPI] public string GetSceneUIEventKey(int sceneNumber) => GetUIEventKey(sceneUIEventKeyFormat, sceneNumber);
    public string GetTargetUIEventKey(int sceneNumber) => GetUIEventKey(targetUIEventKeyFormat, sceneNumber);
    public string GetTouchUIEventKey(int sceneNumber) => GetUIEventKey(touchUIEventKeyFormat, sceneNumber);

    public void HideUIDuring(string key, float seconds)
    {
        SetVisible(key, false);
        _delayActionProcess.AddSecondDelayAction(seconds, () => SetVisible(key, true));
    }

    /// <summary>Runs when the scripted event that controls the tutorial has ended.</summary>
    public virtual void OnGraphFinish(bool isSuccess) => Close();

    public override void Show()
    {
        base.Show();
        // Ignores clicks at first, because they were meant for the game. Otherwise, they would skip a scene unread.
        UIEvents.BlockInput(Object, isUnasked: true);
        // Stops a walk to an NPC, whose dialogue would open behind the tutorial.
        if (ZonePlayer.IsInstall)
            ZonePlayer.Instance.ResetCommand();
        if (!_isCloseOtherUIsWhenFirstScene)
            return;
        var except = _exceptClosePopupWindowTypes.ToArray();
        UIManager.Instance.AllHide(UIType.Popup, fromUI: null, except);
        UIManager.Instance.AllHide(UIType.Window, fromUI: null, except);
        CloseWidgetMenu();
        UIManager.Instance.ClearStack();
    }

    public override void Hide()
    {
        base.Hide();
        // Unlocks the back key after base.Hide, because LockStack cannot unlock it during a tutorial.
        UIManager.Instance.LockStackWhenOpenDialogAfterNPCInteraction(false);
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        CloseChat();
        UIManager.Instance.LockStack(true);
        UIManager.Instance.SetOnTutorial(true);
    }

    public override void OnDisableUI()
    {
        UIManager.Instance.LockStack(false);
        UIManager.Instance.SetOnTutorial(false);
        base.OnDisableUI();
    }

    public override void OnStackBackBtn(ref bool isPopStack) => isPopStack = false;

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (ProcessInteractiveTouch(key, type, uiEvent))
            base.OnUIEvent(key, type, uiEvent);
    }

    /// <summary>Clicks the tutorial's target element if the player has hit it.</summary>
    /// <returns>false if the event must be ignored</returns>
    protected virtual bool ProcessInteractiveTouch(string key, UIEventType type, UIEventObject uiEvent)
    {
        // Ignores double clicks, because they would skip the next scene.
        if (type == UIEventType.DoubleClick)
            return false;
        foreach (var scene in _sceneList)
        {
            var match = SceneNumber().Match(scene.uiEventKey);
            if (!match.Success || !int.TryParse(match.Groups[1].ValueSpan, CultureInfo.InvariantCulture, out var number))
                continue;
            if (GetTouchUIEventKey(number) != key || !IsInteractive(number))
                continue;
            if (!TryGetFollowTarget<Transform>(GetTargetUIEventKey(number), out var target))
                continue;
            if (!IsRaycastHit(target, uiEvent))
                return false;
            // Clicks the target element. The loop goes on, but no other scene has the same touch key.
            UIEvents.Click(target.Object);
        }
        return true;
    }

    protected override void OnClose()
    {
        if (!_isCloseOtherUIsWhenClose)
            return;
        UIManager.Instance.AllHide(UIType.Popup, fromUI: null, Kept);
        UIManager.Instance.AllHide(UIType.Window, fromUI: null, exceptTypes: null);
        CloseWidgetMenu();
    }

    protected override void OnInit()
    {
        base.OnInit();
        IsCanBackBtn = false;
        _exceptClosePopupWindowTypes.Clear();
        _exceptClosePopupWindowTypes.AddRange([.. Celebrations, .. Kept]);
    }

    [GeneratedRegex("^scene_(.*)")]
    private static partial Regex SceneNumber();
}
