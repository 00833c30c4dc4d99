using System.Globalization;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Helpers for tutorial scenes. A wait for a condition may go on after its scene has ended.
public abstract partial class TutorialUiBase
{
    /// <summary>Seconds between two checks of a condition.</summary>
    protected const float FastPollSeconds = 0.1f, SlowPollSeconds = 0.5f;

    /// <summary>Level-up popups, which stay open when a tutorial starts.</summary>
    static readonly Type[] Celebrations = [typeof(WidgetLevelUp), typeof(PopupLevelupState)];

    /// <summary>Popups that stay open when a tutorial starts or ends, such as the revival popup.</summary>
    static readonly Type[] Kept = [typeof(PopupHudRestart), typeof(PopupHudMessageBox)];

    /// <summary>Number of the current scene, 0 before the first one.</summary>
    public int CurrentSceneNumber => _currentScene is null ? 0 : NumberOf(_currentScene);

    /// <summary>Class of the player before any awakening. The items in some tutorials depend on it.</summary>
    protected static eCharacterClassType OwnClass =>
        ZonePlayer.OwnCharacter is { } own ? CharacterUtil.GetBaseCharacterClassType(own.GetCharacterAi().charId) : eCharacterClassType.None;

    /// <summary>Makes the scenes wait for a click on their target, unless the target is missing.</summary>
    protected void RequireClickOnTarget(int[] scenes) => _interactiveTouchSceneNumbers.AddRange(scenes);

    /// <summary>Whether the scene requires a click on its target.</summary>
    public bool IsInteractive(int scene) => _interactiveTouchSceneNumbers.Contains(scene);

    protected static int NumberOf(Scene scene) => int.Parse(SceneNumber().Match(scene.uiEventKey).Groups[1].ValueSpan, CultureInfo.InvariantCulture);

    protected static SceneObject? ObjectOf(Component? component) => component == null ? null : component.Object;

    protected static SceneObject? ChildOf(UIBase? ui, string key) => ui == null ? null : ObjectOf(ui.GetUIEventObject(key));

    /// <summary>Returns the component with the tutorial's settings, such as item ids. Null if the tutorial has none.</summary>
    protected T? Info<T>() where T : Component => Object.GetInChildren<T>();

    /// <summary>Runs a check again and again, with pauses of the given seconds, until it returns true.</summary>
    protected void RepeatUntilTrue(float seconds, Func<bool> check) => _delayActionProcess.AddGeneralDelayAction(check, seconds);

    protected void NextFrame(Action action) => _delayActionProcess.AddTickDelayAction(1, action);

    protected void WhenPresent<T>(float seconds, Action<T> then) where T : UIBase => WhenFound(seconds, UIManager.Find<T>, then);

    protected void WhenOpen<T>(float seconds, Action<T> then) where T : UIBase => WhenFound(seconds, UIManager.Shown<T>, then);

    /// <summary>Attaches the scene's marker to a window's element when the window is shown.</summary>
    protected void PointAt(int scene, string path, string key, Action? onAttached = null) => ReserveTrySetAttachTo(GetTargetUIEventKey(scene), path, key, onAttached);

    protected void AttachMarker(int scene, SceneObject? target)
    {
        if (target == null)
            return;
        ShowMarker(scene);
        TryAttachTo(GetTargetUIEventKey(scene), target);
    }

    protected void AttachMarkerWhenFound(int scene, float seconds, Func<SceneObject?> find) => WhenFound(seconds, find, target => AttachMarker(scene, target));

    /// <summary>
    /// Hides a scene's marker until <see cref="AttachMarker"/> or <see cref="ShowMarker"/> shows it, or until <paramref name="maxSeconds"/> have passed.
    /// </summary>
    protected void HideMarkerUntilReady(int scene, float maxSeconds = 5) => HideUIDuring(GetTargetUIEventKey(scene), maxSeconds);

    protected void ShowMarker(int scene) => SetVisible(GetTargetUIEventKey(scene), true);

    void WhenFound<T>(float seconds, Func<T?> find, Action<T> then) where T : EngineObject => RepeatUntilTrue(seconds, () =>
    {
        var found = find();
        if (found != null)
            then(found);
        return found != null;
    });

    /// <summary>Attaches a scene's marker to the part of the map that <paramref name="find"/> returns.</summary>
    protected void AttachMarkerOnMap(int scene, Func<WindowMap, SceneObject?> find)
    {
        HideMarkerUntilReady(scene);
        if (UIManager.Find<WindowMap>() is { } map)
            AttachMarkerWhenFound(scene, SlowPollSeconds, () => find(map));
    }

    static void CloseChat() => UIManager.Hide<WidgetHudChatExpand>();

    public void CloseWidgetMenu()
    {
        if (UIManager.Find<WidgetMenu>() is { } menu)
            menu.OnBtnClose();
    }
}
