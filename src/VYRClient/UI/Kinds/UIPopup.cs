using Engine;

namespace VYRClient;

/// <summary>A popup on one of the three popup layers. Where it asks something, whatever takes it away is a "no" to the asker.</summary>
public abstract class UIPopup(UIManager.eUIPanelType layer) : UIBase
{
    public bool mModal;
    protected OpenDialog question;

    public bool IsModal => mModal;

    /// <summary>True for notices and requests: one plays on beside them.</summary>
    public virtual bool LeavesGameInFront => false;

    public override void Init(int uiID, string uiName)
    {
        uiType = UIType.Popup;
        isCanBackBtn = true;
        IsPlayOpenSound = true;
        openSoundId = UIName.sound_popup_open;
        base.Init(uiID, uiName);
        AddChild(layer, Object, setAnchor: true);
    }

    /// <summary>For what others or the game bring up: it hears no press in its first half second, nor the rest of a row of clicks that began before it.</summary>
    public void IgnoreStrayClicks() => UIEvents.BlockInput(Object, isUnasked: true);

    public override void Hide()
    {
        base.Hide();
        question.Refuse();
    }

    public override void _Delete()
    {
        base._Delete();
        question.Refuse();
    }

    public override void OnStackBackBtn(ref bool isPopStack) => isPopStack = question.Refuse();
}
