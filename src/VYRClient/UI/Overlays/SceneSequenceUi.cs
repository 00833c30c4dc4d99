using System.Text.RegularExpressions;
using Engine;

namespace VYRClient;

/// <summary>An overlay that shows its "scene_" children one at a time. A click shows the next one.</summary>
public abstract partial class SceneSequenceUi : UILock, IEachFrame
{
    public sealed class Scene(UIEventObject uiEventObj, Scene? prevScene)
    {
        public UIEventObject uiEventObj { get; } = uiEventObj;
        public Scene? prevScene { get; } = prevScene;
        public Scene? nextScene { get; set; }
        public string uiEventKey => uiEventObj.EventKey;
    }

    public const string SkipKey = "btn_skip";

    protected readonly List<Scene> _sceneList = [];
    protected readonly DelayActionsProcess _delayActionProcess = new();
    protected Scene? _currentScene;

    /// <summary>Whether the first scene must start in the next frame.</summary>
    bool _isEnableUIBeforeTick;

    public virtual void Close()
    {
        OnClose();
        UIManager.Instance.DeleteUI(ID);
    }

    public void Skip() => Close();
    public void OnSkipBtn() => Close();

    public void ConstructScenes()
    {
        _sceneList.Clear();
        foreach (var child in Transform.Children)
        {
            var scene = child.GetComponent<UIEventObject>();
            if (scene == null || !SceneKey().IsMatch(scene.EventKey))
                continue;
            var previous = _sceneList.Count > 0 ? _sceneList[^1] : null;
            var created = new Scene(scene, previous);
            previous?.nextScene = created;
            _sceneList.Add(created);
        }
    }

    public void StartScene()
    {
        _currentScene = _sceneList.Count > 0 ? _sceneList[0] : null;
        foreach (var scene in _sceneList)
            scene.uiEventObj.Object.SetActive(scene == _currentScene);
        if (_currentScene is not null)
            OnScene(_currentScene);
    }

    public void GoNextScene()
    {
        // Ignores clicks before the first scene has started.
        if (_isEnableUIBeforeTick)
            return;
        if (_currentScene?.nextScene is { } next)
        {
            ShowInstead(next);
            return;
        }
        _currentScene?.uiEventObj.Object.SetActive(false);
        _currentScene = null;
        Close();
    }

    [PublicAPI]
    public void GoPrevScene()
    {
        if (_currentScene?.prevScene is { } previous)
            ShowInstead(previous);
    }

    /// <summary>Runs in <see cref="Close"/>, before the overlay is deleted.</summary>
    protected virtual void OnClose() { }

    /// <summary>Runs each time the overlay shows one of its steps, which are called scenes.</summary>
    protected virtual void OnScene(Scene scene) { }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        // Makes EachFrame start the first scene.
        _isEnableUIBeforeTick = true;
        var player = EventManager.Trigger.GetUnitTrigger();
        player.onPlayerDead -= OnPlayerDead;
        player.onPlayerDead += OnPlayerDead;
    }

    public override void OnDisableUI()
    {
        base.OnDisableUI();
        if (EventManager.IsInstall)
            EventManager.Trigger.GetUnitTrigger().onPlayerDead -= OnPlayerDead;
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == SkipKey)
        {
            OnSkipBtn();
            return;
        }
        if (type == UIEventType.Click && BackboardKey().IsMatch(key))
            return;
        if (uiEvent != null && ThrowEventKey().IsMatch(key))
            PassOn(uiEvent);
        // Clicks and double clicks both show the next scene.
        GoNextScene();
    }

    protected override void OnInit()
    {
        _currentScene = null;
        ConstructScenes();
    }

    void IEachFrame.EachFrame()
    {
        // Starts the first scene in the first frame after the overlay was shown.
        if (_isEnableUIBeforeTick)
        {
            _isEnableUIBeforeTick = false;
            StartScene();
        }
        _delayActionProcess.Update(Clock.Delta);
    }

    void OnPlayerDead() => Close();

    void ShowInstead(Scene scene)
    {
        _currentScene!.uiEventObj.Object.SetActive(false);
        scene.uiEventObj.Object.SetActive(true);
        _currentScene = scene;
        OnScene(scene);
    }

    [GeneratedRegex("^scene_.*")]
    private static partial Regex SceneKey();

    /// <summary>Matches the keys of children that ignore single clicks.</summary>
    [GeneratedRegex("^backboard_.*")]
    private static partial Regex BackboardKey();

    /// <summary>Matches the keys of children that pass clicks on to the window below.</summary>
    [GeneratedRegex("^throwevent_.*")]
    private static partial Regex ThrowEventKey();
}
