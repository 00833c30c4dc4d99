using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Base class of the popups that hide the result of an upgrade until the player confirms.</summary>
public abstract class RevealPopup : UIPopup2
{
    public enum Phase { First, Result }

    protected CardItem cardItem = null!;

    Phase _phase;
    /// <summary>Whether the window behind the popup still has to be updated with the result.</summary>
    bool _isWindowWaiting;

    public override void OnDisableUI()
    {
        base.OnDisableUI();
        if (FrameLoop.IsQuitting)
            return;
        EndFirstPhase();
        // Unlocks the back key.
        UIManager.Instance.LockStack(isLocked: false);
    }

    public override void OnStackBackBtn(ref bool isPopStack)
    {
        isPopStack = false;
        OnBtnConfirm();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key is ("btn_ok" or "btn_confirm" or "btn_confirm2"))
            OnBtnConfirm();
    }

    protected abstract void ShowOutcome();

    /// <summary>Runs once for each result, at the latest when the popup closes.</summary>
    protected abstract void OnFirstPhaseEnd();

    protected override void OnInit()
    {
        IsCanBackBtn = true;
        cardItem = CardItem.CreateItemCard(GetUIEventObject("obj_cardItem")!.Object)!;
    }

    protected void ResetInfo(Item? item)
    {
        _isWindowWaiting = true;
        SetPhase(Phase.First);
        ShowItem(item);
    }

    protected void ShowItem(Item? item)
    {
        cardItem.ShowItem(item);
        SetLabel("lbl_itemName", ItemUtil.GetItemName(item));
    }

    void SetPhase(Phase phase)
    {
        _phase = phase;
        SetVisible("obj_confirm", phase == Phase.First);
        SetVisible("obj_effect", phase == Phase.First);
        SetVisible("obj_result", phase == Phase.Result);
    }

    void OnBtnConfirm()
    {
        if (_phase == Phase.Result)
        {
            UIManager.Instance.DeleteUI(ID);
            return;
        }
        SetPhase(Phase.Result);
        ShowOutcome();
        EndFirstPhase();
    }

    void EndFirstPhase()
    {
        if (_isWindowWaiting)
            OnFirstPhaseEnd();
        _isWindowWaiting = false;
    }
}
