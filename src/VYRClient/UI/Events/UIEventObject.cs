using Engine;

namespace VYRClient;

/// <summary>An object of a UI template. Its window finds it by <see cref="EventKey"/>, and receives its clicks.</summary>
public class UIEventObject : Component, ITouchable
{
    const int ClickSound = 71013, AllEditions = 255;

    /// <summary>Whether the label can contain links. The window then never gets <see cref="UIEventType.Click"/>.</summary>
    public bool supportURL;
    public string EventKey = "";

    /// <summary>Id of the visual or sound effect that a click plays; 0 for the default click sound.</summary>
    public int ClickEffect;
    public int ShowEffect;
    public bool isShowEffectAutoPlay = true;

    /// <summary>The link that was clicked. Only set during the <see cref="UIEventType.URL"/> event.</summary>
    public string URL = "";

    /// <summary>Editions of the game in which this object is visible, as flags.</summary>
    public eServiceType serviceType = (eServiceType)AllEditions;

    uint clickEffectKey, showEffectKey;
    /// <summary>Key of the default click sound, which continues if this object is deleted.</summary>
    uint clickEffectKey_dontDestroy;

    public UIEventDelegate? UIEventHandler { get; set; }
    public Widget? uiWidget { get; private set; }
    public Label? uiLabel { get; private set; }

    /// <summary>Adds a <see cref="UIEventObject"/> to an object, and sets its fields from the template's attributes.</summary>
    public static void Give(SceneObject child, string key, TemplateNode node)
    {
        var component = node.Get("on") switch
        {
            null => child.AddComponent<UIEventObject>(),
            "drag" => child.AddComponent<UIEventObjectDragable>(),
            "hold" => child.AddComponent<UIEventObjectHold>(),
            _ => throw node.Error("on must be drag or hold"),
        };
        component.EventKey = key;
        component.ClickEffect = Number("click", otherwise: 0);
        component.ShowEffect = Number("show", otherwise: 0);
        component.serviceType = (eServiceType)Number("edition", otherwise: AllEditions);
        component.supportURL = node.Get("url") == "1";
        if (component.supportURL)
            child.GetOrAdd<TouchArea>();

        int Number(string name, int otherwise)
        {
            if (node.Get(name) is not { } text)
                return otherwise;
            return int.TryParse(text, out var number) ? number : throw node.Error($"{name}=\"{text}\" is not a whole number");
        }
    }

    /// <summary>Registers this object, or deactivates it if this edition of the game lacks it.</summary>
    public virtual void Init()
    {
        if ((serviceType & GameManager.serviceType) == 0)
        {
            Object.SetActive(false);
            return;
        }
        if (UIEventHandler is null)
            UIManager.Instance.OnUIRegisteEvent(EventKey, this);
        InitComponent();
        URL = "";
        supportURL &= uiLabel != null;
    }

    public void InitComponent()
    {
        uiWidget = GetComponent<Widget>();
        uiLabel = GetComponent<Label>();
    }

    [PublicAPI]
    public virtual List<int> GetEffectIDList()
    {
        var list = new List<int>();
        if (ShowEffect > 0)
            list.Add(ShowEffect);
        if (ClickEffect > 0)
            list.Add(ClickEffect);
        return list;
    }

    [PublicAPI] public bool HasShowEffect() => ShowEffect > 0;

    public void TryShowEffect()
    {
        if (ShowEffect == 0 || !isShowEffectAutoPlay)
            return;
        Stop(ref showEffectKey);
        showEffectKey = PlayEffect(ShowEffect);
    }

    public void TryHideEffect()
    {
        Stop(ref showEffectKey);
        Stop(ref clickEffectKey);
    }

    /// <summary>Plays an effect on this object's widget. Returns the effect's key, or 0.</summary>
    public uint PlayEffect(int effectId) => effectId == 0 || uiWidget == null ? 0 : EffectManager.PlayEffect(effectId, uiWidget.Object);

    public uint PlaySoundEffect(int effectId) => effectId == 0 ? 0 : EffectManager.PlayEffect(effectId);

    public void PlayClickSound()
    {
        Stop(ref clickEffectKey_dontDestroy);
        clickEffectKey_dontDestroy = PlaySoundEffect(ClickSound);
    }

    public void OnBaseUIShow()
    {
        if (Object.ActiveInHierarchy)
            TryShowEffect();
    }

    public void OnBaseUIHide() => TryHideEffect();

    public void OnDeletedUIBase() => OnDelete();

    public virtual void OnDelete()
    {
        if (clickEffectKey != 0)
            // Ends the effect at once. StopEffect would let some effects fade out.
            EffectManager.DeleteEffect2(clickEffectKey);
        clickEffectKey = 0;
    }

    public virtual void OnClick()
    {
        if (ClickEffect != 0)
        {
            Stop(ref clickEffectKey);
            clickEffectKey = PlayEffect(ClickEffect);
        }
        else
        {
            PlayClickSound();
        }
        if (!supportURL)
        {
            Tell(UIEventType.Click);
            return;
        }
        URL = uiLabel == null ? "" : uiLabel.LinkAt(UIEvents.LastWorldPoint);
        if (URL.Length > 0)
            Tell(UIEventType.URL);
        URL = "";
    }

    public virtual void OnDoubleClick() => Tell(UIEventType.DoubleClick);

    /// <summary>Simulates a click on this object.</summary>
    public void SendMessageClick() => UIEvents.Click(Object);
    [PublicAPI] public void SendMessageDoubleClick() => UIEvents.DoubleClick(Object);

    protected void Tell(UIEventType type) => UIEventHandler?.Invoke(EventKey, type, this);

    protected override void OnEnabled() => TryShowEffect();

    static void Stop(ref uint key)
    {
        if (key != 0)
            EffectManager.StopEffect(key);
        key = 0;
    }
}
