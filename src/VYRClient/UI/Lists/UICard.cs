using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>An item of a list or grid. It tells its owner of taps and of long presses.</summary>
public abstract class UICard : UIBase, ITouchable, IEachFrame
{
    public delegate void SelectCardDelegate(UICard card);

    const float LongClickSeconds = 0.5f;

    /// <summary>Free for the owner's use.</summary>
    public int index;

    /// <summary>The effect that sounds on a tap.</summary>
    public int ClickEffect;

    float fClickTime;
    bool isPressed;
    uint clickEffectKey;

    public SelectCardDelegate? EventSelect { get; set; }

    /// <summary>The tap of the release still comes after it.</summary>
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

    /// <summary>Parks the card until its next use.</summary>
    public virtual void OnPushMemoryPool()
    {
        var pool = UIManager.Instance.GetUIPanel(UIManager.eUIPanelType.Pool);
        if (pool != null)
            Transform.SetParent(pool.Transform);
        Hide();
    }

    /// <summary>One card sounds once at a time.</summary>
    public void PlayClickSound()
    {
        if (clickEffectKey != 0)
            EffectManager.StopEffect(clickEffectKey);
        clickEffectKey = IsPlayClickSound ? PlayEffect(ClickEffect) : 0;
    }

    public static uint PlayEffect(int effectId) => effectId == 0 ? 0 : EffectManager.PlayEffect(effectId);

    /// <summary>Presses the card as a touch would.</summary>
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
