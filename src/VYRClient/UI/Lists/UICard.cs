using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>A card in a list or grid. Calls <see cref="EventSelect"/> when clicked, and <see cref="EventLongClick"/> when held down.</summary>
public abstract class UICard : UIBase, ITouchable, IEachFrame
{
    public delegate void SelectCardDelegate(UICard card);

    const float LongClickSeconds = 0.5f;

    /// <summary>A number for the owner's use, usually the position in the list.</summary>
    public int index;

    /// <summary>Id of the sound effect that a click plays; 0 for none.</summary>
    public int ClickEffect;

    float fClickTime;
    bool isPressed;
    uint clickEffectKey;

    public SelectCardDelegate? EventSelect { get; set; }

    /// <summary>Runs when the card is held down. <see cref="EventSelect"/> may follow on release.</summary>
    public SelectCardDelegate? EventLongClick { get; set; }

    public override void Init(int uiID, string uiName)
    {
        uiType = UIType.Card;
        ClickEffect = UIName.sound_click_btn_red;
        IsPlayClickSound = true;
        base.Init(uiID, uiName);
    }

    public virtual int GetSize() => 0;

    public virtual void OnClick()
    {
        if (EventSelect is null)
            return;
        PlayClickSound();
        EventSelect(this);
    }

    /// <summary>Hides the card, and moves it to the pool layer.</summary>
    public virtual void OnPushMemoryPool()
    {
        var pool = UIManager.Instance.GetUIPanel(UIManager.eUIPanelType.Pool);
        if (pool != null)
            Transform.SetParent(pool.Transform);
        Hide();
    }

    /// <summary>Stops the card's previous click sound, and plays a new one if <see cref="UIBase.IsPlayClickSound"/> is true.</summary>
    public void PlayClickSound()
    {
        if (clickEffectKey != 0)
            EffectManager.StopEffect(clickEffectKey);
        clickEffectKey = IsPlayClickSound ? PlayEffect(ClickEffect) : 0;
    }

    public static uint PlayEffect(int effectId) => effectId == 0 ? 0 : EffectManager.PlayEffect(effectId);

    public void SendMessageClick() => UIEvents.Click(Object);

    public void OnPress(bool pressed)
    {
        isPressed = pressed;
        if (!pressed)
            fClickTime = 0;
    }

    public void OnDrag(Vector2 delta) => isPressed = false;

    void IEachFrame.EachFrame()
    {
        if (!isPressed)
            return;
        fClickTime += Clock.Delta;
        if (fClickTime <= LongClickSeconds || EventLongClick is null)
            return;
        PlayClickSound();
        EventLongClick(this);
        isPressed = false;
        fClickTime = 0;
    }
}
