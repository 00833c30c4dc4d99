using System.Globalization;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The steps that tutorials build their scenes from. A check runs until it is met, also when its scene is over.</summary>
public abstract partial class TutorialUiBase
{
    /// <summary>Seconds between two tries of a check.</summary>
    protected const float Often = 0.1f, Seldom = 0.5f;

    static bool IsQuestionShown => UIManager.Shown<PopUpMessageBox>() != null || UIManager.Shown<PopUpPrice>() != null;

    readonly Dictionary<int, Func<bool>> _deeds = [];
    float _asideUntil;
    bool _awaitsAnswer;

    /// <summary>For a lesson that is given where monsters are: who is struck, or strikes, fights first.</summary>
    protected bool _stepsAsideInFight;

    /// <summary>The player has done it by himself before: the lesson is not shown, and its step is over.</summary>
    public virtual bool IsKnown => false;

    /// <summary>0 before the first scene.</summary>
    public int CurrentSceneNumber => _currentScene is null ? 0 : NumberOf(_currentScene);

    /// <summary>What lessons give and show goes by the class that an awakened hero has come from.</summary>
    protected static eCharacterClassType OwnClass => ZonePlayer.OwnCharacter is { } own ? CharacterUtil.GetBaseCharacterClassType(own.GetCharacterAi().charId) : default;

    /// <summary>This scene asks for something: only a press on the target leads on, or the deed itself.</summary>
    public virtual bool IsInteractive(int scene) => _interactiveTouchSceneNumbers.Contains(scene) || IsDeed(scene);

    /// <summary>This scene asks for more than one press, and leaves the whole screen to the player until that is done.</summary>
    public bool IsDeed(int scene) => _deeds.ContainsKey(scene);

    /// <summary>The guide speaks a moment after the scene has begun: a click before that was meant for something else.</summary>
    bool AwaitsWords => Object.GetInChildren<UIEventObjectShowCardTutorialNpc>() != null && Object.GetInChildren<CardTutorialNpc>() == null;

    /// <summary>The lesson is not to be seen and takes no press: the player looks at what he has done, answers a question or fights.</summary>
    public bool IsAside => Clock.Time < _asideUntil || UIManager.Shown<PopupSkillLevelup>() != null
        || IsQuestionShown && (_awaitsAnswer || IsDeed(CurrentSceneNumber))
        || WaitsForFight;

    /// <summary>Until the fight is over, and what the player has opened meanwhile is closed again.</summary>
    public bool WaitsForFight => _stepsAsideInFight && (ZonePlayer.Instance.IsBattleState || !UIManager.Instance.IsGameInFront);

    protected static int NumberOf(Scene scene) => int.Parse(SceneNumber().Match(scene.uiEventKey).Groups[1].ValueSpan, CultureInfo.InvariantCulture);

    protected static SceneObject? ObjectOf(Component? component) => component == null ? null : component.Object;

    protected static SceneObject? ChildOf(UIBase? ui, string key) => ui == null ? null : ObjectOf(ui.GetUIEventObject(key));

    /// <summary>What the template says the tutorial is about.</summary>
    protected T? Info<T>() where T : Component => Object.GetInChildren<T>();

    protected void Every(float seconds, Func<bool> check) => _delayActionProcess.AddGeneralDelayAction(check, seconds);

    protected void NextFrame(Action action) => _delayActionProcess.AddTickDelayAction(1, action);

    protected void WhenPresent<T>(float seconds, Action<T> then) where T : UIBase => WhenFound(seconds, UIManager.Find<T>, then);

    protected void WhenOpen<T>(float seconds, Action<T> then) where T : UIBase => WhenFound(seconds, UIManager.Shown<T>, then);

    /// <summary>The scene's marker follows a child of another interface, as soon as that is shown.</summary>
    protected void PointAt(int scene, string path, string key, Action? onAttached = null) => ReserveTrySetAttachTo(GetTargetUIEventKey(scene), path, key, onAttached);

    protected void Follow(int scene, SceneObject? target)
    {
        if (target == null)
            return;
        ShowMarker(scene);
        TryAttachTo(GetTargetUIEventKey(scene), target);
    }

    protected void FollowWhenFound(int scene, float seconds, Func<SceneObject?> find) => WhenFound(seconds, find, target => Follow(scene, target));

    protected void HideMarker(int scene, float seconds = 5) => HideUIDuring(GetTargetUIEventKey(scene), seconds);

    /// <summary>The scene comes up after these seconds, so that what the last press has brought is seen.</summary>
    protected void DimLater(Scene scene, float seconds)
    {
        _asideUntil = Clock.Time + seconds;
        HideMarker(NumberOf(scene), seconds);
    }

    /// <summary>For the member's OnInit: the scene's words stay until the deed is done.</summary>
    protected void AskFor(int scene, Func<bool> isDone)
    {
        _deeds[scene] = isDone;
        GetUIEventObjectMust<TouchArea>(GetTouchUIEventKey(scene)).Enabled = false;
        Every(Often, () =>
        {
            if (CurrentSceneNumber == scene && !IsAside && isDone())
                GoNextScene();
            return false;
        });
    }

    void GoOnWhenAnswered(Scene scene)
    {
        _awaitsAnswer = true;
        Every(Often, () =>
        {
            if (IsQuestionShown)
                return false;
            _awaitsAnswer = false;
            if (_currentScene == scene)
                GoNextScene();
            return true;
        });
    }

    protected void ShowMarker(int scene) => SetVisible(GetTargetUIEventKey(scene), true);

    void WhenFound<T>(float seconds, Func<T?> find, Action<T> then) where T : EngineObject => Every(seconds, () =>
    {
        var found = find();
        if (found != null)
            then(found);
        return found != null;
    });
}
