using Engine;

namespace VYRClient;

/// <summary>A popup on one of the three popup layers.</summary>
public abstract class UIPopup(UIManager.eUIPanelType layer) : UIBase
{
    public bool mModal;
    protected OpenDialog question;

    public bool IsModal => mModal;

    /// <summary>Whether <see cref="UIManager.IsGameInFront"/> ignores the popup.</summary>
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

    /// <summary>Ignores clicks for at least half a second. Call this when the popup opens unexpectedly.</summary>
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

    public override void OnStackBackBtn(ref bool isPopStack)
    {
        var hasAskedAgain = question.Refuse();
        isPopStack = !hasAskedAgain;
    }
}
