using Engine;

namespace VYRClient;

/// <summary>A popup on one of the three popup layers. Where it asks something, whatever takes it away is a "no" to the asker.</summary>
public abstract class UIPopup(UIManager.eUIPanelType layer) : UIBase
{
    public bool mModal;
    protected OpenQuestion question;

    public bool IsModal => mModal;

    /// <summary>True for what comes and goes by itself: of all keys only the back key is for it.</summary>
    public virtual bool IsNews => false;

    /// <summary>Another player asks or a card tells something, and both are answered by a click: meanwhile one plays on, and can open the chat.</summary>
    public virtual bool LeavesKeys => IsNews;

    /// <summary>A lesson may take its place: it does its one thing however it is closed, or the talk that leads to the lesson has opened it.</summary>
    public virtual bool GivesWayToLesson => false;

    /// <summary>The player decides something here, in place of reading or choosing what to look at.</summary>
    public virtual bool IsAsking => question.IsOpen;

    public override void Init(int uiID, string uiName)
    {
        uiType = UIType.Popup;
        isCanBackBtn = true;
        IsPlayOpenSound = true;
        openSoundId = UIName.sound_popup_open;
        base.Init(uiID, uiName);
        AddChild(layer, Object, true);
    }

    /// <summary>For what others or the game bring up: it hears no press in its first half second, nor the rest of a row of clicks that began before it.</summary>
    public void MarkUnasked() => UIEvents.Deafen(Object, isUnasked: true);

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
