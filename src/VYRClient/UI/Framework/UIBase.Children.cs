using System.Collections;
using System.Diagnostics.CodeAnalysis;
using Engine;

namespace VYRClient;

// Access to a window's children by their keys.
public abstract partial class UIBase
{
    readonly Dictionary<string, UIEventObject> mEventObjects = [];
    Coroutine? coVisibleTimeUI;

    /// <summary>Registers a child by its key.</summary>
    /// <returns>id of this window; 0 if the key is taken</returns>
    public int OnUIEventRegiste(string key, UIEventObject uiEvent)
    {
        if (!mEventObjects.TryAdd(key, uiEvent))
        {
            // "The key is set twice in the UI."
            var text = $"{Object.Name} UI에 {key}키가 중복 설정되었습니다.";
            Log.Error(text);
            // Shows the error one frame later. Otherwise, this window's remaining children would register with the message box.
            UIManager.Instance.delayActionProcess.AddTickDelayAction(1, () => UIManager.ShowUIError(text));
            return 0;
        }
        uiEvent.UIEventHandler = OnUIEvent;
        if (uiEvent.ShowEffect > 0)
        {
            onShowEvent += uiEvent.OnBaseUIShow;
            onHideEvent += uiEvent.OnBaseUIHide;
        }
        onDeleteEvent += uiEvent.OnDeletedUIBase;
        return ID;
    }

    /// <summary>Returns the child with a key. If there is none, shows an error and sets <see cref="IsLock"/>.</summary>
    public UIEventObject? GetUIEventObject(string key)
    {
        if (mEventObjects.TryGetValue(key, out var child) && child != null)
            return child;
        // "The key is not registered in the UI."
        var text = $"{Object.Name} UI에 {key}키가 등록되지 않았습니다.";
        Log.Error(text);
        // Skips message boxes: ShowUIError opens a message box, which lacks the key too.
        if (this is not PopUpMessageBox)
            UIManager.ShowUIError(text);
        bLock = true;
        return null;
    }

    /// <summary>Returns a component of a child; null if it is missing. Shows an error if the key is unknown.</summary>
    public T? GetUIEventObject<T>(string key) where T : Component
    {
        var child = GetUIEventObject(key);
        return child == null ? null : child.GetComponent<T>();
    }

    public T GetUIEventObjectMust<T>(string key) where T : Component => GetUIEventObject<T>(key)!;

    public bool TryGetUIEventObject(string key, [NotNullWhen(true)] out UIEventObject? child) =>
        mEventObjects.TryGetValue(key, out child) && child != null;

    public bool TryGetUIEventObject<T>(string key, [NotNullWhen(true)] out T? component) where T : Component
    {
        component = TryGetUIEventObject(key, out var child) ? child.GetComponent<T>() : null;
        return component != null;
    }

    public bool HasUiEventObject(string key) => mEventObjects.ContainsKey(key);

    [PublicAPI] public bool IsExist(string key) => GetUIEventObject<Transform>(key) != null;

    public bool GetVisible(string key)
    {
        var child = GetUIEventObject<Transform>(key);
        return child != null && child.Object.Active;
    }

    /// <summary>Shows or hides a child. A new delayed call cancels the previous one, even for another key.</summary>
    /// <param name="time">delay in seconds; a delayed call has no effect on an inactive window</param>
    public void SetVisible(string key, bool isShow, float time = 0)
    {
        var child = GetUIEventObject<Transform>(key);
        if (child == null)
            return;
        if (time == 0)
        {
            child.Object.SetActive(isShow);
            return;
        }
        coVisibleTimeUI?.Stop();
        coVisibleTimeUI = IsActiveAndEnabled ? StartCoroutine(CoSetVisible(child.Object, isShow, time)) : null;
    }

    /// <summary>Shows the child "<paramref name="prefix"/>_on" or "<paramref name="prefix"/>_off", and hides the other.</summary>
    public void SetVisibleToggle(string prefix, bool onOff)
    {
        SetVisible(prefix + "_on", onOff);
        SetVisible(prefix + "_off", !onOff);
    }

    IEnumerator CoSetVisible(SceneObject child, bool isShow, float time)
    {
        yield return Waiters.Seconds(time);
        if (child != null)
            child.SetActive(isShow);
        coVisibleTimeUI = null;
    }
}
